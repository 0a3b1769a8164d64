using System.Numerics;

namespace Hufu.Engine;

public static class MeshTools
{
    /// <summary>
    /// Color for vertices whose color is never shown. The alpha must be 255. With any other alpha, <see cref="Mesh.HasInk"/> would report that the
    /// mesh has dark outlines.
    /// </summary>
    private const uint PlaceholderColor = 0xFF000000;

    /// <summary>
    /// Returns a smaller mesh with the same triangles. Neighboring triangles share their vertices in the new mesh. The color and the normal of a
    /// triangle are only stored in its last vertex. The shader must use them for the whole triangle.
    /// </summary>
    public static Mesh ShareCorners(Mesh mesh)
    {
        var places = new Dictionary<Vector3, List<int>>();
        var positions = new List<Vector3>();
        var colors = new List<uint>();
        var normals = new List<Vector3>();
        var isTaken = new List<bool>();
        var indices = new int[mesh.Indices.Length];
        for (var i = 0; i < indices.Length; i += 3)
        {
            var color = mesh.Colors[mesh.Indices[i + 2]];
            var normal = NormalOf(i);
            var owner = -1;
            for (var k = 0; k < 3 && owner < 0; k++)
            {
                var corner = Find(mesh.Positions[mesh.Indices[i + k]], color, normal);
                if (corner >= 0)
                    owner = Fill(i, k, corner);
            }

            if (owner < 0)
                Fill(i, 2, Add(mesh.Positions[mesh.Indices[i + 2]]));

            // Store the triangle's color and normal in its last vertex. Some shaders draw the whole triangle in one color. They use only the values
            // of this vertex.
            var last = indices[i + 2];
            isTaken[last] = true;
            colors[last] = color;
            normals[last] = normal;
        }

        return new Mesh { Name = mesh.Name, Positions = [.. positions], Colors = [.. colors], Normals = [.. normals], Indices = indices };

        Vector3 NormalOf(int facet)
        {
            var a = mesh.Positions[mesh.Indices[facet]];
            var b = mesh.Positions[mesh.Indices[facet + 1]];
            var c = mesh.Positions[mesh.Indices[facet + 2]];
            var across = Vector3.Cross(b - a, c - a);
            return across == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(across);
        }

        int Find(Vector3 place, uint color, Vector3 normal)
        {
            foreach (var corner in places.GetValueOrDefault(place) ?? [])
            {
                if (!isTaken[corner] || colors[corner] == color && normals[corner] == normal)
                    return corner;
            }

            return -1;
        }

        int Add(Vector3 place)
        {
            positions.Add(place);
            colors.Add(PlaceholderColor);
            normals.Add(default);
            isTaken.Add(false);
            if (!places.TryGetValue(place, out var corners))
                places[place] = corners = [];
            corners.Add(positions.Count - 1);
            return positions.Count - 1;
        }

        // Adds a triangle of the old mesh to the new mesh, and makes a chosen vertex the last one of the triangle. The last vertex stores the color
        // and the normal of the whole triangle. Two parameters tell which vertex to choose: owned is the vertex's number in the old triangle (0, 1 or
        // 2), and corner is the vertex's index in the new mesh.
        int Fill(int facet, int owned, int corner)
        {
            for (var k = 1; k < 3; k++)
            {
                var place = mesh.Positions[mesh.Indices[facet + (owned + k) % 3]];
                indices[facet + k - 1] = places.TryGetValue(place, out var corners) ? corners[0] : Add(place);
            }

            return indices[facet + 2] = corner;
        }
    }
}
