using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Shows a mesh as a white wireframe. Beside it, a green wireframe shows how the mesh's triangles lie on its texture.</summary>
public sealed class DisplayMeshUV : Component
{
    private static readonly Color textureColor = Color.Parse("40E060");

    private WireLines? shape;
    private WireLines? texture;

    public Mesh? Mesh { get; set; }

    /// <summary>Set to true to create the wireframes again.</summary>
    public bool GatherUV { get; set; }

    /// <summary>Returns a flat mesh that shows how the triangles lie on the texture. It is scaled to the size of the original mesh.</summary>
    public static Mesh Unfold(Mesh mesh)
    {
        var depth = mesh.Positions.Max(static corner => corner.Z) - mesh.Positions.Min(static corner => corner.Z);
        return new Mesh
        {
            Positions = Array.ConvertAll(mesh.Uvs, uv => new Vector3(uv.X * depth, 0, uv.Y * depth)),
            Normals = mesh.Normals,
            Indices = mesh.Indices,
        };
    }

    protected override void OnUpdate()
    {
        if (!GatherUV || Mesh == null)
            return;
        GatherUV = false;
        shape ??= new Node("Shape", Node).Add<WireLines>();
        texture ??= new Node("Texture", Node).Add<WireLines>();
        shape.Set(WireLines.EdgesOf(Mesh), Color.White);
        texture.Set(WireLines.EdgesOf(Unfold(Mesh)), textureColor);
    }
}
