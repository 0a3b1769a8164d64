namespace Hufu.Battle;

/// <summary>Decides what the hit of a shot does.</summary>
internal interface IHitReceiver
{
    void OnHitTarget(ProjectileBase shot, SoldierControllerBase target);
}
