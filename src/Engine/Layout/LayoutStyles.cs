namespace Hufu.Engine;

/// <summary>
/// Applies styles. A style is a word in a layout that sets several values at once. The layout file "styles" defines all styles, one per line. For
/// example, the line <c>label h2 fontSize=34 font=title</c> defines the style "h2" for labels.
/// </summary>
internal static class LayoutStyles
{
    public static bool TryApply(string word, LayoutLine line, IReadOnlyList<Component> components)
    {
        if (LayoutFiles.Part("styles") is not { } styles)
            return false;
        foreach (var style in styles.Children)
        {
            if (style.Flags[0] != word || (style.Kind != line.Kind && style.Kind != "any"))
                continue;
            foreach (var (key, text) in style.Values)
            {
                if (!LayoutValues.TrySet(components, key, text, style))
                    throw style.Fault($"A {line.Kind} has no value '{key}'.");
            }

            return true;
        }

        return false;
    }
}
