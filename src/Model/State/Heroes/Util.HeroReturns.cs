using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>What comes back for heroes that are given up or hand on their skills. The server decides; pages only show it before.</content>
public static partial class Util
{
    /// <summary>The item of a skill's book has the id of the skill and this.</summary>
    public const int SkillBook = 10_000;

    /// <summary>The numbers of the four kinds of experience books, the largest first; what is less than the smallest book is lost.</summary>
    public static int[] CheckHeroDecompExpAward(int experience)
    {
        int[] books = [104, 103, 102, 101];
        return [.. books.Select(book => TakeAll(ItemPropTable.Instance.findById(book)?.ExtraValue ?? 0, ref experience))];
    }

    /// <summary>What the skills of a hero bring when it is given up.</summary>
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

    /// <summary>The same for several heroes, each thing once. Heroes that are gone bring nothing.</summary>
    public static List<HeroDecompAward> GetDecompAward(IReadOnlyDictionary<int, LocalHeroDecompData> selection) =>
    [
        .. selection.Values
            .Select(static entry => Player.GetHeroByUid(entry.Uid)).OfType<LocalHeroData>()
            .SelectMany(GetListAwardByHeroData)
            .GroupBy(static award => (award.Id, award.isFragmentPage))
            .Select(static same => same.First() with { Num = same.Sum(static award => award.Num) }),
    ];

    /// <summary>The books, and then the single pages, that a hero's skills turn into when it hands them on.</summary>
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

    /// <summary>Takes as many whole units off an amount as it holds, and tells how many.</summary>
    private static int TakeAll(int unit, ref int amount)
    {
        var count = Divide(amount, unit);
        amount -= count * unit;
        return count;
    }
}
