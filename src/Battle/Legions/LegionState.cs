namespace Hufu.Battle;

/// <summary>What a legion is doing. A marching legion stops only for its target, a patrolling one for any enemy it meets.</summary>
public enum LegionState
{
    LEGION_STATE_IDLE,
    LEGION_STATE_MARCH,
    LEGION_STATE_PATROL,
    LEGION_STATE_BATTLE,
    LEGION_STATE_DEFEATED,
    LEGION_STATE_DASH,
}
