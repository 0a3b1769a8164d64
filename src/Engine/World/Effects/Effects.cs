namespace Hufu.Engine;

/// <summary>All effects that are defined in the content. Their file format is described in <c>content/effects/family.fx</c>.</summary>
public static class Effects
{
    private static readonly Dictionary<string, LayoutLine> known = [];

    public static IEnumerable<string> Names => known.Keys;

    /// <summary>Replaces all effects with those from the given files.</summary>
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

    /// <summary>Creates an effect at its parent's position and starts it. Returns null if there is no effect with this name.</summary>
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
