using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>
/// Moves the player's figure, another player, a team or a cart along the roads of the world. Finds the route, rests in cities on the way, and raises
/// events when the march changes.
/// </summary>
public sealed partial class WorldAgent : Component
{
    /// <summary>
    /// Agents with this speed or less don't move in every frame. Instead, they jump ahead by <see cref="MOVE_DELTA"/>, then pause until the next jump
    /// is due.
    /// </summary>
    private const float BASE_SPEED = 3;
    private const float MOVE_DELTA = 0.2f;

    private readonly AgentFigure figure;

    /// <summary>A list for the route from one waypoint to another. It is reused, so that a new march doesn't allocate a new list.</summary>
    private readonly List<int> wayFromWaypoint = new(RoadNetwork.LongWay);
    private RoadPlace? place;
    private List<int>? route;
    private int next;
    private float startPercent;
    private float endPercent;
    private double restsUntil;

    /// <summary>
    /// Number of times that <see cref="Stop"/> was called. Every new march also begins with a call of <see cref="Stop"/>. So if the number changes
    /// while <see cref="March"/> runs, an event handler has stopped the march or started a new one. In this case, <see cref="March"/> doesn't report
    /// an arrival.
    /// </summary>
    private int marches;

    public WorldAgent() => figure = new AgentFigure(this);

    /// <summary>Raised when a march reaches its target.</summary>
    public Notice<WorldAgent> onMoveComplete { get; } = new();

    /// <summary>
    /// Raised to show or hide the route of a march. First argument: ids of the route's waypoints. Second: where the march begins on the first road.
    /// Third: where the march ends on the last road, or -1 if it ends at the last waypoint. Fourth: true to show the route, false to hide it. A
    /// position on a road is a number from 0 (at <see cref="WorldPath.StartPointId"/>) to 1 (at <see cref="WorldPath.EndPointId"/>).
    /// </summary>
    public Notice<IReadOnlyList<int>, float, float, bool> onDrawPath { get; } = new();

    /// <summary>Raised when the march begins, pauses, continues, passes a waypoint or ends. The server must be told of these changes.</summary>
    public Notice<WorldAgent, RunState> onUpdatePathInfo { get; } = new();

    public Node? LandModel { get; set; }

    public Node? WaterModel { get; set; }

    /// <summary>Speed in world units per second.</summary>
    public float Speed { get; set; }

    /// <summary>Seconds for which the march pauses in each city on the way.</summary>
    public float CityStayTime { get; set; }

    public string LandMoveSound { get; set; } = "";

    public string WaterMoveSound { get; set; } = "";

    /// <summary>The player or team that the agent represents.</summary>
    public object? UserData { get; set; }

    /// <summary>True during a march, even while it is paused.</summary>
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

    /// <summary>Id of the waypoint (an end of a road, such as a city) where the agent is now. -1 while the agent is between two waypoints.</summary>
    public int CurrentWaypoint { get; private set; } = -1;

    /// <summary>Id of the current road; -1 if there is none.</summary>
    public int CurrentPath => place?.Road.Id ?? -1;

    /// <summary>Position on the current road, as a fraction from the road's start.</summary>
    public float CurrentPathPercent => place?.Percent ?? 0;

    public Vector3 Position => Node.Position;

    /// <summary>
    /// The agent's progress on its route: the index of the last waypoint that it has passed, and how much of the road to the next waypoint it has
    /// covered, from 0 to 1.
    /// </summary>
    internal (int Passed, float Share) Progress => (Math.Max(0, next - 1), place?.Travelled ?? 0);

    private static WorldPathManager Roads => WorldPathManager.Instance!;

    private RunState State => IsPause ? RunState.PauseRun : RunState.Runing;

    /// <summary>Ends the march and places the agent at a waypoint.</summary>
    public void SetPosition(int waypoint)
    {
        Stop();
        if (Roads.GetWaypoint(waypoint) is { } found)
            StandAt(found);
    }

    /// <summary>Ends the march and places the agent on a road.</summary>
    /// <param name="pathId">Id of the road.</param>
    /// <param name="percent">The position on the road: 0 is its start, 1 is its end.</param>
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

    /// <summary>Marches to a waypoint. If there is no route to it, the agent stays where it is.</summary>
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

    /// <summary>Marches to a point on a road. <paramref name="percent"/> is a fraction that is measured from the road's start.</summary>
    public void MoveTo(int pathId, float percent)
    {
        Stop();
        if (Roads.GetPath(pathId) is { } target)
            Start(FindWay(target, percent), percent);
    }

    /// <summary>Marches along a given route.</summary>
    /// <param name="waypoints">Ids of the waypoints on the route. A road leads from each waypoint to the next. If the march begins or ends in the
    /// middle of a road, the list contains both ends of that road.</param>
    /// <param name="percent">Where the march ends on the last road: 0 is the road's <see cref="WorldPath.StartPointId"/>, 1 is its <see
    /// cref="WorldPath.EndPointId"/>. -1 if the march ends at the last waypoint.</param>
    public void MoveTo(IReadOnlyList<int> waypoints, float percent)
    {
        Stop();
        Start([.. waypoints], percent);
    }

    /// <summary>Ends the march at the current position, without raising <see cref="onMoveComplete"/>.</summary>
    public void Stop()
    {
        marches++;
        if (route == null)
            return;
        var left = route;
        route = null;
        onDrawPath.Raise(left, startPercent, endPercent, false);
    }

    /// <summary>Plays an animation. The agent has one figure for land and another for water; the one that fits is shown.</summary>
    public void PlayAnimation(bool isWater, string name)
    {
        figure.Show(isWater);
        figure.Play(name);
    }

    /// <summary>Sets whether the figure belongs to the player. If so, the ground below it glows.</summary>
    public void SetIsPlayer(bool isPlayer) => LandModel?.Get<WorldAgentSpritesAnimation>()?.SetIsPlayer(isPlayer);

    /// <summary>Resumes the animation after the figure was hidden.</summary>
    public void ResumeAnimate() => figure.Resume();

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

    /// <summary>
    /// Returns the waypoints on the route from the agent's position to the given waypoint. If the agent is on a road between two waypoints, the route
    /// starts with the waypoint behind the agent.
    /// </summary>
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

    /// <summary>Adds the waypoint behind the agent to the start of a route.</summary>
    /// <param name="way">A route that starts at the waypoint ahead of the agent.</param>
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

    /// <summary>Moves the agent one step, and sets how long it pauses afterwards.</summary>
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

    /// <summary>
    /// Returns how far the agent follows the current road: 1 means up to its end, 0.5 up to its middle. The result is 1 unless the agent's
    /// destination is on this road.
    /// </summary>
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
