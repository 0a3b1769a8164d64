/*
 * Checks the meshes that draw routes, from single ribbons made by the generator to the ribbons
 * that the world shows for roads and marching teams. Vertex colors carry the state of a route, so
 * the tests read single color channels to learn which part is lit, soft or on water. Ways, the
 * scene's road view, must exist first, and the constructor creates it by showing the world. The
 * last test covers the grid helpers for triangles, normals and texture coordinates.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using static Hufu.Game.World.RoadGenerator;

namespace Hufu.World.Tests;

/// <summary>Tests the lines that show routes on the roads.</summary>
public sealed class RouteTests : WorldTest
{
    private const int Luoyang = 1, Xuchang = 3, Hulao = 27;
    /// <summary>
    /// Colors are packed with red in the lowest byte and alpha in the highest, so a mask picks out
    /// one channel.
    /// </summary>
    private const uint Red = 0xFF, Green = 0xFF00, Blue = 0xFF0000, Alpha = 0xFF000000;

    private static readonly RoadGenerator generator = new(new RoadGenerateConfig(segmentLength: 5, roadWidth: 5, softEdgeWidth: 2));

    public RouteTests() => WorldPreview.Show();

    private static WorldRoad Ways => WorldRoad.Instance!;

    [Fact]
    public void The_ribbon_of_a_route_has_round_ends_and_faces_upwards()
    {
        var from = Roads.GetWaypoint(Luoyang)!.Position;
        var mesh = generator.generate([from, from + new Vector3(0, 0, 23)], RoadState.Dispatch, 1, 0);
        // A length of 23 with segments of 5 needs 5 segments, thus 6 rows of 5 vertices, plus 6
        // vertices for each round end: 42 in all. Each segment has 8 triangles and each end 12,
        // which makes 64 triangles.
        Assert.Equal((6 + 6 * 5 + 6, (5 * 8 + 2 * 12) * 3), (mesh.Positions.Length, mesh.Indices.Length));
        // Vertices 0 to 5 belong to the first end, so 6 to 10 are the first row. The soft edge of
        // 2 lies between 1 and 3 from the middle, and alpha falls to zero there.
        Assert.Equal([-3, -1, 0, 1, 3], mesh.Positions[6..11].Select(corner => MathF.Round(corner.X - from.X, 2)));
        Assert.Equal([Red | Blue, Red | Blue | Alpha, Red | Blue | Alpha, Red | Blue | Alpha, Red | Blue], mesh.Colors[6..11]);
        Assert.Equal((Red | Alpha, Red), (mesh.Colors[2], mesh.Colors[3]));
        // The round ends reach 3 beyond the route, so a ribbon from 0 to 23 extends from -3 to 26.
        Assert.Equal((-3, 26), (MathF.Round(mesh.Positions[3].Z - from.Z, 2), MathF.Round(mesh.Positions[^3].Z - from.Z, 2)));
        Assert.All(mesh.Normals, static normal => Assert.Equal(1, normal.Y, 0.001f));

        var point = generator.generate([from, from + Vector3.UnitX], RoadState.Normal, 0, 0);
        Assert.Single(point.Positions.Distinct());
        // All vertices coincide, so the triangles have no area. Normalizing a zero vector would
        // give NaN, and the normals must be zero instead.
        Assert.All(point.Normals, static normal => Assert.Equal(Vector3.Zero, normal));
    }

    [Fact]
    public void The_avatars_way_is_lit_from_where_it_begins_and_goes_out()
    {
        var (first, last) = (Roads.GetPath(Xuchang, Hulao)!, Roads.GetPath(Hulao, Luoyang)!);
        Ways.highlight([Xuchang, Hulao, Luoyang], 0.5f, -1);
        Assert.Equal((0, 0.5), Lit(first));
        Assert.Equal((0, 1), Lit(last));
        Ways.clearHighlight([Xuchang, Hulao, Luoyang]);
        Assert.False(Ways.Node.Find($"Road{first.Id}")!.Active);
        // This overload takes two neighbouring waypoints and lights the stretch between two shares
        // of their road.
        Ways.highlight(Luoyang, Hulao, 0.25f, 0.75f);
        Assert.Equal((0.25, 0.75), Lit(last));

        static (double, double) Lit(WorldPath road)
        {
            var mesh = Ways.Node.Find($"Road{road.Id}")!.Get<MeshRenderer>()!.Mesh!;
            var colors = mesh.Colors;
            Assert.Single(mesh.Uvs.Select(static uv => uv.Z).Distinct());
            // Rounds to twentieths, since the lit part begins and ends at vertices and not exactly
            // at the requested share. Vertex 99 of 200 gives 9.9, rounded to 10, thus 0.5.
            double Share(int corner) => Math.Round(20.0 * corner / colors.Length) / 20;

            // Green marks the lit vertices. The first and the last of them bound the lit part.
            return (Share(Array.FindIndex(colors, static color => (color & Green) != 0)), Share(Array.FindLastIndex(colors, static color => (color & Green) != 0)));
        }
    }

    [Fact]
    public void A_team_has_one_ribbon_for_as_long_as_it_marches()
    {
        var team = WorldWarTeamManager.Instance!.TeamList[0];
        team.FromServer = true;
        team.GotoBorder(Xuchang, force: true);
        Run(0.05);
        var node = Assert.Single(Ways.Node.Children, static ribbon => ribbon.Name == "RoadDispatchTeam0");
        var mesh = node.Get<MeshRenderer>()!.Mesh!;
        // If the highest index is the last vertex, the triangles stay within the vertex array and
        // reach its end.
        Assert.Equal(mesh.Positions.Length - 1, mesh.Indices.Max());
        Assert.Contains(mesh.Positions, corner => Vector3.Distance(corner, Roads.GetWaypoint(Xuchang)!.Position) < 10);

        // At this speed the team arrives within the four seconds, and its ribbon must go with it.
        team.UpdateTeamMoveSpeed(400);
        Run(4);
        Assert.True(node.IsDestroyed);
    }

    [Fact]
    public void Wide_waters_are_crossed_by_boat()
    {
        var ferry = Roads.GetPath(7, 11)!;
        // Vertices without red mark the stretch that is crossed by boat.
        Assert.Contains(generator.generate(ferry.Nodes, RoadState.Normal, 0, 1).Colors, static color => (color & Red) == 0);
    }

    [Fact]
    public void The_triangles_normals_and_texture_coordinates_of_a_grid_are_correct()
    {
        Assert.Equal([0, 1, 3, 2], Util.GenerateTerrainMeshQuads(2, 2));
        // The grid has vertices 0 to 2 in its first row and 3 to 5 in its second. The left cell is
        // split from 1 to 3 and the right one from 1 to 5, so the diagonals alternate and meet at
        // vertex 1.
        Assert.Equal([0, 3, 1, 1, 3, 4, 1, 4, 5, 1, 5, 2], Util.GenerateTerrainMeshTriangles(3, 2, ccw: true));
        // A grid one vertex wide has no cells, hence no triangles.
        Assert.Empty(Util.GenerateTerrainMeshTriangles(1, 4, ccw: true));
        Vector3[] flat = [.. Enumerable.Range(0, 9).Select(static i => new Vector3(i % 3 + 4, 0, i / 3))];
        foreach (var ccw in (bool[])[true, false])
            Assert.Equal([ccw ? Vector3.UnitY : -Vector3.UnitY], Util.GenerateTerrainMeshNormals(flat, Util.GenerateTerrainMeshTriangles(3, 3, ccw)).Distinct());
        // Vertex 5 is at x = 6, z = 1 in a grid from 4 to 6 and 0 to 2. Scaled to the bounds that
        // is (1, 0.5), and the sliced variant swaps the two axes.
        Assert.Equal((new Vector2(1, 0.5f), new Vector2(0.5f, 1)), (Util.GenerateTerrainMeshLightmapUV(flat)[5], Util.GenerateSlicedTerrainMeshUV(flat)[5]));
        Assert.Equal(new Vector3(-9, 77, 5), Util.GetPointOnLand(new Vector3(-9, 77, 5)));
    }
}
