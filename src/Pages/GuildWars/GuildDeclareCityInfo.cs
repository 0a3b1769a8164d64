using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.GuildWars;

/// <summary>The governor, soldiers and provisions of the selected city.</summary>
public sealed class GuildDeclareCityInfo : Component
{
    public Label CityName;
    public Label Leader;
    public Label SoldierNum;
    public Label Foots;

    public static string LeaderOf(LocalCityData city) => city.Governor > 0 ? Util.sGetHeroNameByClass(city.Governor) : Util._T("LOC_UI_COMMON_NONE");

    public static string NameOf(LocalCityData city) =>
        Util.Fill("LOC_UI_GUILDDECLARECITYINFO_LEVEL", city.BaseCityData!.Level, Util._T(city.BaseCityData.LocName));

    /// <summary>Shows the data of a city. For null, hides the panel.</summary>
    public void InitData(LocalCityData? city)
    {
        Node.Active = city != null;
        if (city == null)
            return;
        CityName.Text = NameOf(city);
        Leader.Text = LeaderOf(city);
        SoldierNum.Text = Util.GetNumber(city.AllSoldiers);
        Foots.Text = Util.GetNumber(city.Provisions);
    }
}
