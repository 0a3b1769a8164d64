namespace Hufu.Engine;

/// <summary>Caches the reusable layout parts by name. Each part is parsed once.</summary>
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
