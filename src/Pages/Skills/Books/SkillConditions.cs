using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Skills;

/// <summary>Lists the conditions under which a hero unlocks each level of a skill.</summary>
public sealed class SkillConditions : Component
{
    private const int PromotionsOfStar = 10;

    public Label[] ConditionsLabel;

    /// <summary>Check marks for fulfilled conditions; null in layouts without them.</summary>
    public Node[]? ConditionsCheckLabel;

    public void Show(LocalHeroData hero, int skillId)
    {
        var conditions = hero.GetAllConditionOfSkill(skillId);
        foreach (var (i, label) in ConditionsLabel.Index())
        {
            var condition = conditions.ElementAtOrDefault(i);
            label.Text = condition == null ? "" : $"{i + 1}. {condition.UnlockCondition}";
            ConditionsCheckLabel?.ElementAtOrDefault(i)?.Active = condition != null && condition.Parameter <= Reached(hero, condition.UnlockType);
        }
    }

    private static int Reached(LocalHeroData hero, SkillUnlockType type) => type switch
    {
        SkillUnlockType.TYPE_STAR => hero.BaseHeroData.Star,
        SkillUnlockType.TYPE_STAR_LEVEL => hero.BaseHeroData.Star * PromotionsOfStar + hero.HeroStarLevel,
        _ => hero.HeroLevel,
    };
}
