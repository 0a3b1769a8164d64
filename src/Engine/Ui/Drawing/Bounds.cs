using System.Numerics;

namespace Hufu.Engine;

/// <summary>Calculates the area that widgets cover, in the coordinates of any node.</summary>
public static class Bounds
{
    /// <summary>Returns the rectangle around all enabled widgets of a node and its descendants.</summary>
    /// <param name="relativeTo">The rectangle is in the coordinates of this node.</param>
    public static Rect Below(Node node, Node relativeTo, bool includeInactive = false)
    {
        Rect? around = null;
        Include(node, relativeTo, includeInactive, ref around);
        return around ?? default;
    }

    public static Rect Of(Widget widget, Node relativeTo) => Of(widget.Area, widget.Node, relativeTo);

    /// <summary>Converts a rectangle from the coordinates of one node to those of another.</summary>
    public static Rect Of(Rect area, Node from, Node to)
    {
        Matrix4x4 placement;
        if (from.IsBelow(to))
            placement = from.PlacementIn(to);
        else if (Matrix4x4.Invert(to.World, out var inverse))
            placement = from.World * inverse;
        else
            return default;
        var a = Vector2.Transform(new Vector2(area.X, area.Y), placement);
        var b = Vector2.Transform(new Vector2(area.Right, area.Y), placement);
        var c = Vector2.Transform(new Vector2(area.Right, area.Top), placement);
        var d = Vector2.Transform(new Vector2(area.X, area.Top), placement);
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>
    /// Returns where a rectangle in a node's coordinates appears on the screen. This also works for nodes in the world that face the camera.
    /// </summary>
    public static Rect OnScreen(Rect area, Node node)
    {
        var camera = node.GetInParents<Panel>() is { IsInWorld: true } ? Camera.Main : null;
        var low = Seen(area.X, area.Y);
        var high = Seen(area.Right, area.Top);
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);

        Vector2 Seen(float x, float y)
        {
            var point = node.ToWorld(new Vector3(x, y, 0));
            return (camera?.ToInterface(point) ?? point).AsVector2();
        }
    }

    private static void Include(Node node, Node relativeTo, bool includeInactive, ref Rect? around)
    {
        if (!node.Active && !includeInactive)
            return;
        foreach (var component in node.Components)
        {
            if (component is not Widget { Enabled: true } widget || widget.Size == Vector2.Zero)
                continue;
            var area = Of(widget, relativeTo);
            around = around?.Union(area) ?? area;
        }

        foreach (var child in node.Children)
            Include(child, relativeTo, includeInactive, ref around);
    }
}
