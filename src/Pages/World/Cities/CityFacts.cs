using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.World;

/// <summary>Creates the texts that describe a city. Several pages show these texts.</summary>
internal static class CityFacts
{
    private const int Capital = 1;
    private const int Town = 2;
    private const int Pass = 3;

    public static string None => Util._T("LOC_UI_COMMON_NONE");

    public static Vector3? Place(WorldCityCityData? row) => row == null ? null : WorldPathManager.Instance?.GetWaypoint(row.Waypoint)?.Position;

    /// <summary>Returns a text with the city's level and type.</summary>
    public static string Rank(LocalCityData city) => Wording.Level(city.Level) + (int?)city.BaseCityData?.CityType switch
    {
        Capital => " " + Util._T("LOC_UI_CITY_TYPE_CAPITAL"),
        Town => " " + Util._T("LOC_UI_CITY_TYPE_NORMAL"),
        Pass => " " + Util._T("LOC_UI_CITY_TYPE_PASS"),
        _ => "",
    };

    public static string Governor(LocalCityData city) => HeroName(city.Governor);

    public static string Guild(LocalCityData city) => city.GuildName.Length > 0 ? city.GuildName : None;

    /// <summary>Returns the name of the leader of the country that owns the city.</summary>
    public static string Lord(LocalCityData city) => HeroName(LordClass(city));

    public static int LordClass(LocalCityData city) => ForceForceTable.Instance.findById(city.Force)?.Leader ?? 0;

    /// <summary>
    /// Returns the name of the lord of an independent city. If the city belongs to a country that players can join, returns an empty text.
    /// </summary>
    public static string FreeLord(LocalCityData city) =>
        ForceForceTable.Instance.findById(city.Force) is { CanChoose: false } ? Util.Fill("LOC_WORLD_CITY_FREE_LORD", Lord(city)) : "";

    public static string HeroName(int heroClass) => HeroHeroClassTable.Instance.findById(heroClass) is { } hero ? Util._T(hero.Name1) : None;
}
