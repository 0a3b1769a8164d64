using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>Awards that are shown together, with their repeated entries added up. The awards themselves stay as they are.</summary>
public sealed class MergedAward(params IReadOnlyList<Award?> awards)
{
    /// <summary>Comes on top of the usual reward, in a box of its own.</summary>
    public const uint ExtraEntry = 1;

    /// <summary>Is told as an addition to the entries of its kind, and has no box.</summary>
    public const uint ExtraAmount = 2;

    private const int MostSmallThings = 6;
    private const int MostStarsOfSmallThing = 3;

    private readonly List<AwardItem> entries = CheckRepeatMerge(awards);

    public IEnumerable<AwardItem> Boxes => entries.Where(static entry => entry.Num > 0 && entry.Isext != ExtraAmount);

    /// <summary>A glance is enough for it: a few goods of the stores, some experience or friendship, an everyday thing.</summary>
    public bool IsSmall => Boxes.Count() <= MostSmallThings && Boxes.All(IsSmallThing);

    public long GetExterNumber(uint type) => entries.Where(entry => entry.Type == type && entry.Isext == ExtraAmount).Sum(static entry => entry.Num);

    private static List<AwardItem> CheckRepeatMerge(IReadOnlyList<Award?> awards) =>
    [
        .. awards.SelectMany(static award => award?.Items ?? []).GroupBy(static entry => (entry.Type, entry.Id, entry.Isext)).Select(static same => new AwardItem
        {
            Type = same.Key.Type,
            Id = same.Key.Id,
            Isext = same.Key.Isext,
            Num = (uint)Math.Min(same.Sum(static entry => entry.Num), int.MaxValue),
        }),
    ];

    private static bool IsSmallThing(AwardItem entry)
    {
        var thing = new ThingFacts((AwardItemType)entry.Type, (int)entry.Id);
        return entry.Isext != ExtraEntry && thing.Type switch
        {
            AwardItemType.GOLD => false,
            AwardItemType.FRIENDSHIP => true,
            _ => thing.IsCommon || thing.Item is { Star: <= MostStarsOfSmallThing },
        };
    }
}
