namespace Hufu.BattleView;

/// <summary>The effects of one battle by name, each with a pool of those that aren't playing.</summary>
internal sealed class SfxFactory(Dictionary<string, EffectTemplate> templates)
{
    private readonly Dictionary<string, Stack<SfxBase>> pools = templates.Keys.ToDictionary(static name => name, static _ => new Stack<SfxBase>());

    public EffectTemplate? Load(string name) => templates.GetValueOrDefault(name);

    public bool Validate(string name) => templates.ContainsKey(name);

    /// <summary>Fills a pool up to a count. False when there is no effect of that name.</summary>
    public bool Prepare(string name, int count)
    {
        if (!pools.TryGetValue(name, out var pool))
            return false;
        while (pool.Count < count)
            pool.Push(new SfxBase(templates[name]));
        return true;
    }

    /// <summary>The one that came back last; from an empty pool a new one only when that is allowed.</summary>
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
