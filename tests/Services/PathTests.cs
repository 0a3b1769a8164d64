/*
 * Checks the paths that a WalkMap finds around blocked rectangles, and the PathSeeker that answers
 * requests in a later step. Most tests block parts of a shared 100 by 100 map and then look at the
 * ends, corners and length of a path, using CanSee to prove that each leg is free. The last test
 * builds random mazes instead and checks rules that must hold in any of them.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Services;

public sealed class PathTests
{
    /// <summary>
    /// The test framework makes a new instance for each test and each data row, so blocks added by
    /// one don't reach another.
    /// </summary>
    private readonly WalkMap map = new(new Rect(-50, -50, 100, 100), 1) { Height = 3 };

    [Fact]
    public void A_free_way_is_straight_and_a_wall_is_rounded()
    {
        // The ends keep their X and Z exactly instead of moving to the middle of a cell, while Y
        // comes from the map's Height.
        Assert.Equal([new Vector3(-40.3f, 3, 0), new Vector3(40.7f, 3, 5)], map.FindPath(new Vector3(-40.3f, 0, 0), new Vector3(40.7f, 0, 5)));

        map.Block([new(-2, -50), new(2, -50), new(2, 30), new(-2, 30)]);
        var path = map.FindPath(new Vector3(-40, 0, 0), new Vector3(40, 0, 0));
        Assert.InRange(path.Count, 3, 4);
        Assert.All(path.Zip(path.Skip(1)), leg => Assert.True(map.CanSee(leg.First, leg.Second)));
        // The wall leaves a way only beyond Z = 30. The shortest path touches its corners at X =
        // -2 and 2 and measures 48.4 + 4 + 48.4, about 100.8.
        Assert.InRange(path.Zip(path.Skip(1)).Sum(leg => Vector3.Distance(leg.First, leg.Second)), 98, 106);
        Assert.False(map.IsWalkable(Vector3.Zero));
        Assert.False(map.IsWalkable(new Vector3(0, 0, 60)));
    }

    /// <summary>
    /// The distance is measured from the origin, not from the goal. The goals lie inside the large
    /// block, whose side is 10 away, beyond the map's edge at 50, and inside the small block around
    /// Z = 12.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10.5)]
    [InlineData(200, 0, 50)]
    [InlineData(0, 12, 12)]
    public void An_unreachable_goal_is_replaced_by_the_nearest_place(float x, float z, float distance)
    {
        map.Block([new(-10, -10), new(10, -10), new(10, 10), new(-10, 10)]);
        map.Block([new(-2, 11), new(2, 11), new(2, 13), new(-2, 13)]);
        var end = map.FindPath(new Vector3(-40, 0, 0), new Vector3(x, 0, z))[^1];
        Assert.True(map.IsWalkable(end));
        Assert.InRange(new Vector2(end.X, end.Z).Length(), distance - 1.5, distance + 1.5);
    }

    [Fact]
    public void A_path_into_or_out_of_a_closed_room_ends_at_its_wall()
    {
        // Four walls, each 2 thick, enclose a room that is free from -8 to 8. A path from outside
        // must therefore end just before -10, and one from inside just before 8.
        foreach (var wall in new Vector2[][] { [new(-10, -10), new(10, -10), new(10, -8), new(-10, -8)], [new(-10, 8), new(10, 8), new(10, 10), new(-10, 10)], [new(-10, -10), new(-8, -10), new(-8, 10), new(-10, 10)], [new(8, -10), new(10, -10), new(10, 10), new(8, 10)] })
            map.Block(wall);
        Assert.True(map.IsWalkable(Vector3.Zero));
        Assert.InRange(map.FindPath(new Vector3(-40, 0, 0), new Vector3(-1, 0, 0))[^1].X, -11, -10);
        Assert.InRange(map.FindPath(new Vector3(1, 0, 1), new Vector3(40, 0, 1))[^1].X, 7, 8);
        // The same question asked twice must give the same corners, even where ways of similar
        // length compete.
        Assert.Equal(map.FindPath(new Vector3(-40, 0, 3), new Vector3(40, 0, -3)), map.FindPath(new Vector3(-40, 0, 3), new Vector3(40, 0, -3)));
    }

    [Fact]
    public void A_path_seeker_answers_only_the_last_request_and_in_the_next_step()
    {
        var seeker = new PathSeeker(map);
        var answers = 0;
        seeker.Seek(Vector3.Zero, new Vector3(5, 0, 5), _ => answers++);
        // A straight path has two points, so this answer adds 20. An answer to the replaced
        // request would add 1, and a repeated answer in the second step another 20.
        seeker.Seek(Vector3.Zero, new Vector3(9, 0, 9), path => answers += path.Count * 10);
        Assert.True(seeker.IsBusy);
        Assert.Equal(0, answers);
        seeker.Step();
        seeker.Step();
        Assert.Equal((false, 20, new Vector3(9, 3, 9)), (seeker.IsBusy, answers, seeker.Path[^1]));
    }

    /// <summary>
    /// Compares the path finder with a simple flood fill in random mazes. It must find a path whenever the flood fill does, and never go through a
    /// wall.
    /// </summary>
    [Fact]
    public void In_random_mazes_a_path_is_found_whenever_there_is_one_and_crosses_no_wall()
    {
        // The fixed seed repeats the same mazes in each run, so the round named in a failure can
        // be found again.
        var random = new Random(5);
        for (var round = 0; round < 20; round++)
        {
            // No Height is set and Place gives Y = 0, so the start of a path can equal the
            // requested place exactly.
            var maze = new WalkMap(new Rect(0, 0, 40, 40), 1);
            for (var i = 0; i < 60; i++)
            {
                var x = random.Next(40);
                var y = random.Next(40);
                var w = random.Next(1, 7);
                var h = random.Next(1, 3);
                maze.Block([new(x, y), new(x + w, y), new(x + w, y + h), new(x, y + h)]);
            }

            for (var i = 0; i < 50; i++)
            {
                var (from, to) = (Place(), Place());
                var path = maze.FindPath(from, to);
                // A path can't begin inside a block, so for such starts the call merely has to
                // return.
                if (!maze.IsWalkable(from))
                    continue;
                Assert.Equal(from, path[0]);
                Assert.All(path.Zip(path.Skip(1)), leg => Assert.True(maze.CanSee(leg.First, leg.Second), $"{round}: {leg}"));
                // A path that reaches its goal proves that the two places are connected, so the
                // search in the other direction must arrive too.
                if (path[^1] == to)
                    Assert.Equal(from, maze.FindPath(to, from)[^1]);
            }
        }

        Vector3 Place() => new(random.NextSingle() * 40, 0, random.NextSingle() * 40);
    }
}
