namespace Hufu.Engine;

/// <summary>The reusable parts of layouts by the kind they define, each parsed once.</summary>
public static class LayoutFiles
{
    private static readonly Dictionary<string, LayoutLine?> parts = [];

    public static LayoutLine? Part(string kind)
    {
        if (parts.TryGetValue(kind, out var known))
            return known;
        var text = IContent.Current.FindPart(kind);
        return parts[kind] = text == null ? null : LayoutParser.Parse($"parts/{kind}.ui", text);
    }

    internal static void Forget() => parts.Clear();
}
