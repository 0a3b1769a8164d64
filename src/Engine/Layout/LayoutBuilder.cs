using System.Numerics;
using System.Reflection;

namespace Hufu.Engine;

/// <summary>
/// Makes nodes from the lines of a layout: places them once, sets their values, and binds the names of each scope to the
/// fields of its classes. A class on a line, a part with a class and a template open a scope of their own.
/// </summary>
public static class LayoutBuilder
{
    /// <summary>The drawn area that a layout without a size fills.</summary>
    public static readonly Vector2 ScreenSize = new(1920, 1080);

    private static readonly Dictionary<string, string> primitives = new()
    {
        ["label"] = "Label",
        ["sprite"] = "Sprite",
        ["image"] = "Image",
        ["hit"] = "HitArea",
        ["clip"] = "Panel",
        ["grid"] = "Grid",
        ["stack"] = "Stack",
        ["scroll"] = "ScrollView",
    };

    /// <summary>Finds the text of a localisation key.</summary>
    public static Func<string, string> Translate { get; set; } = static key => key;

    /// <summary>Previews show sample texts and templates; the game does not.</summary>
    public static bool IsPreview { get; set; }

    /// <summary>Builds the layout below a node that is not active yet, or in a scene that is still loading.</summary>
    public static Node Build(LayoutLine top, Node? parent, Scene? scene = null)
    {
        var holder = parent ?? new Node("", null, scene ?? Scenes.Templates);
        var node = Build(top, holder, ScreenSize, new LayoutScope())[0];
        if (parent == null)
        {
            node.SetParent(null);
            holder.DestroyNow();
        }

        return node;
    }

    private static List<Node> Build(LayoutLine line, Node parent, Vector2 parentSize, LayoutScope scope)
    {
        if (line.Kind is "row" or "col" or "cells")
            return LayoutRows.Build(line, (child, place) => Build(Placed(child, place), parent, parentSize, scope), parentSize);

        var made = new List<Node>();
        var step = line.Value("step") is { } text ? LayoutValues.Pair(text, line) : Vector2.Zero;
        for (var i = 0; i < Math.Max(1, line.Count); i++)
        {
            var node = BuildOne(line, parent, parentSize, scope, line.Count > 0 ? i : Math.Max(0, line.Index));
            node.LocalPosition += new Vector3(step * i, 0);
            made.Add(node);
        }

        return made;
    }

    private static Node BuildOne(LayoutLine line, Node parent, Vector2 parentSize, LayoutScope scope, int index)
    {
        var part = LayoutFiles.Part(line.Kind);
        var root = part == null ? null : LayoutParts.Fill(part, line);
        var size = new Vector2(
            LayoutMeasure.Size(line.Width, root?.Width, parentSize.X, line),
            LayoutMeasure.Size(line.Height, root?.Height, parentSize.Y, line));
        if (line.Has("full") || (size == Vector2.Zero && root?.Has("full") == true))
            size = parentSize;

        var node = new Node(line.Name, parent)
        {
            LocalPosition = new Vector3(LayoutMeasure.Place(line.X, parentSize.X, line), LayoutMeasure.Place(line.Y, parentSize.Y, line), 0),
        };
        node.Active = false;
        if (line.Name.Length > 0)
            scope.Add(line.Name, node, line, index);

        var partClasses = root == null ? AddPrimitive(line, node) : AddClasses(root, node);
        var ownClasses = AddClasses(line, node);
        node.GetWidget()?.SetSize(size);
        if (root != null)
            SetValues(root, node, strict: true);
        SetValues(line, node, strict: root == null);

        var ownScope = ownClasses.Count > 0 || line.Has("template") || line.Has("scope") ? new LayoutScope() : scope;
        var slot = node;
        if (root != null)
        {
            var partScope = partClasses.Count > 0 ? new LayoutScope() : ownScope;
            slot = BuildPart(root, node, size, partScope, out var slotSize) ?? node;
            size = slotSize;
            foreach (var owner in partClasses)
                FieldBinder.Bind(owner, partScope, root);
        }

        foreach (var child in line.Children)
            Build(child, slot, size, ownScope);
        foreach (var owner in ownClasses)
            FieldBinder.Bind(owner, ownScope, line);

        BindClicks(line, node, ownClasses);
        node.Active = !line.Has("hidden") && root?.Has("hidden") != true && (!line.Has("template") || IsPreview);
        return node;
    }
}
