using System.Numerics;

namespace Hufu.Engine;

/// <summary>Sets up new nodes as described in a layout file: adds their components, and sets their size, values and text.</summary>
internal static class NodeSetup
{
    /// <summary>
    /// The built-in kinds of nodes in layout files, each with the component that it creates (none for <c>node</c>). Any other kind is the name of a
    /// reusable part.
    /// </summary>
    private static readonly Dictionary<string, Type?> primitives = new()
    {
        ["node"] = null,
        ["widget"] = typeof(Widget),
        ["label"] = typeof(Label),
        ["sprite"] = typeof(Sprite),
        ["image"] = typeof(Image),
        ["effect"] = typeof(Effect),
        ["hit"] = typeof(HitArea),
        ["clip"] = typeof(Panel),
        ["scroll"] = typeof(ScrollView),
        ["grid"] = typeof(Grid),
        ["stack"] = typeof(Stack),
    };

    /// <summary>Keys that the builder handles itself instead of setting them on a component.</summary>
    private static readonly HashSet<string> ownKeys = ["step", "name", "layer", "scale", "angle", "click", "samples"];

    private static readonly HashSet<string> ownFlags = ["full", "hidden", "template", "scope", "slot", "center", "nameless"];

    public static List<Component> AddClasses(LayoutLine line, Node node)
    {
        var added = new List<Component>();
        foreach (var name in line.Classes)
        {
            var type = ComponentTypes.Find(name) ?? throw line.Fault($"There is no component class '{name}'.");
            added.Add(node.Add((Component)Activator.CreateInstance(type)!));
        }

        return added;
    }

    public static void AddPrimitive(LayoutLine line, Node node)
    {
        if (!primitives.TryGetValue(line.Kind, out var type))
            throw line.Fault($"There is no kind '{line.Kind}'.");
        if (type != null && node.Components.All(component => !type.IsInstanceOfType(component)))
            node.Add((Component)Activator.CreateInstance(type)!);
    }

    public static void SetSize(Node node, Vector2 size, LayoutLine line)
    {
        if (size == Vector2.Zero)
            return;
        if (line.Kind is "clip" or "scroll")
            node.GetOrAdd<Panel>().ClipSize = size;
        else if (node.Get<Widget>() is { } widget)
            widget.Size = size;
        else if (node.Get<HitArea>() is { } area)
            area.Size = size;
        else
            node.Add<Widget>().Size = size;
    }

    /// <summary>
    /// Sets the properties of a node as described in a line of the layout file. The line contains values, such as <c>scale=2</c>, and flags, which
    /// are single words. Most flags are the name of a style, or of a property to set to true. If a style and a value set the same property, the value
    /// counts.
    /// </summary>
    /// <param name="isTaken">Receives the name of a value or flag. Returns true if it must be skipped, because it is a setting of a reusable part and
    /// has already been applied.</param>
    public static void SetValues(LayoutLine line, Node node, Func<string, bool> isTaken)
    {
        SetFlags(line, node, isTaken);
        foreach (var (key, text) in line.Values)
        {
            if (key == "name")
                node.Name = text;
            else if (key == "layer" && !LayoutValues.TrySet(node.Components, key, text, line))
                node.Layer = (int)LayoutValues.Number(text, line);
            else if (key == "scale")
                node.LocalScale = new Vector3(LayoutValues.Number(text, line));
            else if (key == "angle")
                node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, LayoutValues.Number(text, line) * MathF.PI / 180);
            else if (!ownKeys.Contains(key) && !isTaken(key) && !LayoutValues.TrySet(node.Components, key, text, line))
                (node.Get<INamedNodes>() ?? throw line.Fault($"Nothing on this node has a value '{key}'.")).SetValue(key, text);
        }
    }

    private static void SetFlags(LayoutLine line, Node node, Func<string, bool> isTaken)
    {
        foreach (var flag in line.Flags)
        {
            if (!ownFlags.Contains(flag) && !isTaken(flag) && !LayoutStyles.TryApply(flag, line, node.Components)
                && !LayoutValues.TrySet(node.Components, flag, "yes", line))
            {
                throw line.Fault($"'{flag}' means nothing here.");
            }
        }
    }

    /// <summary>Sets the text of a label. In previews, also sets the sample texts and sample pictures from the layout.</summary>
    public static void SetContent(LayoutLine line, Node node)
    {
        if (LayoutBuilder.IsPreview && line.Sample.Length > 0 && node.Get<Image>() is { } image)
            image.Texture = IContent.Current.FindPicture(line.Sample) ?? throw line.Fault($"There is no picture '{line.Sample}'.");
        if (node.Get<Label>() is not { } label)
            return;
        if (line.TextKey.Length > 0)
            label.Text = LayoutValues.Translated(line.TextKey, line);
        else if (LayoutBuilder.IsPreview && line.Sample.Length > 0)
            label.Text = line.Sample;
    }
}
