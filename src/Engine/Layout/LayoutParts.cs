namespace Hufu.Engine;

/// <summary>
/// Fills a reusable part for one use. The first line of a part has its name and its parameters with their defaults; <c>$name</c> stands
/// for them below. <c>style</c> lines change parameters when the user gives that flag; lines with <c>if=</c> stay out when
/// their condition is empty or "no".
/// </summary>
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
        foreach (var style in part.Children)
        {
            if (!IsStyle(style) || !use.Has(style.Flags[0]))
                continue;
            foreach (var (key, value) in style.Values)
                parameters[key] = value;
        }

        foreach (var flag in use.Flags)
        {
            if (parameters.ContainsKey(flag))
                parameters[flag] = "yes";
        }

        foreach (var (key, value) in use.Values)
            parameters[key] = value;
        return Copy(part, parameters, isRoot: true)!;
    }

    /// <summary>True for words of the use that speak to the part itself: its parameters and styles.</summary>
    public static bool Takes(LayoutLine part, string word) =>
        part.Values.Exists(pair => pair.Key == word) || part.Children.Exists(child => IsStyle(child) && child.Flags[0] == word);

    private static bool IsStyle(LayoutLine line) => line.Kind == "style";

    private static LayoutLine? Copy(LayoutLine line, Dictionary<string, string> parameters, bool isRoot = false)
    {
        if (line.Value("if") is { } condition && Put(condition) is "" or "no")
            return null;
        var copy = new LayoutLine(line.File, line.Number, line.Kind)
        {
            Name = isRoot ? "" : Put(line.Name),
            Count = line.Count,
            Index = line.Index,
            IsOuterName = line.IsOuterName,
            X = Put(line.X),
            Y = Put(line.Y),
            Width = Put(line.Width),
            Height = Put(line.Height),
            TextKey = Put(line.TextKey),
            Sample = Put(line.Sample),
        };
        copy.Classes.AddRange(line.Classes);
        copy.Flags.AddRange(isRoot ? line.Flags.Skip(1) : line.Flags);
        foreach (var (key, value) in line.Values)
        {
            if (!isRoot && key != "if")
                copy.Values.Add(new(key, Put(value)));
        }

        foreach (var child in line.Children)
        {
            if (child.Kind == "set" && isRoot)
                copy.Values.AddRange(child.Values.Select(pair => new KeyValuePair<string, string>(pair.Key, Put(pair.Value))));
            else if (!IsStyle(child) && Copy(child, parameters) is { } filled)
                copy.Children.Add(filled);
        }

        return copy;

        string Put(string text)
        {
            if (!text.Contains('$'))
                return text;
            foreach (var (key, value) in parameters.OrderByDescending(pair => pair.Key.Length))
                text = text.Replace("$" + key, value);
            return text;
        }
    }
}
