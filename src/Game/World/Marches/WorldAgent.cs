using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>
/// Somebody who marches over the roads of the world: the player's figure, other players, teams, carts. Finds the way, goes it road by
/// road at its speed, rests in cities, keeps to the ground and tells of every change. This file holds the march itself.
/// </summary>
public sealed partial class WorldAgent : Component
{
    /// <summary>Up to this speed an agent goes in small steps with rests between them.</summary>
    private const float BASE_SPEED = 3;
    private const float MOVE_DELTA = 0.2f;

    private readonly AgentFigure figure;

    /// <summary>Holds each of its ways between two waypoints, so that traffic sets out without taking memory.</summary>
    private readonly List<int> wayFromWaypoint = new(RoadNetwork.LongWay);
    private RoadPlace? place;
    private List<int>? route;
    private int next;
    private float startPercent;
    private float endPercent;
    private double restsUntil;

    /// <summary>Counts its marches, as whoever hears of a step may send it another way.</summary>
    private int marches;

    public WorldAgent() => figure = new AgentFigure(this);

    /// <summary>A march has come to its target.</summary>
    public Notice<WorldAgent> onMoveComplete { get; } = new();

    /// <summary>Tells waypoints, the shares of the first and last road where the march begins and ends (-1: at the last waypoint), and whether it is to be seen.</summary>
    public Notice<IReadOnlyList<int>, float, float, bool> onDrawPath { get; } = new();

    /// <summary>Comes with every change of the march that the server must hear of.</summary>
    public Notice<WorldAgent, RunState> onUpdatePathInfo { get; } = new();

    public Node? LandModel { get; set; }

    public Node? WaterModel { get; set; }

    /// <summary>Length of road a second.</summary>
    public float Speed { get; set; }

    /// <summary>Seconds of rest in each city on the way.</summary>
    public float CityStayTime { get; set; }

    public string LandMoveSound { get; set; } = "";

    public string WaterMoveSound { get; set; } = "";

    /// <summary>What it stands for: a player, a team.</summary>
    public object? UserData { get; set; }

    /// <summary>It has a way to go, be it paused.</summary>
    public bool IsMoving => route != null;

    public bool IsPause
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (!IsMoving)
                return;
            onUpdatePathInfo.Raise(this, State);
            if (value && figure.Clip == AgentFigure.Run)
                figure.Play(AgentFigure.Idle);
        }
    }

    /// <summary>The waypoint that it stands on; -1 between two.</summary>
    public int CurrentWaypoint { get; private set; } = -1;

    /// <summary>The road that it is on; -1 for none.</summary>
    public int CurrentPath => place?.Road.Id ?? -1;

    /// <summary>The share of that road from its start.</summary>
    public float CurrentPathPercent => place?.Percent ?? 0;

    public Vector3 Position => Node.Position;

    /// <summary>How far it has got: the place in its way of the waypoint behind it, and the share of the road beyond that.</summary>
    internal (int Passed, float Share) Progress => (Math.Max(0, next - 1), place?.Travelled ?? 0);

    private static WorldPathManager Roads => WorldPathManager.Instance!;

    private RunState State => IsPause ? RunState.PauseRun : RunState.Runing;

    /// <summary>Places it on a waypoint.</summary>
    public void SetPosition(int waypoint)
    {
        Stop();
        if (Roads.GetWaypoint(waypoint) is { } found)
            StandAt(found);
    }

    /// <summary>Places it on a road, at a share from its start.</summary>
    public void SetPosition(int pathId, float percent)
    {
        Stop();
        if (Roads.GetPath(pathId) is { } road)
            StandAt(new RoadPlace(road, percent, IsReverse: false));
    }

    public void LookAt(int waypoint)
    {
        if (Roads.GetWaypoint(waypoint) is { } found)
            Face(found.Position);
    }

    public void LookAt(int pathId, float percent)
    {
        if (Roads.GetPath(pathId) is { } road)
            Face(WorldGround.GetPointOnLand(road.GetPositionOnPath(percent)));
    }

    /// <summary>Marches to a waypoint. It stays where it is when no way leads there; so it does with all marches.</summary>
    public void MoveTo(int waypoint)
    {
        Stop();
        if (CurrentWaypoint == waypoint)
        {
            onMoveComplete.Raise(this);
            return;
        }

        Start(CurrentWaypoint >= 0 ? RoadNetwork.Instance.Route(CurrentWaypoint, waypoint, wayFromWaypoint) : FindWay(waypoint), -1);
    }

    /// <summary>Marches to a share of a road.</summary>
    public void MoveTo(int pathId, float percent)
    {
        Stop();
        if (Roads.GetPath(pathId) is { } target)
            Start(FindWay(target, percent), percent);
    }

    /// <summary>Marches a ready way; its first and last waypoints are the ends of the first and last road.</summary>
    public void MoveTo(IReadOnlyList<int> waypoints, float percent)
    {
        Stop();
        Start([.. waypoints], percent);
    }

    /// <summary>Ends the march where it stands; nobody is told that it is complete.</summary>
    public void Stop()
    {
        marches++;
        if (route == null)
            return;
        var left = route;
        route = null;
        onDrawPath.Raise(left, startPercent, endPercent, false);
    }

    /// <summary>Shows the figure for land or water with a motion.</summary>
    public void PlayAnimation(bool isWater, string name)
    {
        figure.Show(isWater);
        figure.Play(name);
    }

    /// <summary>Marks its figures as the player's own.</summary>
    public void SetIsPlayer(bool isPlayer) => LandModel?.Get<WorldAgentSpritesAnimation>()?.SetIsPlayer(isPlayer);

    /// <summary>Goes on with the motion after the figure was hidden.</summary>
    public void ResumeAnimate() => figure.Resume();

    /// <summary>Takes another figure for the land.</summary>
    internal void ChangeLandModel(Node model)
    {
        LandModel!.Active = false;
        LandModel = model;
        figure.Show(isWater: false);
    }

    protected override void OnWake() => figure.Show(isWater: false);

    protected override void OnDisable() => figure.Stop();

    protected override void OnUpdate()
    {
        if (IsMoving && !IsPause && Time.Now >= restsUntil)
            March();
    }

    /// <summary>The way from where it is to a waypoint, beginning with the waypoint behind it; so does the next.</summary>
    internal List<int> FindWay(int waypoint)
    {
        if (CurrentWaypoint >= 0)
            return Roads.GeneratePathWaypointToWaypoint(CurrentWaypoint, waypoint);
        return place != null ? FromHere(Roads.GeneratePathPathToWaypoint(CurrentPath, waypoint)) : [];
    }

    internal List<int> FindWay(WorldPath target, float percent)
    {
        if (CurrentWaypoint < 0 && place?.Road == target)
        {
            var ahead = percent < CurrentPathPercent ? target.StartPointId : target.EndPointId;
            return [target.FarEnd(ahead), ahead];
        }

        List<int> way = [];
        if (CurrentWaypoint >= 0)
            way = Roads.GeneratePathWaypointToPath(CurrentWaypoint, target.Id);
        else if (place != null)
            way = FromHere(Roads.GeneratePathPathToPath(CurrentPath, target.Id, percent));
        if (way.Count > 0)
            way.Add(target.FarEnd(way[^1]));
        return way;
    }

    /// <summary>Puts the end of the present road that lies behind in front of the way.</summary>
    private List<int> FromHere(List<int> way)
    {
        if (way.Count > 0)
            way.Insert(0, place!.Value.Road.FarEnd(way[0]));
        return way;
    }

    private void Start(List<int> way, float end)
    {
        if (way.Count < 2)
            return;
        if (CurrentWaypoint < 0 && place is { } here)
            place = here with { IsReverse = way[0] != here.Road.StartPointId };
        else if (Roads.GetPath(way[0], way[1]) is { } road)
            place = RoadPlace.Enter(road, way[0]);
        else
            return;
        route = way;
        next = 1;
        endPercent = end;
        startPercent = CurrentPathPercent;
        Begin(isReported: true);
    }

    private void Begin(bool isReported)
    {
        onDrawPath.Raise(route!, startPercent, endPercent, true);
        if (isReported)
            onUpdatePathInfo.Raise(this, State);
        restsUntil = 0;
        OnUpdate();
    }

    /// <summary>One step, and the rest after it.</summary>
    private void March()
    {
        var march = marches;
        var isSlow = Speed is > 0 and <= BASE_SPEED;
        place = place!.Value.Advance(isSlow ? MOVE_DELTA : Speed * Time.Delta, Bound(), out var goesOn);
        var isInCity = false;
        if (!goesOn && next < route!.Count - 1 && EnterNextRoad())
        {
            goesOn = true;
            isInCity = Roads.GetWaypoint(route[next - 1])!.HasCity;
        }

        Step(place.Value.Position, !goesOn || isInCity);
        var rest = isSlow ? MOVE_DELTA / Speed : 0;
        if (isInCity && CityStayTime > 0)
            rest = CityStayTime;
        restsUntil = Time.Now + rest;
        Pass(place.Value.Waypoint);
        if (!goesOn && march == marches)
            Arrive();
    }

    /// <summary>How far the march goes on the present road, in the direction of travel.</summary>
    private float Bound() => next == route!.Count - 1 && endPercent >= 0 ? place!.Value.Turn(endPercent) : 1;

    private bool EnterNextRoad()
    {
        if (Roads.GetPath(route![next], route[next + 1]) is not { } road)
            return false;
        place = RoadPlace.Enter(road, route[next]);
        next++;
        return true;
    }

    private void Step(Vector3 point, bool isIdle)
    {
        point = WorldGround.GetPointOnLand(point, out var isWater);
        Face(point);
        Node.Position = point;
        PlayAnimation(isWater, isIdle ? AgentFigure.Idle : AgentFigure.Run);
    }

    private void Face(Vector3 point)
    {
        if (point != Node.Position)
            Node.Rotation = Turns.Towards(point - Node.Position);
    }

    private void Pass(int waypoint)
    {
        if (waypoint == CurrentWaypoint)
            return;
        CurrentWaypoint = waypoint;
        if (waypoint >= 0)
            onUpdatePathInfo.Raise(this, RunState.Runing);
    }

    private void Arrive()
    {
        onDrawPath.Raise(route!, startPercent, endPercent, false);
        onUpdatePathInfo.Raise(this, RunState.ArrivedTarget);
        route = null;
        onMoveComplete.Raise(this);
    }

    private void StandAt(WorldWaypoint waypoint)
    {
        place = null;
        CurrentWaypoint = waypoint.Id;
        StandAt(waypoint.Position);
    }

    private void StandAt(RoadPlace there)
    {
        place = there;
        CurrentWaypoint = there.Waypoint;
        StandAt(there.Position);
    }

    internal void StandAt(Vector3 point)
    {
        Node.Position = WorldGround.GetPointOnLand(point, out var isWater);
        PlayAnimation(isWater, AgentFigure.Idle);
    }
}
