namespace Hufu.Battle;

/// <summary>Names of the effects and projectiles of a fight, with the number of copies to create before it begins.</summary>
public sealed class BattlePreloads
{
    /// <summary>Effects of skills and buffs.</summary>
    public Dictionary<string, int> SceneSfxs { get; } = [];

    /// <summary>Projectiles of skills and heroes.</summary>
    public Dictionary<string, int> Projectiles { get; } = [];

    /// <summary>Effects of normal hits, one for each fighter.</summary>
    public Dictionary<string, int> LegionHitEffects { get; } = [];

    /// <summary>Projectiles of normal attacks, one for each shooter.</summary>
    public Dictionary<string, int> LegionProjectiles { get; } = [];

    internal List<SummonOrder> Summons { get; } = [];

    internal void PreloadSceneSfx(string name) => Add(SceneSfxs, name, 1);

    internal void PreloadProjectile(string name) => Add(Projectiles, name, 1);

    internal void CollectLegionPreloads(LegionControllerBase legion)
    {
        Add(LegionHitEffects, legion.Kind.HitEffect, legion.Soldiers.Count);
        Add(LegionProjectiles, legion.Kind.Projectile, legion.Soldiers.Count);
    }

    private static void Add(Dictionary<string, int> counts, string name, int count)
    {
        if (name != "")
            counts[name] = counts.GetValueOrDefault(name) + count;
    }
}
