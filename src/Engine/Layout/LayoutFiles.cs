namespace Hufu.Engine;

/// <summary>Where layout files come from, each parsed once: reusable parts by the kind they define.</summary>
public static class LayoutFiles
{
    private static readonly Dictionary<string, LayoutLine?> parts = [];

    /// <summary>Reads the text of the part of that name, or answers null when there is none.</summary>
    public static Func<string, string?> PartSource
    {
        get;
        set
        {
            field = value;
            parts.Clear();
        }
    } = static _ => null;

    public static LayoutLine? Part(string kind)
    {
        if (parts.TryGetValue(kind, out var known))
            return known;
        var text = PartSource(kind);
        return parts[kind] = text == null ? null : LayoutParser.Parse($"parts/{kind}.ui", text);
    }
}
