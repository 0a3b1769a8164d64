using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Builds the glowing ribbon that shows the route of a marching army.</summary>
/// <remarks>The vertices of the middle line come first, followed by pairs of a left and a right vertex at the edges.</remarks>
public static class WorldWarRoadGenerator
{
    private const float Space = 10;
    private const float Width = 2;

    /// <summary>Builds a ribbon that follows a smooth curve through the points of the route.</summary>
    public static Mesh Generate(IReadOnlyList<Vector3> pathNodes)
    {
        var curve = CRSpline.CreateFromPath(pathNodes);
        var steps = Math.Max(1, (int)(curve.Length() / Space));
        var count = steps + 1;
        var corners = new Vector3[3 * count];
        var places = new Vector3[3 * count];
        var indices = new List<int>(12 * steps);
        for (var k = 0; k < count; k++)
        {
            corners[k] = curve.Interp((float)k / steps);
            places[k] = new Vector3(0.5f, k == 0 ? 0 : places[k - 1].Y + Vector3.Distance(corners[k - 1], corners[k]), 0);
        }

        for (var k = 0; k < count; k++)
        {
            var ahead = k < steps ? corners[k + 1] - corners[k] : corners[k] - corners[k - 1];
            var toLeft = Util.Unit(new Vector3(-ahead.Z, 0, ahead.X)) * Width;
            var left = count + 2 * k;
            (corners[left], corners[left + 1]) = (corners[k] + toLeft, corners[k] - toLeft);
            (places[left], places[left + 1]) = (places[k] with { X = 0 }, places[k] with { X = 1 });
            if (k < steps)
                indices.AddRange(k, left, left + 2, k, left + 2, k + 1, k, k + 1, left + 3, k, left + 3, left + 1);
        }

        var mesh = new Mesh { Positions = corners, Uvs = places, Indices = [.. indices] };
        mesh.Normals = RoadGenerator.Normals(mesh);
        return mesh;
    }
}
