namespace Hufu.Engine;

/// <summary>
/// Styles are words that set several values at once. They are defined in the part file "styles", with one line per kind and word, such as <c>label h2
/// fontSize=34 font=title</c>.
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
