namespace Hufu.Game.State;

/// <summary>The battle values of a hero. They are calculated from the hero's attributes.</summary>
public enum FourPropertiesType
{
    TYPE_ATTACK,
    TYPE_TACTICS_ATTACK,
    TYPE_HEALTH,
    TYPE_SOLDIERS,
    TYPE_RESIST,
    TYPE_TACTICS_RESIST,
    TYPE_HEAL_POWER,

    /// <summary>Attack against walls and buildings.</summary>
    TYPE_GONGCHENG,
    TYPE_NUMBER,
}
