namespace Hufu.Battle;

/// <summary>
/// A mounted fighter. Until one of the legion's fighters has attacked an enemy, the whole legion charges. A charging fighter moves faster than usual,
/// and strikes as soon as it reaches its target.
/// </summary>
internal sealed class SoldierControllerCavalry(LegionControllerBase legion, bool isHero) : SoldierControllerBase(legion, isHero)
{
    private const float ChargeSpeed = 1.5f;

    private protected override void CheckAndRepickTargetIfNeed()
    {
        base.CheckAndRepickTargetIfNeed();

        // A hero who charges at enemy cavalry attacks the nearest rider.
        if (IsHero && !Legion.HasContactEnemy && ValidTarget is SoldierControllerCavalry enemy)
            Engage(NearestRider(enemy.Legion));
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

    private SoldierControllerBase NearestRider(LegionControllerBase cavalry)
    {
        var nearest = cavalry.Soldiers[0];
        foreach (var rider in cavalry.Soldiers)
            nearest = Position.SqrTo(rider.Position) < Position.SqrTo(nearest.Position) ? rider : nearest;
        return nearest;
    }
}
