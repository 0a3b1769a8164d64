namespace Hufu.Battle;

/// <summary>
/// Names of the projectiles that ordinary soldiers shoot. The projectiles of heroes and skills aren't listed here, because their names are in the
/// game's tables.
/// </summary>
public static class ProjectileType
{
    public const string PROJECTILE_ARROW_ARCHER = "ShootArrow";
    public const string PROJECTILE_BOLT = "ShootBolt";
    public const string PROJECTILE_ARROW_RAIN_ARROW = "ShootArrowRain";
}
