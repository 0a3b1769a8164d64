namespace Hufu.Game.State;

/// <summary>What a hero needs before it gets a skill.</summary>
public enum SkillUnlockType
{
    TYPE_STAR,

    /// <summary>Promotions within a star.</summary>
    TYPE_STAR_LEVEL,
    TYPE_LEVEL,
}
