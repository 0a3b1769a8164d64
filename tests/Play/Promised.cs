using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Play.Tests;

/// <summary>What the design tables promise, so that another number there fails only the tests that are about it.</summary>
internal static class Promised
{
    /// <summary>What an award surely brings of a kind.</summary>
    public static int Amount(int award, AwardItemType kind) =>
        Util.sGenerateAwardFromData(award)!.Items.Where(item => item.Type == (uint)kind).Sum(static item => (int)item.Num);

    public static int Gold(int award) => Amount(award, AwardItemType.GOLD);

    public static int Coins(int award) => Amount(award, AwardItemType.COIN);
}
