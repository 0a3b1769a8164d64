using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.GuildWars;

/// <summary>How many soldiers and provisions a city needs so that a war can start from it.</summary>
internal static class WarPrice
{
    /// <summary>
    /// Returns the table row with the soldiers and provisions that a war from this city costs. Null if no war can start from the city.
    /// </summary>
    public static WorldCityLevelDataData? Of(LocalCityData city) => WorldCityLevelDataTable.Instance.find(row => row.Level == city.BaseCityData?.Level);

    public static bool HasSoldiers(this LocalCityData city, WorldCityLevelDataData price) => city.Reserve >= price.WorldWarSoldierCost;

    public static bool HasProvisions(this LocalCityData city, WorldCityLevelDataData price) => city.Provisions >= price.WorldWarProvisionsCost;

    /// <summary>Returns how many seconds a player must wait between two awards from a city that their guild holds.</summary>
    public static int PauseOfYield(LocalCityData city) => WorldCityLevelDataTable.Instance.find(row => row.Level == city.Level)?.OutputTime ?? 0;
}
