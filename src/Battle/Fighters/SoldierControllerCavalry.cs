namespace Hufu.Battle;

/// <summary>
/// A mounted fighter. Before its legion has hit an enemy for the first time, the fighter accelerates to a charge and strikes as soon as it reaches
/// its target.
/// </summary>
internal sealed class SoldierControllerCavalry(LegionControllerBase legion, bool isHero) : SoldierControllerBase(legion, isHero)
{
    private const float ChargeSpeed = 1.5f;

    /// <summary>
    /// Chooses a new target if necessary. If a hero's target is a rider, the hero also switches to the nearest rider of the target's legion. These
    /// switches end when the hero's own legion has hit an enemy for the first time.
    /// </summary>
    private protected override void CheckAndRepickTargetIfNeed()
    {
        base.CheckAndRepickTargetIfNeed();
        if (!IsHero || Legion.HasContactEnemy || ValidTarget is not SoldierControllerCavalry first)
            return;
        var nearest = first.Legion.Soldiers[0];
        foreach (var rider in first.Legion.Soldiers)
            nearest = Position.SqrTo(rider.Position) < Position.SqrTo(nearest.Position) ? rider : nearest;
        Engage(nearest);
    }

    private protected override void OnChaseMoveSpeed(float speedSqr)
    {
        var full = Legion.FinalMoveSpeed;
        if (Legion.HasContactEnemy)
            RVO.MaxSpeed = full;
        else if (RVO.MaxSpeed < ChargeSpeed * full)
            RVO.MaxSpeed += StartAcceleration * Fight.StepSeconds * full;
        IsCharging |= RVO.MaxSpeed > full;
        Animation.Loop(Legion.HasContactEnemy ? NormalAnimationType.RUN : NormalAnimationType.RUN_QUICK);
        RVO.CollidesWith = IsCharging ? Legion.SoldierLayer : Legion.NormalLayer;
    }

    private protected override void OnAttackPoint()
    {
        IsCharging = false;
        base.OnAttackPoint();
        Legion.HasContactEnemy = true;
    }
}
