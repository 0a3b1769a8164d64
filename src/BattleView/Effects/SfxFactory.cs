namespace Hufu.BattleView;

/// <summary>The effects of a battle by name, each with a pool of those that aren't playing.</summary>
internal sealed class SfxFactory(Dictionary<string, EffectTemplate> templates)
{
    private readonly Dictionary<string, Stack<SfxBase>> pools = templates.Keys.ToDictionary(static name => name, static _ => new Stack<SfxBase>());

    public EffectTemplate? Load(string name) => templates.GetValueOrDefault(name);

    public bool Validate(string name) => templates.ContainsKey(name);

    /// <summary>Fills the pool of an effect up to the given number. Returns false if there is no effect with this name.</summary>
    public bool Prepare(string name, int count)
    {
        if (!pools.TryGetValue(name, out var pool))
            return false;
        while (pool.Count < count)
            pool.Push(new SfxBase(templates[name]));
        return true;
    }

    /// <summary>
    /// Takes an effect from its pool. If the pool is empty, creates a new one if <paramref name="isNew"/> is true; otherwise returns null.
    /// </summary>
    public SfxBase? CreateSfx(string name, bool isNew)
    {
        if (!pools.TryGetValue(name, out var pool) || pool.Count == 0 && !isNew)
            return null;
        var effect = pool.TryPop(out var ready) ? ready : new SfxBase(templates[name]);
        effect.Reset();
        return effect;
    }

    public void RecycleSfx(SfxBase effect) => pools[effect.Template.Name].Push(effect);
}
