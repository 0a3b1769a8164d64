/*
 * Flattens a glTF scene into lists that become the arrays of one Mesh. Each node's primitives are
 * moved by its world matrix and appended in turn. Positions, normals, uvs and colors must keep one
 * entry per vertex, so a missing optional attribute is filled with defaults.
 */
using System.Numerics;
using SharpGLTF.Schema2;

namespace Hufu.Engine;

/// <summary>Reads meshes from model files. Can be used from any thread.</summary>
public static class Meshes
{
    /// <summary>Reads a binary glTF file and merges all its parts into one mesh, each at its position in the scene.</summary>
    public static Mesh Read(byte[] file, string name = "")
    {
        var positions = new List<Vector3>();
        var normals = new List<Vector3>();
        var uvs = new List<Vector3>();
        var colors = new List<uint>();
        var indices = new List<int>();
        // A mesh that several nodes share is added once per node, at each node's place.
        foreach (var node in ModelRoot.ParseGLB(file).LogicalNodes.Where(node => node.Mesh != null))
        {
            var place = node.WorldMatrix;
            foreach (var part in node.Mesh.Primitives)
            {
                // Indices in a part count from its own first vertex, so they are shifted: after a
                // part with 24 vertices, index 2 becomes 26.
                var first = positions.Count;
                positions.AddRange(part.GetVertexAccessor("POSITION").AsVector3Array().Select(at => Vector3.Transform(at, place)));
                // Taken after the positions are added, so it is this part's vertex count.
                var count = positions.Count - first;
                normals.AddRange(part.GetVertexAccessor("NORMAL")?.AsVector3Array().Select(way => Vector3.Normalize(Vector3.TransformNormal(way, place)))
                    ?? Enumerable.Repeat(Vector3.UnitY, count));
                uvs.AddRange(part.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array().Select(at => new Vector3(at, 0))
                    ?? Enumerable.Repeat(Vector3.Zero, count));
                colors.AddRange(part.GetVertexAccessor("COLOR_0")?.AsColorArray(1).Select(color => new Color(color.X, color.Y, color.Z, color.W).Packed)
                    ?? Enumerable.Repeat(Color.White.Packed, count));
                foreach (var (a, b, c) in part.GetTriangleIndices())
                    indices.AddRange([first + a, first + b, first + c]);
            }
        }

        return new Mesh
        {
            Name = name, Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Colors = [.. colors], Indices = [.. indices],
        };
    }
}
