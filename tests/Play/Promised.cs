using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Play.Tests;

/// <summary>
/// Reads from the design tables what an award contains. Tests expect these amounts instead of fixed numbers. So the tests still pass after somebody
/// changes an award in the tables.
/// </summary>
internal static class Promised
{
    /// <summary>Returns the guaranteed amount of one kind of item in an award.</summary>
    public static int Amount(int award, AwardItemType kind) =>
        Util.sGenerateAwardFromData(award)!.Items.Where(item => item.Type == (uint)kind).Sum(static item => (int)item.Num);

    public static int Gold(int award) => Amount(award, AwardItemType.GOLD);

    public static int Coins(int award) => Amount(award, AwardItemType.COIN);
}
