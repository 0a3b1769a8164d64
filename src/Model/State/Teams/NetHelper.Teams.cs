/*
 * Reads the formations and teams as they now stand in the player's model and hands them, as hero
 * ids in place order, to overloads that take the ids, so change the model before calling.
 */
using Hufu.Game.State;

namespace Hufu.Game.Net;

/// <content>Requests that save the formations and teams of <see cref="PlayerData"/> on the server.</content>
public static partial class NetHelper
{
    public static void SetHeroFormation(int position) =>
        SetHeroFormation(position, Row(Player.FormationSetting, position).Select(UidOf));

    public static void SetPvpHeroFormation(int formationType)
    {
        var positions = Row(Player.PvpFormationPos, formationType);
        // An empty place becomes a pair of zeros, whatever cell is stored for it, so later heroes
        // keep their column.
        SetPvpHeroFormation(formationType, [.. Row(Player.PvpFormationSetting, formationType)
            .Zip(positions, static (hero, position) => hero == null ? default : (hero.UID, position))]);
    }

    /// <summary>
    /// Throws if the team is still null, as before the server has sent the teams.
    /// </summary>
    public static void reqSetTeam(int teamPosition) => reqSetTeam(teamPosition, Player.TeamSetting[teamPosition]!.Team.Select(UidOf));

    public static void reqSetMiniWorldWarTeam(int teamIndex)
    {
        var team = Player.MiniWorldWarTeam[teamIndex]!;
        reqSetMiniWorldWarTeam(teamIndex, (int)team.TeamSoldierType, team.Team.Select(UidOf));
    }

    private static long UidOf(LocalHeroData? hero) => hero?.UID ?? 0;

    /// <summary>
    /// Lazy: cells are read when the result is enumerated, not when this is called.
    /// </summary>
    private static IEnumerable<TCell> Row<TCell>(TCell[,] grid, int row) =>
        Enumerable.Range(0, grid.GetLength(1)).Select(column => grid[row, column]);
}
