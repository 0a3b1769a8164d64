using System.Numerics;

namespace Hufu.Engine;

/// <summary>One item that a camera draws: some triangles or a mesh, with their material and position.</summary>
public struct DrawItem
{
    public int Queue;

    /// <summary>Drawing order within a queue, from 0 to 16 million. Items with equal ranks are drawn in the order in which they were added.</summary>
    public int Rank;

    public Material Material;

    /// <summary>Replaces the material's main texture if set.</summary>
    public Texture? Texture;

    /// <summary>
    /// The area in which the item is visible, in the item's local coordinates. Everything outside this area is cut off. With <see
    /// cref="ClipArea.None"/>, the whole item is visible.
    /// </summary>
    public ClipArea Clip;

    public float Alpha;

    /// <summary>Transforms the item's vertices from local to world coordinates.</summary>
    public Matrix4x4 Transform;

    /// <summary>
    /// Where the item's triangles begin in the index array. The array belongs to the mesh, or to the draw list if the item has no mesh. If <see
    /// cref="IndexCount"/> is 0, the whole mesh is drawn.
    /// </summary>
    public int FirstIndex;
    public int IndexCount;

    /// <summary>The mesh to draw, or null if the triangles are in the draw list.</summary>
    public Mesh? Mesh;

    /// <summary>Whether two items can be drawn in one call.</summary>
    internal static bool LookAlike(in DrawItem a, in DrawItem b) =>
        a.Mesh == null && b.Mesh == null
        && a.Material == b.Material
        && a.Texture == b.Texture
        && a.Alpha == b.Alpha
        && a.Clip == b.Clip
        && a.Transform == b.Transform;
}
