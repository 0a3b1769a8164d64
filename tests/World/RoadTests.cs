/*
 * Checks the road network of the loaded world: the geometry of its curves, the search for ways
 * along it, and the ground beneath it. Roads, the path manager inherited from the base class,
 * answers with lists of waypoint ids or with positions at a share from 0 to 1 along a road.
 * Several tests go through whole tables, so a new row of data is checked without a new test. The
 * constructor shows the world, which has to exist before Roads is used.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.World.Tests;

public sealed class RoadTests : WorldTest
{
    /// <summary>
    /// These are waypoint ids in the world's tables, so the expected ways below depend on the built
    /// content.
    /// </summary>
    private const int Luoyang = 1, Xuchang = 3, Chengdu = 5, Hulao = 27;

    public RoadTests() => WorldPreview.Show();

    [Fact]
    public void Every_road_leads_from_one_of_its_waypoints_to_the_other()
    {
        Assert.Equal(WorldPathPathTable.Instance.filter(static row => row.InUse).Count, Roads.Paths.Count);
        foreach (var road in Roads.Paths)
        {
            var (start, end) = (Roads.GetWaypoint(road.StartPointId)!.Position, Roads.GetWaypoint(road.EndPointId)!.Position);
            Assert.InRange(Vector3.Distance(start, road.GetPositionOnPath(0)), 0, 0.01f);
            Assert.InRange(Vector3.Distance(end, road.GetPositionOnPath(1)), 0, 0.01f);
            // A curve can't be shorter than the straight line between its ends. The upper bound
            // allows it to be 10 percent longer than the length stored for the road.
            Assert.InRange(road.Curve.Length(), Vector3.Distance(start, end), road.Length * 1.1f);
        }
    }

    [Fact]
    public void Ways_are_the_shortest_and_the_same_in_both_directions()
    {
        var way = Roads.GeneratePathWaypointToWaypoint(Luoyang, Chengdu);
        Assert.Equal((Luoyang, Chengdu), (way[0], way[^1]));
        // Each pair of neighbours in the way must be joined by a road, otherwise a team couldn't
        // march along it.
        for (var i = 1; i < way.Count; i++)
            Assert.NotNull(Roads.GetPath(way[i - 1], way[i]));
        var back = Roads.GeneratePathWaypointToWaypoint(Chengdu, Luoyang);
        // Only the lengths are compared, because two different ways of equal length would both be
        // right.
        Assert.Equal(RoadNetwork.Instance.LengthOf(way), RoadNetwork.Instance.LengthOf(back));

        Assert.Equal([Luoyang], Roads.GeneratePathWaypointToWaypoint(Luoyang, Luoyang));
        Assert.Equal([Luoyang, Hulao, Xuchang], Roads.GeneratePathWaypointToWaypoint(Luoyang, Xuchang));
        // An unknown waypoint gives an empty list, while a way from a city to itself holds that
        // one city.
        Assert.Empty(Roads.GeneratePathWaypointToWaypoint(Luoyang, 9999));
    }

    [Fact]
    public void Ways_leave_and_enter_roads_by_their_nearer_end()
    {
        var first = Roads.GetPath(Luoyang, Hulao)!;
        // A way that starts on a road lists just the waypoints still ahead. From the road between
        // Luoyang and Hulao to Hulao, that is Hulao alone.
        Assert.Equal([Hulao], Roads.GeneratePathPathToWaypoint(first.Id, Hulao));
        Assert.Equal([Hulao, Xuchang], Roads.GeneratePathPathToWaypoint(first.Id, Xuchang));
        Assert.Equal([Xuchang, Hulao], Roads.GeneratePathWaypointToPath(Xuchang, first.Id));

        // The target is a point on the road between Xuchang and Wan (waypoint 15). The route must reach this road at the city that is nearer to the
        // point.
        var target = Roads.GetPath(Xuchang, 15)!;
        // Shares count from the road's start point, and the table decides which city that is. If
        // Xuchang is the start, 0.05 is close to it, otherwise 0.95 is.
        var (nearXuchang, nearWan) = target.StartPointId == Xuchang ? (0.05f, 0.95f) : (0.95f, 0.05f);
        Assert.Equal(Xuchang, Roads.GeneratePathPathToPath(first.Id, target.Id, nearXuchang)[^1]);
        Assert.Equal(15, Roads.GeneratePathPathToPath(first.Id, target.Id, nearWan)[^1]);
    }

    /// <summary>The camps of invaders near a city must be far enough apart. Otherwise their tents or names would overlap.</summary>
    [Fact]
    public void Invaders_before_a_city_camp_well_apart()
    {
        const float Apart = 100;
        foreach (var row in LegionInvasionCityPointTable.Instance.filter(static _ => true))
        {
            // Zip pairs each road id with the share at the same index. Single throws if an id
            // doesn't belong to exactly one loaded road, so a wrong id in the table also fails the
            // test.
            Vector3[] camps = [.. row.PathID.Zip(row.PathPercent, static (road, share) => Roads.Paths.Single(path => path.Id == road).GetPositionOnPath(share))];
            // Each camp finds itself at distance 0. Exactly one match within 100 therefore means
            // that no other camp is that close.
            Assert.All(camps, camp => Assert.Single(camps, other => Vector3.Distance(camp, other) < Apart));
        }
    }

    [Fact]
    public void Curves_are_straight_between_two_points_and_the_same_backwards()
    {
        Vector3[] points = [new(0, 0, 0), new(10, 0, 0)];
        // With two points, a quarter of the way from 0 to 10 is 2.5. A third point makes the line
        // a real curve.
        Assert.Equal(new Vector3(2.5f, 0, 0), CRSpline.CreateFromPath(points).Interp(0.25f));
        points = [.. points, new(14, 0, 9)];
        var there = CRSpline.CreateFromPath(points);
        var back = CRSpline.CreateFromPath(points, reverse: true);
        Assert.Equal(points[^1], there.Interp(1));
        // Share 0.3 from one end is share 0.7 from the other, so both splines must give nearly the
        // same point.
        Assert.InRange(Vector3.Distance(there.Interp(0.3f), back.Interp(0.7f)), 0, 0.001f);
    }

    [Fact]
    public void Bridges_carry_those_who_cross_a_river()
    {
        var road = Roads.GetPath(Luoyang, 17)!;
        // Sampling at every hundredth of the road finds a river that a check of the two ends would
        // miss.
        for (var share = 0f; share <= 1; share += 0.01f)
        {
            WorldGround.GetPointOnLand(road.GetPositionOnPath(share), out var isWater);
            Assert.False(isWater, $"There is water on the road at {share}.");
        }
    }

    /// <summary>Figures beside a road must be on dry land, even if the servers place them at a bridge or a ferry.</summary>
    [Fact]
    public void Figures_beside_a_road_stand_on_dry_land()
    {
        const int FromEnds = 110, Apart = 80, Reach = 8;
        foreach (var road in WorldPathPathTable.Instance.filter(static row => row is { InUse: true, CanHaveMonster: true }).Select(static row => Roads.GetPath(row.ID)!))
        {
            // Both ends are left out for a length of 110. A road 300 long is tested at 110 and
            // 190, and one shorter than 220 isn't tested at all.
            for (var along = FromEnds; along <= road.Length - FromEnds; along += Apart)
            {
                var figure = new Node("band");
                Roadside.Place(figure, road, (float)along / road.Length);
                // A band takes up space, so the ground is tested at its centre and 8 units away on
                // four sides.
                foreach (var (x, z) in ((int, int)[])[(0, 0), (Reach, 0), (-Reach, 0), (0, Reach), (0, -Reach)])
                {
                    HeightField.Current.HeightAt(figure.Position.X + x, figure.Position.Z + z, out var isWater);
                    Assert.False(isWater, $"The band at {along} of road {road.Id} stands in water.");
                }
            }
        }
    }
}
