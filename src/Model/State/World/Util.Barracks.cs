using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>How many soldiers the player can train at once.</content>
public static partial class Util
{
    /// <summary>Returns how many hundreds of soldiers the player's barracks can train at once.</summary>
    public static int CalculateMax() => Barrack()?.SoldiersMax / 100 ?? 0;

    /// <summary>
    /// Returns how many soldiers the player can train in one go with their current resources, in hundreds. The result is at least 1, even if the
    /// resources aren't enough for that.
    /// </summary>
    public static int CalculateCurrentMax()
    {
        if (Barrack() is not { } barrack)
            return 1;
        int[] limits =
        [
            barrack.SoldiersMax / 100,
            Affordable(Player.Provisions, barrack.SoldiersProvisions),
            Affordable(Player.Wood, barrack.SoldiersWood),
            Affordable(Player.Stone, barrack.SoldiersStone),
            Affordable(Player.Iron, barrack.SoldiersIron),
        ];
        return Math.Max(1, limits.Min());
    }

    private static int Affordable(int held, int cost) => cost == 0 ? 0 : held / cost;

    private static CampBarrackData? Barrack() =>
        Player.CampData.CampStates.TryGetValue(CampType.BarrackCamp, out var state)
            ? CampBarrackTable.Instance.findByLevel((int)state.Level)
            : null;
}
