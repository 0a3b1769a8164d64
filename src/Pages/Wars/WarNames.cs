using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Wars;

/// <summary>What the pages of wars call cities, and which war they take for the player's.</summary>
internal static class WarNames
{
    /// <summary>
    /// Among the wars about a city in which his country fights: the one in which his own troops stand, else one to which they march, else the first listed.
    /// </summary>
    public static LocalWorldWarData? OwnWar => WorldData.Instance.WorldWars.Values
        .Where(static war => war is { UID: not 0, IsBetweenCities: true, HasPlayerForce: true })
        .OrderByDescending(static war => Player.HasTeamAt(war.UID))
        .ThenByDescending(static war => Player.HasTeamFor(war.UID))
        .FirstOrDefault();

    public static string City(int id) => WorldCityCityTable.Instance.findById(id) is { } city ? Util._T(city.LocName) : "";

    public static string Medal(int place) => $"WorldWarRank_{place}";
}
