using System.Numerics;

namespace Hufu.Engine;

internal static class NodePlacement
{
    /// <summary>
    /// Returns the matrix that converts the node's coordinates to the coordinates of an ancestor. If the ancestor is null, the matrix converts to
    /// world coordinates.
    /// </summary>
    public static Matrix4x4 PlacementIn(this Node node, Node? ancestor)
    {
        if (node == ancestor)
            return Matrix4x4.Identity;
        var placement = Local(node);
        for (var parent = node.Parent; parent != null && parent != ancestor; parent = parent.Parent)
            placement *= Local(parent);
        return placement;
    }

    private static Matrix4x4 Local(Node node)
    {
        var local = Matrix4x4.CreateScale(node.LocalScale);
        if (!node.LocalRotation.IsIdentity)
            local *= Matrix4x4.CreateFromQuaternion(node.LocalRotation);
        local.Translation = node.LocalPosition;
        return local;
    }
}
