using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.GuildWars;

/// <summary>The soldiers and provisions that a city needs to start a war.</summary>
internal static class WarPrice
{
    /// <summary>Returns the costs for the city's level in the tables; null if no war can start from the city.</summary>
    public static WorldCityLevelDataData? Of(LocalCityData city) => WorldCityLevelDataTable.Instance.find(row => row.Level == city.BaseCityData?.Level);

    public static bool HasSoldiers(this LocalCityData city, WorldCityLevelDataData price) => city.Reserve >= price.WorldWarSoldierCost;

    public static bool HasProvisions(this LocalCityData city, WorldCityLevelDataData price) => city.Provisions >= price.WorldWarProvisionsCost;

    /// <summary>Returns the seconds between two awards for the members of the guild that holds the city.</summary>
    public static int PauseOfYield(LocalCityData city) => WorldCityLevelDataTable.Instance.find(row => row.Level == city.Level)?.OutputTime ?? 0;
}
