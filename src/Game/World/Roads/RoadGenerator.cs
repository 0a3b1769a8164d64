using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Builds the mesh that highlights a route on a road: a ribbon with round ends.</summary>
/// <remarks>The color and the texture coordinates of each vertex contain values for the shader. In the color, red is 1 on land and 0 on water. Green
/// is 1 on the route of the player's figure. Blue is 1 on the route of a team, except at the round ends. Alpha is 0 at the edges of the ribbon, and 1
/// elsewhere. In the texture coordinates, X is the distance from the middle of the road. Y is the distance along the road. Z is 1 if the route leads
/// towards the road's last point, and -1 if it leads towards the first point.</remarks>
public sealed class RoadGenerator(RoadGenerator.RoadGenerateConfig config)
{
    public enum RoadState
    {
        Normal,
        Highlight,
        Dispatch,
    }

    public sealed record RoadGenerateConfig(
        float segmentLength, float roadWidth, int numWidthSegment = 1, float softEdgeWidth = 1, int numHeadSegment = 4, float yoffset = 0.1f);

    private int Ring => config.numWidthSegment + 1;

    /// <summary>Number of vertices across the road: <see cref="Ring"/> on each side, and one in the middle.</summary>
    private int Row => 2 * Ring + 1;

    private int Spokes => Math.Max(0, config.numHeadSegment - 1);

    public void setConfig(RoadGenerateConfig value) => config = value;

    /// <summary>Builds the ribbon that highlights a route along a road. The route can be a part of the road.</summary>
    /// <param name="nodes">The points of the road's curve.</param>
    /// <param name="start">Where the route begins: 0 is the first point of the road, 1 is the last.</param>
    /// <param name="end">Where the route ends, from 0 to 1. Less than <paramref name="start"/> if the route runs backwards.</param>
    public Mesh generate(IReadOnlyList<Vector3> nodes, RoadState state, float start, float end)
    {
        var curve = CRSpline.CreateFromPath(nodes);
        var low = MathF.Min(start, end);
        var high = MathF.Max(start, end);
        var length = curve.Length();
        var steps = Math.Max(1, (int)MathF.Ceiling((high - low) * length / config.segmentLength));
        var cap = Spokes * Ring;
        var flow = end < start ? -1 : 1;
        var count = 2 * cap + (steps + 1) * Row;
        var mesh = new Mesh { Positions = new Vector3[count], Colors = new uint[count], Uvs = new Vector3[count] };
        Vector3 Middle(int row) => curve.Interp(float.Lerp(low, high, (float)row / steps));

        var along = 0f;
        for (var row = 0; row <= steps; row++)
        {
            var middle = Middle(row);
            along += row > 0 ? Vector3.Distance(Middle(row - 1), middle) : 0;
            var tangent = row < steps ? Middle(row + 1) - middle : middle - Middle(row - 1);
            var right = Util.Unit(Vector3.Cross(Vector3.UnitY, tangent));
            var ahead = Util.Unit(tangent);
            void Put(int corner, float across, float forward, RoadState shown, bool isEdge)
            {
                var place = WorldGround.GetPointOnLand(middle + right * across + ahead * forward, out var isWater);
                mesh.Positions[corner] = place + Vector3.UnitY * config.yoffset;
                var ground = isWater ? 0 : 1;
                var alpha = isEdge ? 0 : 1;
                mesh.Colors[corner] = WithState(new Color(ground, 0, 0, alpha).Packed, shown);
                mesh.Uvs[corner] = new Vector3(across, along + forward, flow);
            }

            for (var column = -Ring; column <= Ring; column++)
                Put(cap + row * Row + Ring + column, Math.Sign(column) * Reach(Math.Abs(column)), 0, state, Math.Abs(column) == Ring);
            for (var i = 0; i < cap && (row == 0 || row == steps); i++)
            {
                var (sin, cos) = MathF.SinCos((i / Ring + 1) * MathF.PI / config.numHeadSegment);
                var reach = Reach(i % Ring + 1);
                var corner = row == 0 ? i : count - cap + i;
                var forward = row == 0 ? -sin : sin;
                Put(corner, cos * reach, forward * reach, RoadState.Normal, i % Ring == Ring - 1);
            }
        }

        mesh.Indices = Triangles(steps, cap);
        mesh.Normals = Normals(mesh);
        return mesh;
    }

    /// <summary>
    /// Returns the vertex color with its green and blue parts changed, so that the shader highlights the right kind of route. Green marks the route
    /// of the player's figure. Blue marks a team's route. Both parts are 0 in the normal state.
    /// </summary>
    internal static uint WithState(uint color, RoadState state)
    {
        const uint green = 0xFF00, blue = 0xFF0000;
        return color & ~(green | blue) | state switch { RoadState.Highlight => green, RoadState.Dispatch => blue, _ => 0 };
    }

    internal static Vector3[] Normals(Mesh mesh)
    {
        var corners = mesh.Positions;
        var indices = mesh.Indices;
        var sums = new Vector3[mesh.Positions.Length];
        for (var i = 0; i < indices.Length; i += 3)
        {
            var face = Vector3.Cross(corners[indices[i + 2]] - corners[indices[i + 1]], corners[indices[i]] - corners[indices[i + 1]]);
            foreach (var corner in indices.AsSpan(i, 3))
                sums[corner] += face;
        }

        return Array.ConvertAll(sums, Util.Unit);
    }

    /// <summary>Returns a vertex's distance from the middle of the road.</summary>
    /// <param name="corner">Number of the vertex, counted from the middle to the edge.</param>
    private float Reach(int corner)
    {
        var step = 2 * (config.roadWidth - 2 * config.softEdgeWidth) / Ring;
        return corner < Ring ? corner * step : config.numWidthSegment * step + config.softEdgeWidth;
    }

    private int[] Triangles(int steps, int cap)
    {
        var indices = new List<int>();
        for (var a = cap; a < cap + steps * Row; a++)
        {
            if ((a - cap) % Row < Row - 1)
                indices.AddRange(a, a + Row, a + 1, a + 1, a + Row, a + Row + 1);
        }

        AddCap(indices, cap + Ring, firstSpokeVertex: 0, isEnd: false);
        AddCap(indices, cap + steps * Row + Ring, cap + (steps + 1) * Row, isEnd: true);
        return [.. indices];
    }

    /// <summary>Adds the triangles of the half circle at one end of the ribbon.</summary>
    private void AddCap(List<int> indices, int middleVertex, int firstSpokeVertex, bool isEnd)
    {
        int Corner(int spoke, int m)
        {
            // Spokes are lines from the middle of the half circle to its edge. The first and the last spoke lie where the half circle touches the
            // ribbon, so they use the ribbon's vertices. The spokes between them have their own vertices.
            if (spoke == 0)
                return middleVertex + m;
            if (spoke > Spokes)
                return middleVertex - m;
            return firstSpokeVertex + (spoke - 1) * Ring + m - 1;
        }

        void Add(int a, int b, int c)
        {
            if (isEnd)
                indices.AddRange(a, c, b);
            else
                indices.AddRange(a, b, c);
        }

        for (var spoke = 0; spoke <= Spokes; spoke++)
        {
            Add(middleVertex, Corner(spoke, 1), Corner(spoke + 1, 1));
            for (var m = 2; m <= Ring; m++)
            {
                Add(Corner(spoke + 1, m - 1), Corner(spoke, m - 1), Corner(spoke + 1, m));
                Add(Corner(spoke, m - 1), Corner(spoke, m), Corner(spoke + 1, m));
            }
        }
    }
}
