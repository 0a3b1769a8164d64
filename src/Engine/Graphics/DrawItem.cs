using System.Numerics;

namespace Hufu.Engine;

/// <summary>One draw of the interface: a run of triangles with one look.</summary>
public struct DrawItem
{
    public int Queue;
    public Material Material;
    public Texture? Texture;
    public ClipArea Clip;
    public float Alpha;

    /// <summary>From the geometry's space (a panel, a particle system) to the camera's world.</summary>
    public Matrix4x4 Transform;

    public int FirstIndex;
    public int IndexCount;

    /// <summary>Set when the item draws a mesh of its own in place of triangles of the list.</summary>
    public Mesh? Mesh;
}
