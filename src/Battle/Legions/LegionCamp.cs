namespace Hufu.Battle;

/// <summary>The two sides: the player's, and his opponent's.</summary>
public enum LegionCamp
{
    LEGION_CAMP_1,
    LEGION_CAMP_2,
}
