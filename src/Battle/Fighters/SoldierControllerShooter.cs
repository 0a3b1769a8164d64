namespace Hufu.Battle;

/// <summary>
/// An archer or a crossbowman. The target of each shooter is a random fighter of the enemy legion. Archers also back away from enemies that come
/// near.
/// </summary>
internal sealed class SoldierControllerShooter(LegionControllerBase legion, bool isHero) : SoldierControllerBase(legion, isHero), IHitReceiver
{
    private readonly string projectile = isHero && legion.HeroData.BaseHeroData.HeroProjectile is { Length: > 0 } own ? own : legion.Kind.Projectile;

    private protected override bool IsTimid => Legion.SoldiersOfLegion == SoldierType.SOLDIER_ARCHER || base.IsTimid;

    public void OnHitTarget(ProjectileBase shot, SoldierControllerBase target)
    {
        if (target.CanBeSelected)
            Strike(target);
    }

    private protected override void FindNearestEnemy()
    {
        if (Legion.TargetLegion is { IsAlive: true } enemy)
            Target = Fight.Random.Pick(enemy.Soldiers);
    }

    private protected override void OnAttackPoint()
    {
        var shot = Fight.Shots.CreateProjectile(projectile);
        if (ValidTarget is { } target)
            shot?.Shoot(this, target, receiver: this);
        else
            shot?.Shoot(this, TargetSoldierPosition);
        Legion.HasContactEnemy = true;
    }
}
