/*
 * Translates between the rankings of the pages and the list types of the server by searching one
 * table of pairs, so a new pair works in both directions.
 */
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Rank;

/// <summary>Maps the rankings to the names that the servers use for them.</summary>
internal static class RankLists
{
    private static readonly (RankType Board, TopListType Wire)[] names =
    [
        (RankType.RANK_LEVEL, TopListType.Level), (RankType.RANK_REPUTATION, TopListType.Reputation),
        (RankType.RANK_BATTLEACHIEVEMENT, TopListType.Exploit), (RankType.RANK_PVP, TopListType.Arena),
    ];

    /// <summary>
    /// A ranking without a pair gives the enum's zero value, not an exception.
    /// </summary>
    public static TopListType OnTheWire(RankType type) => Array.Find(names, name => name.Board == type).Wire;

    public static RankType OnTheBoard(TopListType type) => Array.Find(names, name => name.Wire == type).Board;
}
