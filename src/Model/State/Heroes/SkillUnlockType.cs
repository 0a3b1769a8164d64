namespace Hufu.Game.State;

/// <summary>The kinds of conditions for unlocking a skill.</summary>
public enum SkillUnlockType
{
    TYPE_STAR,

    /// <summary>The hero needs a certain promotion level within the star grade.</summary>
    TYPE_STAR_LEVEL,
    TYPE_LEVEL,
}
