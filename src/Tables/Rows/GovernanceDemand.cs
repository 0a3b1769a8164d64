namespace Hufu.Tables;

/// <summary>What a governance task requires from the heroes. The design tables contain these numbers.</summary>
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
