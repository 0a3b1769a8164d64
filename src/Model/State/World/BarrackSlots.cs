using Hufu.Game.Core;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>
/// Calculates totals for the barracks in the player's camp. Each slot of the barracks trains a number of soldiers, which the player collects when the
/// training is over.
/// </summary>
public static class BarrackSlots
{
    private static readonly BarrackSoldier[] none = [];

    public static IReadOnlyList<BarrackSoldier> All =>
        Player.CampData.CampStates.TryGetValue(CampType.BarrackCamp, out var state) ? state.Barracks : none;

    /// <summary>Returns the seconds until the training in a slot ends. Negative if it has ended.</summary>
    public static int LeftTime(BarrackSoldier slot) => (int)Util.GetLeftTime(slot.OutputTime);

    public static bool IsTraining(BarrackSoldier slot) => TrainingTime(slot) > 0;

    public static bool IsFinished(BarrackSoldier slot) => slot.OutputData != 0 && LeftTime(slot) < 1;

    public static List<uint> GetCanSpeedUpIds() => [.. All.Where(IsTraining).Select(static slot => slot.Id)];

    public static List<uint> GetCanReceiveIds() => [.. All.Where(IsFinished).Select(static slot => slot.Id)];

    public static int GetCanReceiveNum() => Sum(static slot => IsFinished(slot) ? (int)slot.OutputData : 0);

    public static int GetAllBarSoliderNum() => Sum(static slot => (int)slot.OutputData);

    public static int GetAllBarSoliderLeftTime() => Sum(TrainingTime);

    /// <summary>Returns how much gold the player must pay to finish all training now. Each minute costs one gold, rounded up for each slot.</summary>
    public static int GetSpeedUpConsumeGoalNum() => Sum(static slot => Util.GetCDNumberByTime(TrainingTime(slot)));

    public static int GetLongestLeftTime()
    {
        var slots = All;
        var longest = 0;
        for (var i = 0; i < slots.Count; i++)
            longest = Math.Max(longest, TrainingTime(slots[i]));
        return longest;
    }

    private static int TrainingTime(BarrackSoldier slot) => slot.OutputData == 0 ? 0 : Math.Max(0, LeftTime(slot));

    private static int Sum(Func<BarrackSoldier, int> of)
    {
        var slots = All;
        var sum = 0;
        for (var i = 0; i < slots.Count; i++)
            sum += of(slots[i]);
        return sum;
    }
}
