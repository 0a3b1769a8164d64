using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Calculates what the player gets for decomposing heroes and for exchanging their skills for books. Pages show this before the player
/// decides. Afterwards the server decides what the player really gets.</content>
public static partial class Util
{
    /// <summary>Add this to the id of a skill to get the item id of its book.</summary>
    public const int SkillBook = 10_000;

    /// <summary>
    /// Converts experience to experience books, which exist in four sizes. Returns the number of books of each size, the largest size first.
    /// Experience that isn't enough for another book is lost.
    /// </summary>
    public static int[] CheckHeroDecompExpAward(int experience)
    {
        int[] books = [104, 103, 102, 101];
        return [.. books.Select(book => TakeAll(ItemPropTable.Instance.findById(book)?.ExtraValue ?? 0, ref experience))];
    }

    /// <summary>
    /// Returns the items that the player gets for a hero's skills when they decompose the hero (give the hero up in exchange for items).
    /// </summary>
    public static List<HeroDecompAward> GetListAwardByHeroData(LocalHeroData hero)
    {
        var awards = new List<HeroDecompAward>();
        foreach (var skill in hero.HeroSkills)
        {
            if (CurveOf(skill) is not { } curve)
                continue;
            var book = skill.BaseSkillData.ID + SkillBook;
            var experience = ExperienceIn(skill, curve);
            if (experience < curve.SkillBookExpNeed)
            {
                awards.Add(new HeroDecompAward(book, Divide(experience, curve.SkillPageExpNeed) + 1, AwardItemType.ITEM, isFragmentPage: true));
                continue;
            }

            awards.Add(new HeroDecompAward(book, 1, AwardItemType.ITEM, isFragmentPage: false));
            experience -= curve.SkillBookExpNeed;
            foreach (var item in ItemPropTable.Instance.findSortByType(ItemType.ITEM_SKILL_BOOK_EXP))
            {
                if (TakeAll(item.ExtraValue, ref experience) is > 0 and var count)
                    awards.Add(new HeroDecompAward(item.ID, count, AwardItemType.ITEM, isFragmentPage: false));
            }
        }

        return awards;
    }

    /// <summary>
    /// Returns the items that the player gets for the skills of the selected heroes when giving up these heroes. The player also gets other items,
    /// such as experience books. Those aren't in the list.
    /// </summary>
    public static List<HeroDecompAward> GetDecompAward(IReadOnlyDictionary<int, LocalHeroDecompData> selection) =>
    [
        .. selection.Values
            .Select(static entry => Player.GetHeroByUid(entry.Uid)).OfType<LocalHeroData>()
            .SelectMany(GetListAwardByHeroData)
            .GroupBy(static award => (award.Id, award.isFragmentPage))
            .Select(static same => same.First() with { Num = same.Sum(static award => award.Num) }),
    ];

    /// <summary>
    /// Returns what the player gets in exchange for a hero's skills: first the whole skill books, then the single pages of skill books.
    /// </summary>
    public static List<HeroDecompAward> GetInheritAwardByHero(LocalHeroData hero)
    {
        var books = new List<HeroDecompAward>();
        var pages = new List<HeroDecompAward>();
        foreach (var skill in hero.HeroSkills.OrderBy(static skill => skill.skillPos))
        {
            if (CurveOf(skill) is not { } curve)
                continue;
            var book = skill.BaseSkillData.ID + SkillBook;
            var rest = Divide(ExperienceIn(skill, curve), curve.SkillPageExpNeed);
            var whole = TakeAll(ItemPropTable.Instance.findById(book)?.ExtraValue2 ?? 0, ref rest);
            books.Add(new HeroDecompAward(book, whole + 1, AwardItemType.ITEM, isFragmentPage: false, skill.skillPos));
            if (rest > 0)
                pages.Add(new HeroDecompAward(book, rest, AwardItemType.ITEM, isFragmentPage: true, skill.skillPos));
        }

        return [.. books, .. pages];
    }

    private static HeroSkillLevelUpData? CurveOf(LocalHeroSkillData skill) => HeroSkillLevelUpTable.Instance.findById(skill.BaseSkillData.LevelUpCurveID);

    private static int ExperienceIn(LocalHeroSkillData skill, HeroSkillLevelUpData curve) =>
        skill.SkillExp + curve.Exp.Take(skill.SkillLevel).Sum();

    private static int Divide(int amount, int by) => by == 0 ? 0 : amount / by;

    /// <summary>
    /// Divides <paramref name="amount"/> by <paramref name="unit"/>. Returns the quotient and leaves the remainder in <paramref name="amount"/>.
    /// </summary>
    private static int TakeAll(int unit, ref int amount)
    {
        var count = Divide(amount, unit);
        amount -= count * unit;
        return count;
    }
}
