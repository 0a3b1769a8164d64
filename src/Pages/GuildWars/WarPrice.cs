using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.GuildWars;

/// <summary>How many soldiers and provisions a city needs so that a war can start from it.</summary>
internal static class WarPrice
{
    /// <summary>Returns the table row with the price, which depends on the city's level. Null if no war can start from the city.</summary>
    public static WorldCityLevelDataData? Of(LocalCityData city) => WorldCityLevelDataTable.Instance.find(row => row.Level == city.BaseCityData?.Level);

    public static bool HasSoldiers(this LocalCityData city, WorldCityLevelDataData price) => city.Reserve >= price.WorldWarSoldierCost;

    public static bool HasProvisions(this LocalCityData city, WorldCityLevelDataData price) => city.Provisions >= price.WorldWarProvisionsCost;

    /// <summary>Returns the number of seconds between two awards that the city gives to the members of the guild that holds it.</summary>
    public static int PauseOfYield(LocalCityData city) => WorldCityLevelDataTable.Instance.find(row => row.Level == city.Level)?.OutputTime ?? 0;
}
