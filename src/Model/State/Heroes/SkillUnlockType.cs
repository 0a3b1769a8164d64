namespace Hufu.Game.State;

/// <summary>The kinds of conditions for unlocking a skill.</summary>
public enum SkillUnlockType
{
    TYPE_STAR,

    /// <summary>The hero must have been promoted a certain number of times. The count starts again when the hero gets another star.</summary>
    TYPE_STAR_LEVEL,
    TYPE_LEVEL,
}
