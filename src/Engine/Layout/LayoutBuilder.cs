using System.Numerics;
using System.Runtime.CompilerServices;

namespace Hufu.Engine;

/// <summary>
/// Makes nodes from the lines of a layout: places them once, sets their values, and binds the names of each scope to the
/// fields of its classes. A class of the game on a line, a part with a class and a template open a scope of their own.
/// </summary>
public static class LayoutBuilder
{
    private static readonly Vector2 screenSize = new(Screen.Width, Screen.Height);

    /// <summary>Where the nodes of previews were written.</summary>
    private static readonly ConditionalWeakTable<Node, LayoutLine> origins = [];

    /// <summary>Previews show sample texts and templates, and take a text without a key for a fault.</summary>
    public static bool IsPreview { get; set; }

    /// <summary>Builds the layout below a node. Nothing in it wakes before all of it is there.</summary>
    /// <param name="beforeWaking">Sets what its components need to know when they wake.</param>
    public static Node Build(LayoutLine top, Node parent, Action<Node>? beforeWaking = null)
    {
        var scope = new LayoutScope();
        var node = BuildOne(top, new Surroundings(parent, parent.Scene, screenSize, scope, null), 0, wakes: false);
        scope.Finish();
        beforeWaking?.Invoke(node);
        node.Active = !top.Has("hidden");
        return node;
    }

    /// <summary>Fills a scene that is being loaded with what stands below the first line.</summary>
    public static void Fill(Scene scene, LayoutLine top)
    {
        var scope = new LayoutScope();
        foreach (var line in top.Children)
            BuildAll(line, new Surroundings(null, scene, screenSize, scope, null));
        scope.Finish();
    }

    /// <summary>The line that made a node of a preview.</summary>
    public static LayoutLine? OriginOf(Node node) => origins.TryGetValue(node, out var line) ? line : null;

    private static List<Node> BuildAll(LayoutLine line, Surroundings around)
    {
        if (line.Kind == "ref")
        {
            around.Scope.Lend(line.Name);
            return [];
        }

        if (LayoutRows.IsRow(line.Kind))
            return LayoutRows.Build(line, around.Room, child => BuildAll(child, around));

        var made = new List<Node>();
        var step = line.Value("step") is { } text ? LayoutValues.Pair(text, line) : Vector2.Zero;
        for (var i = 0; i < Math.Max(1, line.Count); i++)
        {
            var node = BuildOne(line, around, line.Count > 0 ? i : line.Index, wakes: true);
            node.LocalPosition += new Vector3(step * i, 0);
            made.Add(node);
        }

        if (IsPreview && line.Value("samples") is { } samples)
        {
            for (var i = 1; i < LayoutValues.Number(samples, line); i++)
                BuildOne(line, around with { Scope = OwnScope(around.Scope, line.OuterScopes) }, i, wakes: true);
        }

        return made;
    }

    /// <summary>A scope in which a name stays, even if it belongs so many scopes further out: a sample is nobody's.</summary>
    private static LayoutScope OwnScope(LayoutScope around, int outward)
    {
        var scope = new LayoutScope(around);
        for (var i = 0; i < outward; i++)
            scope = new LayoutScope(scope);
        return scope;
    }

    private static Node BuildOne(LayoutLine line, Surroundings around, int index, bool wakes)
    {
        var source = LayoutFiles.Part(line.Kind);
        var part = source == null ? null : LayoutParts.Fill(source, line);
        var node = new Node(line.Name.Length > 0 ? line.Name : line.Kind, around.Parent, around.Scene)
        {
            LocalPosition = new Vector3(LayoutMeasure.Place(line, around.Room), 0),
            Active = false,
        };
        if (IsPreview)
            origins.Add(node, line);
        if (line.Name.Length > 0 && part?.Has("nameless") != true)
            around.Scope.Add(node, line, index);

        var size = LayoutMeasure.Size(line, part, around.Room);
        var ownClasses = NodeSetup.AddClasses(line, node);
        var partClasses = part == null ? [] : NodeSetup.AddClasses(part, node);
        if (part == null)
            NodeSetup.AddPrimitive(line, node);
        NodeSetup.SetSize(node, size, line);
        if (part != null)
            NodeSetup.SetValues(part, node, static _ => false);
        NodeSetup.SetValues(line, node, word => source != null && LayoutParts.Takes(source, word));
        if (part == null)
            NodeSetup.SetContent(line, node);
        if (line.Value("click") is { } method)
            around.Scope.AddClick(node, method, line);

        var isClosed = line.Has("template") || line.Has("scope") || ownClasses.Exists(static owner => owner.GetType().Assembly != typeof(Component).Assembly);
        var scope = isClosed || ownClasses.Count > 0 ? new LayoutScope(around.Scope, isOpen: !isClosed) : around.Scope;
        var inside = around with { Parent = node, Room = size == Vector2.Zero ? around.Room : size, Scope = scope };
        var guests = new Guests(line.Children, inside);
        if (part != null)
            BuildPart(part, partClasses, inside, guests);
        if (!guests.AreSeated)
            guests.Seat(node, inside.Room);
        if (line.Has("slot"))
            around.Guests?.Seat(node, inside.Room);
        if (ownClasses.Count > 0)
            scope.Bind(ownClasses, line);

        node.Get<Grid>()?.Reposition();
        node.Active = wakes && !line.Has("hidden") && part?.Has("hidden") != true && (IsPreview || !line.Has("template"));
        return node;
    }

    private static void BuildPart(LayoutLine part, List<Component> classes, Surroundings inside, Guests guests)
    {
        var scope = classes.Count > 0 || part.Has("scope") ? new LayoutScope(inside.Scope) : inside.Scope;
        foreach (var child in part.Children)
            BuildAll(child, inside with { Scope = scope, Guests = guests });
        scope.Bind(classes, part);
    }

    /// <summary>Where a line is built.</summary>
    private readonly record struct Surroundings(Node? Parent, Scene Scene, Vector2 Room, LayoutScope Scope, Guests? Guests);

    /// <summary>The lines that the user of a part writes below it. They go to the part's slot, but keep the names of their own file.</summary>
    private sealed class Guests(List<LayoutLine> lines, Surroundings home)
    {
        public bool AreSeated { get; private set; }

        public void Seat(Node parent, Vector2 room)
        {
            AreSeated = true;
            foreach (var line in lines)
                BuildAll(line, home with { Parent = parent, Room = room });
        }
    }
}
