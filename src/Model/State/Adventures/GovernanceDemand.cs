namespace Hufu.Game.State;

/// <summary>The kinds of <see cref="GovernanceCondition"/>, as the design tables number them.</summary>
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
