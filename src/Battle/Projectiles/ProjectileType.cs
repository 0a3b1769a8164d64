namespace Hufu.Battle;

/// <summary>The shots of common soldiers. Heroes and skills name theirs in the tables.</summary>
public static class ProjectileType
{
    public const string PROJECTILE_ARROW_ARCHER = "ShootArrow";
    public const string PROJECTILE_BOLT = "ShootBolt";
    public const string PROJECTILE_ARROW_RAIN_ARROW = "ShootArrowRain";
}
