/*
 * Fills the labels of one city in two passes: initCityInfo takes the table row and stores its id,
 * then UpdateCityInfo adds war state and governor from the city's current data. The first must run
 * before the second, which ignores data for another id.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>A city in which a new player can settle.</summary>
public sealed class ChooseBornCityMapCity : Component
{
    private const string Unknown = "--";

    public Node Background;
    public Label CityNameLabel;
    public Label CityTypeLabel;
    public Label GovernorNameLabel;
    public Label CityStateLabel;

    public int CityId { get; private set; }

    public void initCityInfo(WorldCityCityData row)
    {
        CityId = row.ID;
        CityNameLabel.Text = Util._T(row.LocName);
        CityTypeLabel.Text = (int)row.CityType switch
        {
            1 => Util._T("LOC_UI_CITY_TYPE_CAPITAL"),
            2 => Util._T("LOC_UI_CITY_TYPE_NORMAL"),
            3 => Util._T("LOC_UI_CITY_TYPE_PASS"),
            _ => Unknown,
        };
        // Clears values left by a previously shown city until UpdateCityInfo accepts new data.
        CityStateLabel.Text = GovernorNameLabel.Text = Unknown;
    }

    public void UpdateCityInfo(LocalCityData city)
    {
        // A null BaseCityData yields a null id, which never equals CityId, so such data is dropped
        // too.
        if (IsDestroyed || city.BaseCityData?.ID != CityId)
            return;
        // The war state comes from WorldData at this moment, not from the city argument.
        var isAtWar = WorldData.Instance.IsAtWar(CityId);
        CityStateLabel.Text = Util._T(isAtWar ? "LOC_UI_CITY_STATE_WAR" : "LOC_UI_CITY_STATE_PEACE");
        GovernorNameLabel.Text = HeroHeroClassTable.Instance.findById(city.Governor) is { } governor ? Util._T(governor.Name1) : Unknown;
    }
}
