namespace Hufu.Battle;

/// <summary>Where damage comes from. Reflected damage and damage passed on to a soldier count as <see cref="NORMAL"/>.</summary>
public enum DamageSource
{
    NORMAL,
    SKILL,
    BUFF,
}
