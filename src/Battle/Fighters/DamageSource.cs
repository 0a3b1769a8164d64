namespace Hufu.Battle;

/// <summary>Where damage comes from. What is thrown back or passed on counts as normal.</summary>
public enum DamageSource
{
    NORMAL,
    SKILL,
    BUFF,
}
