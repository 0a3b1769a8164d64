namespace Hufu.Engine;

/// <summary>Copies a reusable part of a layout, and replaces parameters such as <c>$color</c> with their values.</summary>
internal static class LayoutParts
{
    public static LayoutLine Fill(LayoutLine part, LayoutLine use)
    {
        var parameters = new Dictionary<string, string>
        {
            ["name"] = use.Name,
            ["text"] = use.TextKey,
            ["sample"] = use.Sample,
        };
        foreach (var (key, value) in part.Values)
            parameters[key] = value;
        var size = part;

        // Apply the styles that the layout asks for. A style is a named set of parameter values. For example, the line "button BuyButton gold" asks
        // for the style "gold" of the part "button". This style sets the parameter "look" to "Gold".
        foreach (var style in part.Children)
        {
            if (!IsStyle(style) || !use.Has(style.Flags[0]))
                continue;
            if (style.Width.Length > 0)
                size = style;
            foreach (var (key, value) in style.Values)
                parameters[key] = value;
        }

        foreach (var flag in use.Flags)
        {
            if (parameters.ContainsKey(flag))
                parameters[flag] = "yes";
        }

        foreach (var (key, value) in use.Values)
        {
            if (key != "name")
                parameters[key] = value;
        }

        AddSides(parameters);
        var names = parameters.Keys.OrderByDescending(key => key.Length).ToArray();
        var filled = Copy(part, use, parameters, names, isRoot: true)!;
        (filled.Width, filled.Height) = (size.Width, size.Height);
        return filled;
    }

    /// <summary>Returns whether the part has a parameter or a style with this name.</summary>
    public static bool Takes(LayoutLine part, string word) =>
        part.Values.Exists(pair => pair.Key == word) || part.Children.Exists(child => IsStyle(child) && child.Flags[0] == word);

    private static bool IsStyle(LayoutLine line) => line.Kind == "style";

    /// <summary>
    /// Adds the width and the height of each size as separate parameters. For example, <c>cell=24x30</c> adds <c>cell.w=24</c> and <c>cell.h=30</c>.
    /// </summary>
    private static void AddSides(Dictionary<string, string> parameters)
    {
        foreach (var (key, value) in parameters.ToArray())
        {
            if (value.Length == 0 || !char.IsAsciiDigit(value[0]) || value.Split('x') is not [var width, var height])
                continue;
            parameters[key + ".w"] = width;
            parameters[key + ".h"] = height;
        }
    }

    private static LayoutLine? Copy(LayoutLine line, LayoutLine use, Dictionary<string, string> parameters, string[] names, bool isRoot = false)
    {
        if (line.Value("if") is { } condition && IsEmpty(condition) || line.Value("unless") is { } exception && !IsEmpty(exception))
            return null;
        var copy = new LayoutLine(line.File, line.Number, line.Kind)
        {
            Name = isRoot ? "" : Put(line.Name),
            Count = line.Count,
            Index = line.Index,
            OuterScopes = line.OuterScopes,
            X = Put(line.X),
            Y = Put(line.Y),
            Width = Put(line.Width),
            Height = Put(line.Height),
            TextKey = Put(line.TextKey),
            Sample = Put(line.Sample),
            UsedBy = use,
        };
        copy.Classes.AddRange(line.Classes);
        foreach (var flag in isRoot ? line.Flags.Skip(1) : line.Flags)
            copy.Flags.AddRange(Put(flag).Split(' ', StringSplitOptions.RemoveEmptyEntries));
        foreach (var (key, value) in line.Values)
        {
            if (!isRoot && key is not ("if" or "unless"))
                copy.Values.Add(new(key, Put(value)));
        }

        foreach (var child in line.Children)
        {
            if (child.Kind == "set" && isRoot)
                copy.Values.AddRange(child.Values.Select(pair => new KeyValuePair<string, string>(pair.Key, Put(pair.Value))));
            else if (!IsStyle(child) && Copy(child, use, parameters, names) is { } filled)
                copy.Children.Add(filled);
        }

        return copy;

        bool IsEmpty(string text) => Put(text) is "" or "no";

        string Put(string text)
        {
            if (!text.Contains('$'))
                return text;
            foreach (var name in names)
                text = text.Replace("$" + name, parameters[name]);
            return text;
        }
    }
}
