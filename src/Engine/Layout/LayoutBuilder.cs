using System.Numerics;
using System.Runtime.CompilerServices;

namespace Hufu.Engine;

/// <summary>Builds the nodes that a layout file describes.</summary>
public static class LayoutBuilder
{
    private static readonly Vector2 screenSize = new(Screen.Width, Screen.Height);

    /// <summary>The layout line from which each node was created. Only filled while <see cref="IsPreview"/> is true.</summary>
    private static readonly ConditionalWeakTable<Node, LayoutLine> origins = [];

    /// <summary>True while a page is built with sample content instead of real data.</summary>
    public static bool IsPreview { get; set; }

    /// <summary>Builds a layout below a node. Its components are only activated when all nodes exist.</summary>
    /// <param name="beforeWaking">Called when all nodes exist, but before their components are activated. Can set data that the components need
    /// during their activation.</param>
    public static Node Build(LayoutLine top, Node parent, Action<Node>? beforeWaking = null)
    {
        var scope = new LayoutScope();
        var node = BuildOne(top, new Surroundings(parent, parent.Scene, screenSize, scope, null), 0, wakes: false);
        scope.Finish();
        beforeWaking?.Invoke(node);
        node.Active = !top.Has("hidden");
        return node;
    }

    /// <summary>Builds the nodes of a scene that is being loaded.</summary>
    /// <param name="top">The first line of the scene's layout. It stands for the scene itself, so only the lines below it become nodes.</param>
    public static void Fill(Scene scene, LayoutLine top)
    {
        var scope = new LayoutScope();
        foreach (var line in top.Children)
            BuildAll(line, new Surroundings(null, scene, screenSize, scope, null));
        scope.Finish();
    }

    /// <summary>Returns the line of the layout file from which a node was created. Null if the layout wasn't built as a preview.</summary>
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
                BuildOne(line, around with { Scope = SampleScope(around.Scope, line) }, i, wakes: true);
        }

        return made;
    }

    /// <summary>
    /// Returns a scope (a list of node names) for an extra copy of a node. Previews show some nodes several times, for example the rows of a list.
    /// All copies contain nodes with the same names, so each copy needs its own list of names.
    /// </summary>
    private static LayoutScope SampleScope(LayoutScope around, LayoutLine line)
    {
        var scope = new LayoutScope(around);

        // The name of the copy must be stored in the new scope. But each '^' before the name moves the name one scope outwards. To make up for this,
        // add one inner scope for each '^', and build the copy in the innermost scope.
        for (var i = 0; i < line.OuterScopes; i++)
            scope = new LayoutScope(scope);
        return scope;
    }

    private static Node BuildOne(LayoutLine line, Surroundings around, int index, bool wakes)
    {
        var source = LayoutFiles.Part(line.Kind);
        var part = source == null ? null : LayoutParts.Fill(source, line);
        var node = new Node(line.Name.Length > 0 ? line.Name : line.Kind, around.Parent, around.Scene)
        {
            // The node keeps this position, even if the parent's size changes later.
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

        // Create the child nodes here, unless BuildPart has already created them. BuildPart does this if the node is a reusable part with its own
        // place for child nodes.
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

    /// <summary>Where a new node is created: its parent, its scene and the space around it.</summary>
    /// <param name="Room">Width and height of the area that the node can use.</param>
    /// <param name="Guests">Only set if the new node is inside a reusable part, such as a window. Creates the child nodes that a layout file lists
    /// below the part. If the new node is marked as the part's slot, these child nodes are placed in it.</param>
    private readonly record struct Surroundings(Node? Parent, Scene Scene, Vector2 Room, LayoutScope Scope, Guests? Guests);

    /// <summary>
    /// Creates the child nodes that a layout file lists below a node. Normally, they are placed directly in this node. But if the node is a reusable
    /// part, such as a window, it can have a slot: an inner node in which the child nodes are placed instead.
    /// </summary>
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
