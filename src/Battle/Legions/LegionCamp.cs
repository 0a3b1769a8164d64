namespace Hufu.Battle;

/// <summary>The two sides of a battle: the player's and the opponent's.</summary>
public enum LegionCamp
{
    LEGION_CAMP_1,
    LEGION_CAMP_2,
}
