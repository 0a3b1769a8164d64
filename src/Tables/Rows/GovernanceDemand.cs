namespace Hufu.Game.State;

/// <summary>The kinds of <see cref="GovernanceCondition"/>. The design tables use the same numbers.</summary>
public enum GovernanceDemand
{
    Hero = 1,
    Power,
    Strength,
    Wisdom,
    Luck,
    Charm,
    Leadership,
    Sex,
}
