namespace Hufu.Engine;

/// <summary>The effects that the content names; <c>content/effects/family.fx</c> tells how they are written.</summary>
public static class Effects
{
    private static readonly Dictionary<string, LayoutLine> known = [];

    public static IEnumerable<string> Names => known.Keys;

    /// <summary>Forgets all effects and reads those of the files.</summary>
    public static void Load(IEnumerable<(string File, string Text)> files)
    {
        known.Clear();
        foreach (var (file, text) in files)
        {
            foreach (var line in LayoutParser.Parse(file, text).Children)
            {
                if (!known.TryAdd(line.Kind, line))
                    throw line.Fault($"'{line.Kind}' already stands in {known[line.Kind].Place}.");
            }
        }
    }

    public static bool Has(string name) => known.ContainsKey(name);

    /// <summary>A new effect at the origin of its parent, playing; null when the content has none of that name.</summary>
    public static Effect? Make(string name, Node? parent = null)
    {
        if (!Has(name))
            return null;
        var node = new Node(name[(name.LastIndexOf('/') + 1)..], parent) { Active = false };
        var effect = node.Add(new Effect { Plays = name });
        effect.Prepare();
        node.Active = true;
        return effect;
    }

    internal static LayoutLine? Find(string name) => known.GetValueOrDefault(name);

    internal static void Build(Effect effect)
    {
        effect.IsBuilt = true;
        if (Find(effect.Plays) is { } line)
            effect.Length = new EffectBuilder(effect.Node).Build(line);
        else
            Log.Error($"There is no effect '{effect.Plays}' for '{effect.Node}'.");
    }
}
