using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>An award with its repeated entries added up. The award itself stays as it is.</summary>
public sealed class MergedAward(Award? award)
{
    /// <summary>Comes on top of the usual reward; its box has a look of its own.</summary>
    public const uint ExtraEntry = 1;

    /// <summary>Is told as an addition to the entries of its kind, and has no box.</summary>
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
