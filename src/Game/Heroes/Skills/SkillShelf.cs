using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Finds the books in the player's bag that a skill or a hero can use.</summary>
public static class SkillShelf
{
    private const int ForSomeClasses = 1;
    private const int ForAll = 2;
    private const int MostActiveSkills = 3;

    private static List<LocalPropData> Books => Player.GetPropListOfType(ItemType.ITEM_BOOK_SKILL);

    extension(HeroSkillSkillData skill)
    {
        /// <summary>Whether the skill triggers by itself.</summary>
        public bool IsPassive => HeroSkillSkillModelTable.Instance.findById(skill.SkillModel) is { Trigger: not 0 };

        /// <summary>Whether only certain heroes can learn the skill.</summary>
        public bool IsReserved => skill.SkillLearnType == ForSomeClasses;

        public int BookId => skill.ID + Util.SkillBook;

        public bool Suits(LocalHeroData hero) => skill.SkillLearnType == ForAll || (skill.IsReserved && skill.HeroClassIds.Contains(hero.BaseHeroData.Class));
    }

    /// <summary>Returns the skill that a book teaches.</summary>
    public static HeroSkillSkillData? SkillOf(ItemPropData book) => book.Type == ItemType.ITEM_BOOK_SKILL ? HeroSkillSkillTable.Instance.findById(book.ExtraID) : null;

    /// <summary>Returns the books of a skill, lowest star rating first.</summary>
    public static List<LocalPropData> BooksOf(int skillId) =>
        [.. Books.Where(book => book.BasePropData.ExtraID == skillId).OrderBy(static book => book.BasePropData.Star)];

    /// <summary>
    /// Returns the items with which the player can train a skill, each kind once: first skill books, then training notes. Items with fewer stars than
    /// the skill are left out.
    /// </summary>
    public static List<LocalPropData> ToTrain(HeroSkillSkillData skill) =>
    [
        .. Books.Where(book => SkillOf(book.BasePropData)?.Star >= skill.Star)
            .Concat(Player.GetPropListOfType(ItemType.ITEM_SKILL_BOOK_EXP).Where(notes => notes.BasePropData.Star >= skill.Star))
            .DistinctBy(static book => book.BasePropData.ID),
    ];

    /// <summary>
    /// Returns the skill books that the player can choose from when a hero learns a new skill. Books are left out if the hero already has their skill
    /// or will unlock it later. A hero can have only one unique skill. If the hero has one or will unlock one, the books of all unique skills are
    /// left out. Books that only certain heroes can use come last. They are listed even if this hero can't use them.
    /// </summary>
    public static List<LocalPropData> ToLearn(LocalHeroData hero)
    {
        var own = SkillsOf(hero);
        var hasUnique = own.Exists(static skill => skill.SlotType == SkillSlotType.UNQ);
        return
        [
            .. from book in Books.DistinctBy(static book => book.BasePropData.ID)
               let skill = SkillOf(book.BasePropData)
               where skill is { SkillLearnType: ForSomeClasses or ForAll } && !own.Contains(skill) && !(hasUnique && skill.SlotType == SkillSlotType.UNQ)
               orderby skill.IsReserved
               select book,
        ];
    }

    /// <summary>
    /// Returns the kinds of skills that the hero can't learn, because the hero already has a skill of the same kind or will unlock one later. Active
    /// and passive skills are never in the result, because a hero can have several of them. <see cref="IsFullOfActiveSkills"/> checks the limit for
    /// active skills.
    /// </summary>
    public static HashSet<SkillSlotType> KindsTaken(LocalHeroData hero) =>
        [.. SkillsOf(hero).Select(static skill => skill.SlotType).Where(static kind => kind is not (SkillSlotType.ACT or SkillSlotType.PAS))];

    public static bool IsFullOfActiveSkills(LocalHeroData hero) => SkillsOf(hero).Count(static skill => skill.SlotType == SkillSlotType.ACT) >= MostActiveSkills;

    /// <summary>
    /// Returns the items that the player gets when a hero forgets a skill. For a skill with little experience, the player gets some pages of the
    /// skill's book. For a skill with more experience, the player gets the whole book. If the skill has more experience than the book is worth, the
    /// player also gets training notes.
    /// </summary>
    public static List<Util.CommonAwardItem> RemainsOf(SkillProgress progress)
    {
        if (progress.Curve is not { } curve)
            return [];
        var rest = progress.Total - curve.SkillBookExpNeed;
        if (rest < 0)
        {
            var pages = 1 + (curve.SkillPageExpNeed > 0 ? progress.Total / curve.SkillPageExpNeed : 0);
            return [new() { Id = progress.Skill.ID, Number = pages, Type = AwardItemType.HERO_PATCH, ItemType = ItemType.ITEM_BOOK_SKILL }];
        }

        List<Util.CommonAwardItem> remains = [new() { Id = progress.Skill.BookId, Number = 1, Type = AwardItemType.ITEM, ItemType = ItemType.ITEM_BOOK_SKILL }];
        foreach (var notes in ItemPropTable.Instance.findSortByType(ItemType.ITEM_SKILL_BOOK_EXP))
        {
            if (notes.ExtraValue > 0 && Math.DivRem(rest, notes.ExtraValue, out rest) is > 0 and var number)
                remains.Add(new() { Id = notes.ID, Number = number, Type = AwardItemType.ITEM, ItemType = notes.Type });
        }

        return remains;
    }

    /// <summary>Returns the skills that the hero has or will get.</summary>
    private static List<HeroSkillSkillData> SkillsOf(LocalHeroData hero) =>
    [
        .. hero.HeroSkills.Select(static skill => skill.BaseSkillData.ID).Union(hero.GetAllWillUnlockSkill().Select(static coming => coming.SkillId))
            .Select(HeroSkillSkillTable.Instance.findById).OfType<HeroSkillSkillData>(),
    ];
}
