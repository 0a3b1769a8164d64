using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Wars;

/// <summary>What the pages of wars call cities, and which war they take for the player's.</summary>
internal static class WarNames
{
    /// <summary>The first listed war about a city in which his country fights.</summary>
    public static LocalWorldWarData? OwnWar =>
        WorldData.Instance.WorldWars.Values.FirstOrDefault(static war => war is { UID: not 0, IsBetweenCities: true, HasPlayerForce: true });

    public static string City(int id) => WorldCityCityTable.Instance.findById(id) is { } city ? Util._T(city.LocName) : "";

    public static string Medal(int place) => $"WorldWarRank_{place}";
}
