using Hufu.Game.Design;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>A student's level in one attribute or skill, and the expected result of a lesson.</summary>
/// <param name="Need">Experience needed for the next level; null at the highest level.</param>
/// <param name="Crit">Chance in percent that the lesson gives several times the experience.</param>
/// <param name="Insight">Chance in percent that the lesson completes the level.</param>
public readonly record struct Lesson(int Level, int Exp, int? Need, int Gain, float Crit, float Insight)
{
    /// <summary>
    /// Factor by which a teacher increases the chance that a lesson completes the student's current level. Every lesson has a teacher, so this factor
    /// always applies.
    /// </summary>
    private const int ByTeacher = 2;

    public float Share => (float)Exp / (Need ?? 1);

    public float NextShare => (float)(Exp + Gain) / (Need ?? 1);

    /// <param name="place">The attribute's index in <see cref="HeroTrait.All"/>.</param>
    public static Lesson InProperty(Host teacher, LocalHeroData student, int place)
    {
        var trait = HeroTrait.All[place];
        var level = trait.Level(student);
        var exp = trait.Exp(student);
        var own = trait.Value(student);
        var need = trait.Need(level);
        int[] taught = teacher.Person is { } master ? [master.Strength, master.Leadership, master.Wisdom, master.Charm, master.Luck] : [];
        var row = HeroLearnPropertyTable.Instance.findByDifference(need == null ? 0 : taught.ElementAtOrDefault(place) - own) ?? new HeroLearnPropertyData();
        var facts = new LearnPropertyExpressionData { Student = student, Property = own };
        var band = HeroLearnPropertyExpInsightTable.Instance.findByExp(Percent(exp, need))?.Insight;
        var crit = row.CritBase + Math.Max(0, row.LearnPropertyCritAdd(facts));
        return new Lesson(level, exp, need, (int)row.LearnPropertyExp(facts), crit, InsightOf(student, band));
    }

    public static Lesson InSkill(LocalHeroData student, LocalHeroSkillData skill)
    {
        var level = skill.SkillLevel;
        var exp = skill.SkillExp;
        var need = SkillProgress.Of(skill).Need;
        var row = HeroLearnSkillTable.Instance.random() ?? new HeroLearnSkillData();
        var facts = new LearnSkillExpressionData { Student = student };
        var band = HeroLearnSkillExpInsightTable.Instance.findByExp(Percent(exp, need))?.Insight;
        var crit = row.CritBase + Math.Max(0, row.LearnSkillCritAdd(facts));
        return new Lesson(level, exp, need, (int)row.LearnSkillExp(facts), crit, InsightOf(student, band));
    }

    private static int Percent(int exp, int? need) => 100 * exp / Math.Max(1, need ?? 1);

    private static float InsightOf(LocalHeroData student, int? band) => SkillProgress.LuckFactor(student.Luck) * ByTeacher * (band ?? 0);
}
