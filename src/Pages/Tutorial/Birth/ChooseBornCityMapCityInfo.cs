using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>What a newcomer reads about a city before he settles there.</summary>
public sealed class ChooseBornCityMapCityInfo : Component
{
    /// <summary>Behind the panel: a tap closes it.</summary>
    public Node PageCollider;

    public CityRecord CityInfo;
    public Button ConfirmButton;

    public int CityId { get; private set; }

    public void Show(WorldCityCityData row)
    {
        CityId = row.ID;
        CityInfo.initCityInfo(row);
        MenuHelper.ShowWaiting();
        WorldData.Instance.GetCity(row.ID, UpdateCityInfo, isReq: true);
    }

    private void UpdateCityInfo(LocalCityData city)
    {
        if (IsDestroyed || city.BaseCityData?.ID != CityId)
            return;
        MenuHelper.HideWaiting();
        CityInfo.UpdateCityInfo(city);
    }
}
