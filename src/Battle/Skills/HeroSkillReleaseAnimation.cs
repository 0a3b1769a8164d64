namespace Hufu.Battle;

/// <summary>The pulse in which a hero glows and grows while he casts.</summary>
public readonly struct HeroSkillReleaseAnimation(SoldierControllerBase hero)
{
    /// <summary>From 0 at rest to 1 at its height.</summary>
    public float Strength => hero.CurrentActiveHeroSkill is { } skill && hero.Fight.State != GameState.GAME_STATE_RESULT
        ? Math.Clamp(Math.Min(skill.AnimationTimer, skill.AnimationTime - skill.AnimationTimer) / hero.Fight.Content.Figures.PulseSeconds, 0, 1)
        : 0;
}
