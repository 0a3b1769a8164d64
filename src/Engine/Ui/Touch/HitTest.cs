using System.Numerics;

namespace Hufu.Engine;

/// <summary>Finds the touchable node at a position on the screen.</summary>
public static class HitTest
{
    /// <summary>Widgets with an alpha below this value count as invisible and can't be touched.</summary>
    private const float Faintest = 0.05f;

    /// <summary>Returns the topmost touchable node at a position in interface units, or null.</summary>
    public static Node? At(Vector2 position) => AreaAt(position)?.Node;

    /// <summary>
    /// Returns the topmost touchable node at a position, or null. Nodes with a <typeparamref name="TCover"/> component are ignored.
    /// </summary>
    public static Node? Below<TCover>(Vector2 position)
        where TCover : Component => AreaAt(position, static area => area.Node.Get<TCover>() != null)?.Node;

    /// <summary>Whether a node is almost transparent, because of its own alpha or that of a node above it in the tree.</summary>
    public static bool IsInvisible(Node node) => Widget.AlphaOf(node) < Faintest;

    /// <summary>Whether a higher panel takes the touches at the centre of the node.</summary>
    internal static bool IsCovered(Node node)
    {
        var center = node.Get<HitArea>()?.Area.Center ?? Vector2.Zero;
        var place = node.ToWorld(new Vector3(center, 0));
        return At(new Vector2(place.X, place.Y)) is { } top && Compare(top.GetInParents<Panel>(), node.GetInParents<Panel>()) > 0;
    }

    /// <summary>
    /// Returns whether the node is the topmost one at this position. Ignores other nodes that have appeared since <paramref name="moment"/>, because
    /// the player may not have noticed them yet.
    /// </summary>
    /// <param name="moment">A time in real seconds since the process started.</param>
    internal static bool WasTopmost(Node node, Vector2 position, double moment) =>
        AreaAt(position, area => area.Node != node && area.ShownAt >= moment)?.Node == node;

    /// <summary>Converts a position on the screen to the node's coordinates. Returns null if the position doesn't hit the node's plane.</summary>
    public static Vector2? PointIn(Node node, Vector2 position)
    {
        var isInWorld = node.GetInParents<Panel>() is { IsInWorld: true };
        return PointIn(node, position, isInWorld, isInWorld ? Camera.Main?.RayAt(position) : null);
    }

    private static HitArea? AreaAt(Vector2 position, Func<HitArea, bool>? isCover = null)
    {
        if (!Screen.Shows(position))
            return null;
        HitArea? best = null;
        var worldRay = Camera.Main?.RayAt(position);
        var areas = HitArea.Running;
        for (var i = 0; i < areas.Count; i++)
        {
            if (isCover?.Invoke(areas[i]) != true && IsHit(areas[i], position, worldRay) && (best == null || IsAbove(areas[i], best)))
                best = areas[i];
        }

        return best;
    }

    private static bool IsHit(HitArea area, Vector2 position, Ray? worldRay)
    {
        var panel = area.Node.GetInParents<Panel>();
        if (panel is { IsRunning: false } or { IsVeiled: true })
            return false;
        var isInWorld = panel is { IsInWorld: true };
        if (isInWorld && Camera.Main?.Sees(panel!.Node.Layer) != true)
            return false;
        if (PointIn(area.Node, position, isInWorld, worldRay) is not { } point || !area.Area.Contains(point))
            return false;
        if (panel != null && (PointIn(panel.Node, position, isInWorld, worldRay) is not { } inPanel || !panel.Contains(inPanel)))
            return false;
        return !IsInvisible(area.Node);
    }

    private static Vector2? PointIn(Node node, Vector2 position, bool isInWorld, Ray? worldRay)
    {
        if (isInWorld && worldRay == null || !Matrix4x4.Invert(node.World, out var inverse))
            return null;
        var ray = isInWorld ? worldRay!.Value : new Ray(new Vector3(position, 0), Vector3.UnitZ);
        var origin = Vector3.Transform(ray.Origin, inverse);
        var direction = Vector3.TransformNormal(ray.Direction, inverse);
        if (Math.Abs(direction.Z) < 1e-6f)
            return null;
        var way = -origin.Z / direction.Z;
        if (isInWorld && way < 0)
            return null;
        return new Vector2(origin.X + direction.X * way, origin.Y + direction.Y * way);
    }

    private static bool IsAbove(HitArea a, HitArea b)
    {
        var panelA = a.Node.GetInParents<Panel>();
        var panelB = b.Node.GetInParents<Panel>();
        if (panelA != panelB)
            return Compare(panelA, panelB) > 0;
        var depthA = a.Depth;
        var depthB = b.Depth;
        return depthA != depthB ? depthA > depthB : ComesLater(a.Node, b.Node);
    }

    /// <summary>
    /// Compares two panels by which one is in front. The order from back to front is: null (for nodes without a panel), panels in the world, panels
    /// on the screen.
    /// </summary>
    private static int Compare(Panel? a, Panel? b)
    {
        if (a == null || b == null)
            return a == null ? -1 : 1;
        if (a.IsInWorld != b.IsInWorld)
            return a.IsInWorld ? -1 : 1;
        return a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Turn.CompareTo(b.Turn);
    }

    /// <summary>
    /// Returns whether the first node is in front of the second, based on their places in the tree. A child is in front of its parent. Of two
    /// siblings, the later one is in front.
    /// </summary>
    private static bool ComesLater(Node a, Node b)
    {
        var depthA = Level(a);
        var depthB = Level(b);
        var childA = a;
        var childB = b;
        for (; depthA > depthB; depthA--)
            childA = childA.Parent!;
        for (; depthB > depthA; depthB--)
            childB = childB.Parent!;
        if (childA == childB)
            return Level(a) > Level(b);
        while (childA.Parent != childB.Parent)
        {
            childA = childA.Parent!;
            childB = childB.Parent!;
        }

        return childA.SiblingIndex > childB.SiblingIndex;
    }

    private static int Level(Node node)
    {
        var level = 0;
        for (var above = node.Parent; above != null; above = above.Parent)
            level++;
        return level;
    }
}
