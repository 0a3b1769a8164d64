/*
 * Moves a WorldAgent over the roads of the world map and checks what it reports, where it stands
 * and how its march is saved and restored. The constructor places the agent in Luoyang and records
 * its events in a list, each update with the waypoint at that moment. Tests give a destination
 * with MoveTo, let time pass with Run and then compare the list or the agent's state. A waypoint
 * of -1 means that the agent is between waypoints, where its road and the percentage on it tell
 * its place.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Shareproto;

namespace Hufu.World.Tests;

/// <summary>Tests a march from Luoyang over Hulao Pass to Xuchang, frame by frame.</summary>
public sealed class MarchTests : WorldTest
{
    private const int Luoyang = 1, Xuchang = 3, Hulao = 27;

    private readonly WorldAgent agent;
    private readonly List<string> told = [];

    public MarchTests()
    {
        WorldPreview.Show();
        agent = new Node("marcher").Add(new WorldAgent { Speed = 60 });
        // The waypoint is read while the event is raised, so each line shows where the agent was
        // then and not where it ended up.
        agent.onUpdatePathInfo.Add((_, state) => told.Add($"{state} {agent.CurrentWaypoint}"));
        agent.onMoveComplete.Add(_ => told.Add("complete"));
        agent.SetPosition(Luoyang);
    }

    [Fact]
    public void A_march_tells_each_waypoint_rests_in_cities_and_arrives()
    {
        agent.CityStayTime = 2;
        agent.MoveTo(Xuchang);
        var first = Roads.GetPath(Luoyang, Hulao)!.Length / agent.Speed;
        Run(first * 0.5);
        Assert.Equal(-1, agent.CurrentWaypoint);
        Assert.InRange(agent.CurrentPathPercent, 0.4f, 0.6f);
        // This is one second past the arrival at Hulao. The stay lasts two seconds, so the agent
        // must still be there.
        Run(first * 0.5 + 1);
        Assert.Equal(Hulao, agent.CurrentWaypoint);
        Run(60);
        // Updates from the open road are left out, because the test is about the waypoints and
        // their order.
        Assert.Equal(["Runing 1", "Runing 27", "Runing 3", "ArrivedTarget 3", "complete"], told.Where(static line => line != "Runing -1"));
        Assert.False(agent.IsMoving);

        told.Clear();
        // The agent already stands at its destination, so the march completes within the call,
        // without an update or a frame.
        agent.MoveTo(Xuchang);
        Assert.Equal(["complete"], told);
    }

    [Fact]
    public void A_team_is_found_in_its_city_and_where_it_was_last_told_to_be()
    {
        var march = new MoveData { CurrentCityId = Xuchang };
        Assert.Equal(Roads.GetWaypoint(Xuchang)!.Position, Util.GetPosition(march));

        var road = Roads.GetPath(Luoyang, Hulao)!;
        // Without a city, the position comes from the last path message. Until there is one, the
        // result is null.
        march.CurrentCityId = -1;
        Assert.Null(Util.GetPosition(march));
        march.PathData = new RunPathAck { Path = new PathInfo { CurPath = (uint)road.Id, CurPer = 0.5f } };
        Assert.Equal(road.GetPositionOnPath(0.5f), Util.GetPosition(march));
    }

    [Fact]
    public void A_paused_march_stands_and_goes_on_from_there()
    {
        agent.MoveTo(Xuchang);
        Run(1);
        agent.IsPause = true;
        var place = agent.Position;
        Run(2);
        Assert.Equal(place, agent.Position);
        agent.IsPause = false;
        Run(1);
        Assert.NotEqual(place, agent.Position);
        Assert.Contains("PauseRun -1", told);
    }

    [Fact]
    public void A_march_can_end_on_a_road_and_turn_around_there()
    {
        var road = Roads.GetPath(Hulao, Xuchang)!;
        agent.MoveTo(road.Id, 0.25f);
        Run(60);
        // The percentage belongs to the road and not to the direction of travel, so it ends at
        // exactly the requested value, whichever end the agent came from.
        Assert.Equal((road.Id, 0.25f), (agent.CurrentPath, agent.CurrentPathPercent));
        agent.MoveTo(road.Id, 0.1f);
        Run(10);
        Assert.Equal(0.1f, agent.CurrentPathPercent, 0.001f);
        agent.MoveTo(Luoyang);
        Run(60);
        Assert.Equal(Luoyang, agent.CurrentWaypoint);
        Assert.Equal(3, told.Count(static line => line == "complete"));
    }

    [Theory]
    [InlineData(-1f)]
    [InlineData(0.6f)]
    public void The_server_and_the_memory_bring_a_march_back(float end)
    {
        // A negative end stands for a march to a city. Otherwise the march ends at this part of
        // the road.
        if (end < 0)
            agent.MoveTo(Xuchang);
        else
            agent.MoveTo(Roads.GetPath(Hulao, Xuchang)!.Id, end);
        Run(4);
        var path = agent.GeneratePathInfo(RunState.Runing);
        var snapshot = agent.Snapshoot();
        var road = agent.CurrentPath;
        var percent = agent.CurrentPathPercent;

        var other = new Node("other").Add(new WorldAgent { Speed = 60 });
        // Restores from the server's form of the march. A paused march still counts as moving,
        // because its destination is not reached yet.
        other.Restore(path, RunState.PauseRun);
        Assert.Equal((road, true, true), (other.CurrentPath, other.IsPause, other.IsMoving));
        Assert.Equal(percent, other.CurrentPathPercent, 0.001f);
        Assert.Equal(path.WayPoint, other.GeneratePathInfo(RunState.Runing).WayPoint);

        // The snapshot replaces the paused state, so the second agent goes on. Both then march in
        // the same frames and must end at the same place.
        other.Restore(snapshot);
        Run(60);
        Assert.Equal((agent.CurrentPath, agent.CurrentPathPercent), (other.CurrentPath, other.CurrentPathPercent));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_march_that_begins_on_a_road_counts_its_start_in_the_direction_of_travel(bool isBackwards)
    {
        var road = Roads.GetPath(Hulao, Xuchang)!;
        agent.MoveTo(road.Id, 0.25f);
        Run(60);
        // The agent stands at 0.25 of the road. If it leaves towards the road's end, it starts at
        // 0.25 of its way. In the other direction it starts at 1 - 0.25 = 0.75.
        var towardsEnd = road.EndPointId == (isBackwards ? Hulao : Xuchang);
        agent.MoveTo(isBackwards ? Luoyang : Xuchang);
        Assert.Equal(towardsEnd ? 0.25f : 0.75f, agent.GeneratePathInfo(RunState.Runing).StartPer, 0.001f);
    }

    [Fact]
    public void A_listener_can_change_a_march_s_destination_while_it_is_told_of_it()
    {
        var isTurned = false;
        agent.onUpdatePathInfo.Add((_, _) =>
        {
            if (isTurned || agent.CurrentWaypoint != Hulao)
                return;
            // Must be set before MoveTo, because the new march can raise this event again while
            // the agent is still at Hulao, and the listener would call itself without end.
            isTurned = true;
            agent.MoveTo(Luoyang);
        });
        agent.MoveTo(Xuchang);
        Run(60);
        Assert.Equal(Luoyang, agent.CurrentWaypoint);
        // The abandoned march to Xuchang must not report completion, so one report remains for two
        // calls of MoveTo.
        Assert.Single(told, "complete");
    }

    [Fact]
    public void A_hidden_figure_marches_on_and_needs_no_land_in_sight()
    {
        // Hiding the figure must not stop the march, and its height must follow the land even
        // though no land is streamed. Switching off the agent's own node, further down, does stop
        // it.
        agent.LandModel = new Node("figure", agent.Node) { Active = false };
        TerrainStreamManager.Instance.ShouldStreaming = false;
        agent.SetPosition(29);
        agent.MoveTo(5);
        Run(5);
        Assert.Equal(WorldGround.GetPointOnLand(agent.Position), agent.Position);
        Assert.True(agent.IsMoving);
        agent.Node.Active = false;
        var place = agent.Position;
        Run(1);
        Assert.Equal(place, agent.Position);
    }
}
