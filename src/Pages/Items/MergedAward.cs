using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>A copy of an award with repeated entries added up.</summary>
public sealed class MergedAward(Award? award)
{
    /// <summary>Value of <see cref="AwardItem.Isext"/> for an extra item that the player got by luck. The item is shown in a special frame.</summary>
    public const uint ExtraEntry = 1;

    /// <summary>Value of <see cref="AwardItem.Isext"/> for a bonus. The bonus is shown next to the usual amount, as in "100(+20)".</summary>
    public const uint ExtraAmount = 2;

    private readonly List<AwardItem> entries = CheckRepeatMerge(award);

    public IEnumerable<AwardItem> Boxes => entries.Where(static entry => entry.Num > 0 && entry.Isext != ExtraAmount);

    public long GetExterNumber(uint type) => entries.Where(entry => entry.Type == type && entry.Isext == ExtraAmount).Sum(static entry => entry.Num);

    private static List<AwardItem> CheckRepeatMerge(Award? award) =>
    [
        .. (award?.Items ?? []).GroupBy(static entry => (entry.Type, entry.Id, entry.Isext == ExtraAmount)).Select(static same => new AwardItem
        {
            Type = same.Key.Type,
            Id = same.Key.Id,
            Isext = same.First().Isext,
            Num = (uint)Math.Min(same.Sum(static entry => entry.Num), int.MaxValue),
        }),
    ];
}
