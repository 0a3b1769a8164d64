using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.GuildWars;

/// <summary>The chosen city, in figures.</summary>
public sealed class GuildDeclareCityInfo : Component
{
    private const string Nothing = "--";

    public Label CityName;
    public Label Leader;
    public Label SoldierNum;
    public Label Foots;

    public static string LeaderOf(LocalCityData city) => city.Governor > 0 ? Util.sGetHeroNameByClass(city.Governor) : Util._T("LOC_UI_COMMON_NONE");

    public static string NameOf(LocalCityData city) =>
        Util.Fill("LOC_UI_GUILDDECLARECITYINFO_LEVEL", city.BaseCityData!.Level, Util._T(city.BaseCityData.LocName));

    public void InitData(LocalCityData? city)
    {
        CityName.Text = city == null ? Nothing : NameOf(city);
        Leader.Text = city == null ? Nothing : LeaderOf(city);
        SoldierNum.Text = city == null ? Nothing : Util.GetNumber(city.AllSoldiers);
        Foots.Text = city == null ? Nothing : Util.GetNumber(city.Provisions);
    }
}
