using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Wars;

/// <summary>Helpers for the pages of wars: names of cities and medals, and the war of the player's country.</summary>
internal static class WarNames
{
    /// <summary>The war that the player's country is fighting over a city. Null if there is none; the first one if there are several.</summary>
    public static LocalWorldWarData? OwnWar =>
        WorldData.Instance.WorldWars.Values.FirstOrDefault(static war => war is { UID: not 0, IsBetweenCities: true, HasPlayerForce: true });

    public static string City(int id) => WorldCityCityTable.Instance.findById(id) is { } city ? Util._T(city.LocName) : "";

    public static string Medal(int place) => $"WorldWarRank_{place}";
}
