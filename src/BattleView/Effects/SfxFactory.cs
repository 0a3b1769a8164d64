namespace Hufu.BattleView;

/// <summary>Creates the effects of a battle by their names. Effects that have ended are reused.</summary>
internal sealed class SfxFactory(Dictionary<string, EffectTemplate> templates)
{
    private readonly Dictionary<string, Stack<SfxBase>> pools = templates.Keys.ToDictionary(static name => name, static _ => new Stack<SfxBase>());

    public EffectTemplate? Load(string name) => templates.GetValueOrDefault(name);

    public bool Validate(string name) => templates.ContainsKey(name);

    /// <summary>
    /// Creates copies of an effect until the given number of them is ready for use. Returns false if there is no effect with this name.
    /// </summary>
    public bool Prepare(string name, int count)
    {
        if (!pools.TryGetValue(name, out var pool))
            return false;
        while (pool.Count < count)
            pool.Push(new SfxBase(templates[name]));
        return true;
    }

    /// <summary>Returns an unused copy of an effect, or null if there is none.</summary>
    /// <param name="isNew">Whether to create a new copy instead of returning null.</param>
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
