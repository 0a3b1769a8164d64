namespace Hufu.Battle;

/// <summary>Makes a hero glow and grow during a cast.</summary>
public readonly struct HeroSkillReleaseAnimation(SoldierControllerBase hero)
{
    /// <summary>Strength of the animation, from 0 at rest to 1 at its maximum.</summary>
    public float Strength => hero.CurrentActiveHeroSkill is { } skill && hero.Fight.State != GameState.GAME_STATE_RESULT
        ? Math.Clamp(Math.Min(skill.AnimationTimer, skill.AnimationTime - skill.AnimationTimer) / hero.Fight.Content.Figures.PulseSeconds, 0, 1)
        : 0;
}
