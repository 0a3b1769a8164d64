namespace Hufu.Battle;

/// <summary>Applies the effects when a projectile hits.</summary>
internal interface IHitReceiver
{
    void OnHitTarget(ProjectileBase shot, SoldierControllerBase target);
}
