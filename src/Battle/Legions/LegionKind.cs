using static Hufu.Tables.SoldierType;

namespace Hufu.Battle;

/// <summary>Values shared by all legions with the same soldier type.</summary>
/// <param name="Length">Number of fighters side by side in the widest row.</param>
/// <param name="Interval">Distance between fighters at rest.</param>
/// <param name="Sound">Prefix of the names of the legion's sounds.</param>
internal sealed record LegionKind(SoldierType Type, FormationShape Shape, int Length, float Interval, string Sound)
{
    public const string LightHit = "SfxMeleeLight";

    private const string HeavyHit = "SfxMeleeHeavy";

    private static readonly LegionKind[] bySoldierType =
    [
        new(SOLDIER_ARCHER, FormationShape.Block, 8, 5, "archer") { Projectile = ProjectileType.PROJECTILE_ARROW_ARCHER },
        new(SOLDIER_CAVALRY, FormationShape.Wedge, 6, 10, "cavalry") { IsHeavy = true, Roar = "horse_roar" },
        new(SOLDIER_CROSSBOWMAN, FormationShape.Block, 8, 5, "crossbowman") { Projectile = ProjectileType.PROJECTILE_BOLT },
        new(SOLDIER_ELEPHANT, FormationShape.Square, 3, 14, "elephant") { IsHeavy = true, Roar = "elephant_roar" },
        new(SOLDIER_INFANTRY, FormationShape.Square, 6, 7, "infantry"),
        new(SOLDIER_SWORD_SHIELD, FormationShape.Square, 6, 7, "swordshield"),
    ];

    /// <summary>The projectile of the soldiers. Empty if they fight at close range.</summary>
    public string Projectile { get; private init; } = "";

    public bool IsRanged => Projectile != "";

    /// <summary>
    /// Whether the soldiers ride horses or elephants. When they kill a soldier on foot, the dead soldier is thrown through the air.
    /// </summary>
    public bool IsHeavy { get; private init; }

    public string HitEffect => IsHeavy ? HeavyHit : LightHit;

    public string Roar { get; private init; } = "";

    /// <summary>Two footstep sounds. The first is played before the legion's first attack, the second afterwards.</summary>
    public string[] Footsteps { get; } = [$"{Sound}_footstep_1", $"{Sound}_footstep_2"];

    /// <summary>Number of slots in the formation, including the hero's.</summary>
    public int MaxNumber => Shape.CountSlots(Length);

    public float Width => Interval * (Length - 1);

    /// <summary>Returns the kind of a soldier type. Unknown types count as archers.</summary>
    public static LegionKind Of(SoldierType type) => type == SOLDIER_ARROW_RAIN_ARCHER
        ? Of(SOLDIER_ARCHER) with { Projectile = ProjectileType.PROJECTILE_ARROW_RAIN_ARROW }
        : bySoldierType.ElementAtOrDefault((int)type) ?? Of(SOLDIER_ARCHER);
}
