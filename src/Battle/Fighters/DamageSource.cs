namespace Hufu.Battle;

/// <summary>
/// What caused the damage to a fighter: a skill, a lasting effect (<see cref="BUFF"/>), or anything else (<see cref="NORMAL"/>), such as an ordinary
/// attack.
/// </summary>
public enum DamageSource
{
    NORMAL,
    SKILL,
    BUFF,
}
