using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Makes nodes from the lines of a layout: places them once, sets their values, and binds the names of each scope to the
/// fields of its classes. A class on a line, a part with a class and a template open a scope of their own.
/// </summary>
public static class LayoutBuilder
{
    private static readonly Vector2 screenSize = new(Screen.Width, Screen.Height);

    /// <summary>Kinds that are one component of the engine; <c>node</c> is none, all others are parts.</summary>
    private static readonly Dictionary<string, Type?> primitives = new()
    {
        ["node"] = null,
        ["widget"] = typeof(Widget),
        ["label"] = typeof(Label),
        ["sprite"] = typeof(Sprite),
        ["image"] = typeof(Image),
        ["hit"] = typeof(HitArea),
        ["clip"] = typeof(Panel),
        ["grid"] = typeof(Grid),
        ["stack"] = typeof(Stack),
    };

    /// <summary>Words that speak to the builder itself.</summary>
    private static readonly HashSet<string> ownKeys = ["step", "name", "layer", "scale", "angle", "click", "if"];

    private static readonly HashSet<string> ownFlags = ["full", "hidden", "template", "scope", "slot", "center"];

    /// <summary>Finds the text of a localisation key; null when there is none.</summary>
    public static Func<string, string?> Translate { get; set; } = static key => key;

    /// <summary>Previews show sample texts and templates, and take a text without a key for a fault.</summary>
    public static bool IsPreview { get; set; }

    /// <summary>Builds the layout below a node. Nothing in it wakes before all of it is there.</summary>
    public static Node Build(LayoutLine top, Node parent)
    {
        var node = BuildOne(top, parent, parent.Scene, screenSize, new LayoutScope(), 0, wakes: false);
        node.Active = !top.Has("hidden");
        return node;
    }

    /// <summary>Fills a scene that is being loaded with what stands below the first line.</summary>
    public static void Fill(Scene scene, LayoutLine top)
    {
        var scope = new LayoutScope();
        foreach (var line in top.Children)
            BuildAll(line, null, scene, screenSize, scope);
    }

    private static List<Node> BuildAll(LayoutLine line, Node? parent, Scene scene, Vector2 room, LayoutScope scope)
    {
        if (LayoutRows.IsRow(line.Kind))
            return LayoutRows.Build(line, room, child => BuildAll(child, parent, scene, room, scope));

        var made = new List<Node>();
        var step = line.Value("step") is { } text ? LayoutValues.Pair(text, line) : Vector2.Zero;
        for (var i = 0; i < Math.Max(1, line.Count); i++)
        {
            var node = BuildOne(line, parent, scene, room, scope, line.Count > 0 ? i : line.Index, wakes: true);
            node.LocalPosition += new Vector3(step * i, 0);
            made.Add(node);
        }

        return made;
    }

    private static Node BuildOne(LayoutLine line, Node? parent, Scene scene, Vector2 room, LayoutScope scope, int index, bool wakes)
    {
        var source = LayoutFiles.Part(line.Kind);
        var part = source == null ? null : LayoutParts.Fill(source, line);
        if (part == null && !primitives.ContainsKey(line.Kind))
            throw line.Fault($"There is no kind '{line.Kind}'.");

        var node = new Node(line.Name.Length > 0 ? line.Name : line.Kind, parent, scene) { LocalPosition = new Vector3(LayoutMeasure.Place(line, room), 0) };
        node.Active = false;
        if (line.Name.Length > 0)
            scope.Add(line.Name, node, line, index);

        var size = LayoutMeasure.Size(line, part, room);
        var ownClasses = AddClasses(line, node);
        var partClasses = part == null ? AddPrimitive(line, node) : AddClasses(part, node);
        SetSize(node, size, line);
        if (part != null)
            SetValues(part, node, _ => false);
        SetValues(line, node, key => source != null && LayoutParts.Takes(source, key));
        if (part == null)
            SetText(line, node);

        var ownScope = ownClasses.Count > 0 || line.Has("template") || line.Has("scope") ? new LayoutScope() : scope;
        if (line.Value("click") is { } method)
            scope.AddClick(node, method, line);

        var (slot, slotRoom) = (node, size == Vector2.Zero ? room : size);
        if (part != null)
        {
            var partScope = partClasses.Count > 0 ? new LayoutScope() : ownScope;
            foreach (var child in part.Children)
            {
                var made = BuildAll(child, node, scene, slotRoom, partScope);
                if (child.Has("slot"))
                    slot = made[0];
            }

            partScope.Bind(partClasses, part);
        }

        foreach (var child in line.Children)
            BuildAll(child, slot, scene, slotRoom, ownScope);
        if (ownClasses.Count > 0)
            ownScope.Bind(ownClasses, line);

        node.Active = wakes && !line.Has("hidden") && part?.Has("hidden") != true && (IsPreview || !line.Has("template"));
        return node;
    }

    private static List<Component> AddClasses(LayoutLine line, Node node)
    {
        var added = new List<Component>();
        foreach (var name in line.Classes)
        {
            var type = ComponentTypes.Find(name) ?? throw line.Fault($"There is no component class '{name}'.");
            added.Add(node.Add((Component)Activator.CreateInstance(type)!));
        }

        return added;
    }

    private static List<Component> AddPrimitive(LayoutLine line, Node node)
    {
        if (primitives[line.Kind] is { } type && node.Components.All(component => !type.IsInstanceOfType(component)))
            node.Add((Component)Activator.CreateInstance(type)!);
        return [];
    }

    private static void SetSize(Node node, Vector2 size, LayoutLine line)
    {
        if (size == Vector2.Zero)
            return;
        if (node.Get<Panel>() is { } panel && line.Kind == "clip" && !line.Has("full"))
            panel.ClipSize = size;
        else if (node.Get<Widget>() is { } widget)
            widget.Size = size;
        else if (node.Get<HitArea>() is { } area)
            area.Size = size;
        else
            node.Add<Widget>().Size = size;
    }

    private static void SetValues(LayoutLine line, Node node, Func<string, bool> isTaken)
    {
        foreach (var (key, text) in line.Values)
        {
            if (key == "name")
                node.Name = text;
            else if (key == "layer")
                node.Layer = (int)LayoutValues.Number(text, line);
            else if (key == "scale")
                node.LocalScale = new Vector3(LayoutValues.Number(text, line));
            else if (key == "angle")
                node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, LayoutValues.Number(text, line) * MathF.PI / 180);
            else if (!ownKeys.Contains(key) && !isTaken(key) && !LayoutValues.TrySet(node.Components, key, text, line))
                throw line.Fault($"Nothing on this node has a value '{key}'.");
        }

        foreach (var flag in line.Flags)
        {
            if (!ownFlags.Contains(flag) && !isTaken(flag) && !LayoutStyles.TryApply(flag, line, node.Components)
                && !LayoutValues.TrySet(node.Components, flag, "yes", line))
                throw line.Fault($"'{flag}' means nothing here.");
        }
    }

    private static void SetText(LayoutLine line, Node node)
    {
        if (node.Get<Label>() is not { } label)
            return;
        if (line.TextKey.Length > 0)
            label.Text = Translate(line.TextKey) ?? (IsPreview ? throw line.Fault($"'{line.TextKey}' has no text.") : line.TextKey);
        else if (IsPreview && line.Sample.Length > 0)
            label.Text = line.Sample;
        label.SetByCode = false;
    }
}
