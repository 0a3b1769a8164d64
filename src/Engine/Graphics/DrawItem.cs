using System.Numerics;

namespace Hufu.Engine;

/// <summary>One draw of a camera: a run of triangles, or a mesh, with one look.</summary>
public struct DrawItem
{
    public int Queue;

    /// <summary>Order among items of one queue, before the order of adding; from 0 to 16 million.</summary>
    public int Rank;

    public Material Material;

    /// <summary>Drawn in place of the material's main texture.</summary>
    public Texture? Texture;

    /// <summary>In the space of the geometry.</summary>
    public ClipArea Clip;

    public float Alpha;

    /// <summary>From the geometry's space (a panel, a particle system) to the camera's world.</summary>
    public Matrix4x4 Transform;

    /// <summary>Its triangles in the list or in its mesh; of a mesh all are drawn when the count is 0.</summary>
    public int FirstIndex;
    public int IndexCount;

    /// <summary>Set when the item draws a mesh of its own in place of triangles of the list.</summary>
    public Mesh? Mesh;

    /// <summary>Whether two items can be drawn in one go.</summary>
    internal static bool LookAlike(in DrawItem a, in DrawItem b) =>
        a.Mesh == null && b.Mesh == null
        && a.Material == b.Material
        && a.Texture == b.Texture
        && a.Alpha == b.Alpha
        && a.Clip == b.Clip
        && a.Transform == b.Transform;
}
