/*
 * Runs small simulations of agents and checks what must hold after a fixed number of steps: how
 * near they came, on which side they ended, and that equal starts give equal ends. Each test
 * builds its own Crowd, adds agents through Add, sets a Wish for those that should move and calls
 * Step repeatedly. March holds the largest scene, two armies walking through each other, and
 * returns the final places with the smallest distance it sampled. The remaining tests cover the
 * neighbour search and the memory used by a step.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Services;

public sealed class CrowdTests
{
    /// <summary>
    /// Thirty steps make one second, so an unhindered agent with a MaxSpeed of 10 covers a third of
    /// a unit per step.
    /// </summary>
    private const float Step = 1 / 30f;

    [Fact]
    public void Two_armies_pass_through_each_other_alike_every_time()
    {
        var (first, nearest) = March(200);
        var (second, _) = March(200);
        // Compares the coordinates exactly, without tolerance, so a step that depended on thread
        // timing or on an unstable order would fail here.
        Assert.Equal(first, second);
        // Two agents of radius 2 touch at a distance of 4; the limit of 3.4 tolerates a slight
        // overlap in the crush.
        Assert.True(nearest > 3.4f, $"two agents came as near as {nearest}");
        // The first hundred agents started at negative X, so a positive X means they got through.
        // This relies on crowd.Agents keeping the order in which March added them.
        Assert.All(first.Take(100), place => Assert.True(place.X > 0));
        Assert.All(first.Skip(100), place => Assert.True(place.X < 0));
    }

    [Fact]
    public void Walkers_go_around_a_locked_one_who_stays_in_his_place()
    {
        var crowd = new Crowd();
        var guard = Add(crowd, Vector3.Zero);
        guard.IsLocked = true;
        // The locked guard gets a wish as well, to show that the lock outweighs it.
        guard.Wish = new Vector3(0, 0, 5);
        var walker = Add(crowd, new Vector3(-30, 0, 0));
        walker.Wish = new Vector3(10, 0, 0);
        var nearest = float.MaxValue;
        // 250 steps are about 8.3 seconds, or 83 units of free walking, where 50 are enough to
        // pass X = 20; the rest is room for the detour.
        for (var i = 0; i < 250; i++)
        {
            crowd.Step(Step);
            nearest = Math.Min(nearest, Vector3.Distance(guard.Position, walker.Position));
        }

        Assert.Equal(Vector3.Zero, guard.Position);
        Assert.True(walker.Position.X > 20 && nearest > 3.9f, $"{walker.Position}, {nearest}");
    }

    [Fact]
    public void A_walker_avoids_only_walkers_of_the_layers_it_collides_with()
    {
        var crowd = new Crowd();
        var blind = Add(crowd, new Vector3(-20, 0, 0));
        var careful = Add(crowd, new Vector3(20, 0, 0.1f));
        // With no layer to avoid, this walker must keep to its line exactly, which the check for Z
        // = 0 confirms; the other has to do the whole evasion.
        blind.CollidesWith = 0;
        blind.Wish = new Vector3(10, 0, 0);
        careful.Wish = new Vector3(-10, 0, 0);
        var nearest = float.MaxValue;
        for (var i = 0; i < 120; i++)
        {
            crowd.Step(Step);
            nearest = Math.Min(nearest, Vector3.Distance(blind.Position, careful.Position));
        }

        Assert.Equal(0, blind.Position.Z);
        Assert.True(nearest > 3.9f && careful.Position.X < 0, $"{nearest}, {careful.Position}");
    }

    [Fact]
    public void Nobody_crosses_a_wall_and_a_gap_lets_through()
    {
        var crowd = new Crowd();
        // The two open lines lie on X = 0 and leave a gap from Z = -4 to 4, twice the width of an
        // agent. The walker at Z = 25 meets the middle of the second line.
        crowd.AddWalls([new(0, -50), new(0, -4)], isClosed: false);
        crowd.AddWalls([new(0, 4), new(0, 50)], isClosed: false);
        var stopped = Add(crowd, new Vector3(-20, 0, 25));
        var through = Add(crowd, new Vector3(-20, 0, 0));
        stopped.Wish = through.Wish = new Vector3(10, 0, 0);
        for (var i = 0; i < 300; i++)
            crowd.Step(Step);

        // The centre stops about one radius before the wall, near X = -2.
        Assert.InRange(stopped.Position.X, -6, -1.9f);
        Assert.True(through.Position.X > 20, $"{through.Position}");
        Assert.Equal(2, crowd.WallsNear(Vector3.Zero).Length);
    }

    [Fact]
    public void The_search_for_neighbours_respects_the_radius_that_the_caller_returns()
    {
        var crowd = new Crowd();
        for (var i = 0; i < 50; i++)
            Add(crowd, new Vector3(i * 3, 7, 0));
        var found = new List<float>();

        // The agents stand 3 apart, so those at X = 0 to 30 lie within 31, which makes 11. Handing
        // back the value received leaves the range as it was.
        crowd.Search(Vector3.Zero, 31, (agent, square) => Note(agent, square));
        Assert.Equal(11, found.Count);
        found.Clear();
        // Answering 0 shrinks the range to nothing after the first agent found, although many more
        // stand within 31 of X = 70.
        crowd.Search(new Vector3(70, 0, 0), 31, (agent, _) => Note(agent, 0));
        Assert.Single(found);
        // No step runs between the teleport and the search, so the search must already know the
        // new place.
        crowd.Agents[0].Teleport(new Vector3(500, 0, 500));
        found.Clear();
        crowd.Search(new Vector3(500, 0, 500), 5, (agent, square) => Note(agent, square));
        Assert.Equal([500], found);
        crowd.Clear();
        crowd.Search(Vector3.Zero, 1000, (agent, square) => Note(agent, square));
        // The list still holds the 500 of the previous search, so one entry means that the emptied
        // crowd added none.
        Assert.Single(found);

        float Note(CrowdAgent agent, float square)
        {
            found.Add(agent.Position.X);
            return square;
        }
    }

    [Fact]
    public void A_step_of_the_crowd_allocates_no_memory()
    {
        var crowd = new Crowd();
        for (var i = 0; i < 100; i++)
            Add(crowd, new Vector3(i % 10 * 4, 0, i / 10 * 4)).Wish = new Vector3(1, 0, 1);
        // One step runs before the measurement, so that memory needed once at the start isn't
        // counted.
        crowd.Step(Step);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
            crowd.Step(Step);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// The radius of 2 fixes the touching distance of 4 on which the limits in the tests are based.
    /// </summary>
    private static CrowdAgent Add(Crowd crowd, Vector3 place)
    {
        var agent = new CrowdAgent(place) { Radius = 2, MaxSpeed = 10, NeighborDistance = 15 };
        crowd.Add(agent);
        return agent;
    }

    private static (List<Vector3> Places, float Nearest) March(int count)
    {
        var crowd = new Crowd();
        for (var i = 0; i < count; i++)
        {
            var side = i < count / 2 ? -1 : 1;
            var rank = i % (count / 2);
            // For a count of 200, agent 113 has side 1 and rank 13, so it starts at X = 46, Z = 18
            // and walks towards negative X. Agent 13 starts at X = -46 on the same Z, so the two
            // meet head-on.
            Add(crowd, new Vector3(side * (40 + rank / 10 * 6), 0, rank % 10 * 6)).Wish = new Vector3(-side * 10, 0, 0);
        }

        var nearest = float.MaxValue;
        for (var step = 0; step < 900; step++)
        {
            crowd.Step(Step);
            if (step % 10 != 0)
                continue;
            foreach (var one in crowd.Agents)
            {
                crowd.Search(one.Position, 4, (other, square) =>
                {
                    // The search also finds the agent at its centre, whose distance of 0 would
                    // spoil the minimum. If no pair is ever sampled within 4, nearest stays at
                    // float.MaxValue and passes the caller's check.
                    if (other != one)
                        nearest = Math.Min(nearest, Vector3.Distance(one.Position, other.Position));
                    return square;
                });
            }
        }

        return ([.. crowd.Agents.Select(agent => agent.Position)], nearest);
    }
}
