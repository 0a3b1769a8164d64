using static Hufu.Tables.SoldierType;

namespace Hufu.Battle;

/// <summary>What is fixed for the legions of one kind of soldier.</summary>
/// <param name="Length">Men side by side in the widest row.</param>
/// <param name="Interval">Their distance at rest.</param>
/// <param name="Sound">What the names of the kind's sounds begin with.</param>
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

    /// <summary>What its men shoot; empty for those who fight hand to hand.</summary>
    public string Projectile { get; private init; } = "";

    public bool IsRanged => Projectile != "";

    /// <summary>Riders of horses and elephants: their blows throw men, and they aren't thrown themselves.</summary>
    public bool IsHeavy { get; private init; }

    public string HitEffect => IsHeavy ? HeavyHit : LightHit;

    public string Roar { get; private init; } = "";

    /// <summary>Before the legion has met an enemy, and after.</summary>
    public string[] Footsteps { get; } = [$"{Sound}_footstep_1", $"{Sound}_footstep_2"];

    /// <summary>Places in the formation, the hero's included.</summary>
    public int MaxNumber => Shape.CountSlots(Length);

    public float Width => Interval * (Length - 1);

    /// <summary>Those who shoot rain arrows count as archers in everything else. So does a kind that nobody knows, as on all pages.</summary>
    public static LegionKind Of(SoldierType type) => type == SOLDIER_ARROW_RAIN_ARCHER
        ? Of(SOLDIER_ARCHER) with { Projectile = ProjectileType.PROJECTILE_ARROW_RAIN_ARROW }
        : bySoldierType.ElementAtOrDefault((int)type) ?? Of(SOLDIER_ARCHER);
}
