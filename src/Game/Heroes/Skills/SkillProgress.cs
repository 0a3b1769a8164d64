using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>
/// A skill's level and experience. Can also calculate the effect of books before the player uses them. The actual result comes from the server.
/// </summary>
/// <param name="Exp">Experience collected towards the next level.</param>
public readonly record struct SkillProgress(HeroSkillSkillData Skill, int Level = 1, int Exp = 0)
{
    /// <summary>A hero with more luck than this has a higher chance of an insight. With an insight, a skill reaches its next level at once.</summary>
    private const int CommonLuck = 80;

    public HeroSkillLevelUpData? Curve => HeroSkillLevelUpTable.Instance.findById(Skill.LevelUpCurveID);

    public int TopLevel => Math.Min(Skill.MaxLevel, Curve?.Exp.Length ?? 0);

    /// <summary>Experience needed for the next level, or null at the highest level.</summary>
    public int? Need => Level < TopLevel ? Curve!.Exp[Level] : null;

    public float Share => (float)Exp / Need ?? 1;

    public string Text => Need is { } need ? $"{Exp}/{need}" : "";

    /// <summary>All experience that the skill has received so far.</summary>
    public int Total => Exp + (Curve?.Exp.Take(Level).Sum() ?? 0);

    public string Description => LocalHeroSkillData.RenderDesc(Skill.Desc, Level);

    public SkillProgress Next() => new(Skill, Level + 1);

    public static SkillProgress Of(LocalHeroSkillData skill) => new(skill.BaseSkillData, skill.SkillLevel, skill.SkillExp);

    /// <summary>
    /// Returns the factor by which a hero's luck increases the chance of an insight. With an insight, a skill reaches its next level at once.
    /// </summary>
    public static float LuckFactor(int luck) => 1 + Math.Max(0, luck - CommonLuck) / 100f;

    /// <summary>Returns the factor by which a book's experience is multiplied for this skill.</summary>
    public float RateOf(ItemPropData book) => book.Type switch
    {
        ItemType.ITEM_BOOK_SKILL => (book.ExtraID == Skill.ID ? book.ExtraValue7 : book.ExtraValue5) / 100f,
        ItemType.ITEM_SKILL_BOOK_EXP => book.ExtraValue6 / 100f,
        _ => 1,
    };

    public int WorthOf(ItemPropData book) => (int)(RateOf(book) * book.ExtraValue);

    /// <summary>Returns the total experience that the selected books give. Stacks that are no longer in the bag count as 0.</summary>
    public int WorthOf(IEnumerable<SelectedPropDetail> chosen)
    {
        var sum = 0;
        foreach (var pick in chosen)
            sum += Player.GetPropByUid(pick.Uid) is { } stack ? WorthOf(stack.BasePropData) * pick.Number : 0;
        return sum;
    }

    /// <summary>Returns the progress after adding experience. Experience beyond the highest level is lost.</summary>
    public SkillProgress Gaining(int experience)
    {
        var reached = this with { Exp = Exp + experience };
        while (reached.Need is { } need && reached.Exp >= need)
            reached = new SkillProgress(Skill, reached.Level + 1, reached.Exp - need);
        return reached.Need == null ? reached with { Exp = 0 } : reached;
    }

    /// <summary>Returns the chance, in percent, of an insight. With an insight, a single book completes the whole level.</summary>
    public float InsightChance(int luck, ItemPropData? book)
    {
        var sum = (HeroLearnSkillExpInsightTable.Instance.findByExp((int)(Share * 100))?.Insight ?? 0)
            + (HeroLearnSkillLevelInsightTable.Instance.findByLevel(Level)?.Insight ?? 0)
            + (book == null ? 0 : HeroSkillSkillLevelInsightTable.Instance.findByLevel(book.ExtraValue2)?.Insight ?? 0);
        return LuckFactor(luck) * sum;
    }
}
