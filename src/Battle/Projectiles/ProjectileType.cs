namespace Hufu.Battle;

/// <summary>Projectiles of soldiers. Those of heroes and skills are named in the tables.</summary>
public static class ProjectileType
{
    public const string PROJECTILE_ARROW_ARCHER = "ShootArrow";
    public const string PROJECTILE_BOLT = "ShootBolt";
    public const string PROJECTILE_ARROW_RAIN_ARROW = "ShootArrowRain";
}
