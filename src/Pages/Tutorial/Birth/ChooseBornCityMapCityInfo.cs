using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>Information about a city for new players who choose their home.</summary>
public sealed class ChooseBornCityMapCityInfo : Component
{
    /// <summary>Area behind the panel. A tap on it closes the panel.</summary>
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
