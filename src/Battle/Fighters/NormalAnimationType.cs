namespace Hufu.Battle;

/// <summary>The movements that every figure has.</summary>
public enum NormalAnimationType
{
    IDLE,
    RUN,
    ATTACK,
    RUN_DEFEATED,
    RUN_QUICK,
    WALK,
    READY,
    DEAD,
    STAND,
}
