using System.Numerics;

namespace Hufu.Engine;

/// <summary>Sums over the triangles of a mesh.</summary>
public static class MeshTools
{
    /// <summary>One normal for all corners at the same place, so that an outline has no gaps where facets meet.</summary>
    /// <param name="parts">A number for each corner: corners of different parts stay apart; none when all belong together.</param>
    public static Vector3[] SmoothNormals(ReadOnlySpan<Vector3> positions, ReadOnlySpan<int> indices, ReadOnlySpan<ushort> parts = default)
    {
        var sums = new Dictionary<(Vector3, ushort), Vector3>(positions.Length / 3);
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var (a, b, c) = (positions[indices[i]], positions[indices[i + 1]], positions[indices[i + 2]]);
            var side = Vector3.Cross(b - a, c - a);
            if (side.LengthSquared() < 1e-12f)
                continue;
            side = Vector3.Normalize(side);
            for (var k = 0; k < 3; k++)
            {
                var corner = indices[i + k];
                ref var sum = ref System.Runtime.InteropServices.CollectionsMarshal.GetValueRefOrAddDefault(
                    sums, (positions[corner], parts.IsEmpty ? (ushort)0 : parts[corner]), out _);
                sum += side;
            }
        }

        var normals = new Vector3[positions.Length];
        for (var i = 0; i < normals.Length; i++)
        {
            var sum = sums.GetValueOrDefault((positions[i], parts.IsEmpty ? (ushort)0 : parts[i]));
            normals[i] = sum.LengthSquared() > 1e-6f ? Vector3.Normalize(sum) : Vector3.UnitY;
        }

        return normals;
    }
}
