namespace Hufu.Battle;

/// <summary>Names of the effects and projectiles of a fight, with the number of copies to create before it begins.</summary>
public sealed class BattlePreloads
{
    /// <summary>Names of the effects of skills and buffs, each with the number of copies to create.</summary>
    public Dictionary<string, int> SceneSfxs { get; } = [];

    /// <summary>Names of the projectiles of skills and heroes, with the number of copies to create before the fight.</summary>
    public Dictionary<string, int> Projectiles { get; } = [];

    /// <summary>
    /// The effects that are shown when a normal attack hits. The key is the name of the effect. The value is the number of soldiers whose attacks use
    /// the effect. This number determines how many copies of the effect are created before the fight.
    /// </summary>
    public Dictionary<string, int> LegionHitEffects { get; } = [];

    /// <summary>Number of projectiles to create in advance for normal attacks, by the projectile's name.</summary>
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
