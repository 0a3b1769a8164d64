using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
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

    /// <param name="force">Whose city it is.</param>
    public void Show(int force, WorldCityCityData row)
    {
        CityId = row.ID;
        CityInfo.initCityInfo(row);
        CityInfo.Description += OfferOf(force);
        MenuHelper.ShowWaiting();
        WorldData.Instance.GetCity(row.ID, UpdateCityInfo, isReq: true);
    }

    /// <summary>What only this lord gives a newcomer: his first hero, and others whom nobody else can recruit so easily.</summary>
    private static string OfferOf(int force)
    {
        if (TutorialChooseFirstHeroTable.Instance.findByForce(force) is not { } first
            || FeastPoolTable.Instance.findByTypeAFId(FeastFreeConditionType.FORCE, force) is not { } pool)
        {
            return "";
        }

        var heroes = first.Heroes.Select(static hero => Util.sGetHeroNameById(hero));
        return "\n" + Util.Fill("LOC_GUIDE_BORN_OFFER", Util.Listed(heroes), Util._T($"LOC_FEAST_POOL_{pool.ID}"));
    }

    private void UpdateCityInfo(LocalCityData city)
    {
        if (IsDestroyed || city.BaseCityData?.ID != CityId)
            return;
        MenuHelper.HideWaiting();
        CityInfo.UpdateCityInfo(city);
    }
}
