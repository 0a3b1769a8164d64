using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Rank;

/// <summary>What the servers call the lists of the board.</summary>
internal static class RankLists
{
    private static readonly (RankType Board, TopListType Wire)[] names =
    [
        (RankType.RANK_LEVEL, TopListType.Level), (RankType.RANK_REPUTATION, TopListType.Reputation),
        (RankType.RANK_BATTLEACHIEVEMENT, TopListType.Exploit), (RankType.RANK_PVP, TopListType.Arena),
    ];

    public static TopListType OnTheWire(RankType type) => Array.Find(names, name => name.Board == type).Wire;

    public static RankType OnTheBoard(TopListType type) => Array.Find(names, name => name.Wire == type).Board;
}
