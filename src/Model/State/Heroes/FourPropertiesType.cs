namespace Hufu.Game.State;

/// <summary>What a hero is worth in battle, reckoned from its attributes.</summary>
public enum FourPropertiesType
{
    TYPE_ATTACK,
    TYPE_TACTICS_ATTACK,
    TYPE_HEALTH,
    TYPE_SOLDIERS,
    TYPE_RESIST,
    TYPE_TACTICS_RESIST,
    TYPE_HEAL_POWER,

    /// <summary>Against walls and buildings.</summary>
    TYPE_GONGCHENG,
    TYPE_NUMBER,
}
