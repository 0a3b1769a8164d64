using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Draws lines that are visible from every side. Their positions are relative to this component's node.</summary>
internal sealed class WireLines : Component
{
    private const float ShareOfSize = 0.0015f;

    private MeshRenderer? renderer;

    public void Set(IReadOnlyList<(Vector3 From, Vector3 To)> lines, Color color)
    {
        renderer ??= Node.Add(new MeshRenderer { Material = new Material("Custom/Unlit"), CastsShadow = false });
        var thickness = Math.Max(0.001f, ShareOfSize * lines.Select(static line => Math.Max(line.From.Length(), line.To.Length())).DefaultIfEmpty().Max());
        var positions = new List<Vector3>();
        var indices = new List<int>();
        foreach (var (from, to) in lines)
        {
            var way = Vector3.Normalize(to - from + new Vector3(1e-9f));
            var side = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX)) * thickness;
            foreach (var half in (ReadOnlySpan<Vector3>)[side, Vector3.Cross(way, side)])
            {
                var first = positions.Count;
                positions.AddRange([from - half, from + half, to - half, to + half]);
                indices.AddRange([first, first + 1, first + 2, first + 2, first + 1, first + 3, first + 2, first + 1, first, first + 3, first + 1, first + 2]);
            }
        }

        renderer.Mesh = new Mesh
        {
            Positions = [.. positions],
            Uvs = new Vector3[positions.Count],
            Colors = [.. Enumerable.Repeat(color.Packed, positions.Count)],
            Indices = [.. indices],
        };
    }

    /// <summary>Returns the edges of all triangles without duplicates.</summary>
    public static List<(Vector3 From, Vector3 To)> EdgesOf(Mesh mesh)
    {
        var edges = new HashSet<(int, int)>();
        for (var i = 0; i + 2 < mesh.Indices.Length; i += 3)
        {
            var a = mesh.Indices[i];
            var b = mesh.Indices[i + 1];
            var c = mesh.Indices[i + 2];
            foreach (var (from, to) in ((int, int)[])[(a, b), (b, c), (a, c)])
                edges.Add((Math.Min(from, to), Math.Max(from, to)));
        }

        return [.. edges.Select(edge => (mesh.Positions[edge.Item1], mesh.Positions[edge.Item2]))];
    }
}
