using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.GuildWars;

/// <summary>What a city must have to begin a war.</summary>
internal static class WarPrice
{
    /// <summary>By the city's level in the design data; null when wars can't start there.</summary>
    public static WorldCityLevelDataData? Of(LocalCityData city) => WorldCityLevelDataTable.Instance.find(row => row.Level == city.BaseCityData?.Level);

    public static bool HasSoldiers(this LocalCityData city, WorldCityLevelDataData price) => city.Reserve >= price.WorldWarSoldierCost;

    public static bool HasProvisions(this LocalCityData city, WorldCityLevelDataData price) => city.Provisions >= price.WorldWarProvisionsCost;

    /// <summary>The seconds between two yields for the guild that holds the city.</summary>
    public static int PauseOfYield(LocalCityData city) => WorldCityLevelDataTable.Instance.find(row => row.Level == city.Level)?.OutputTime ?? 0;
}
