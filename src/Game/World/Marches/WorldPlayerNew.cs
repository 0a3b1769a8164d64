using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>
/// The player's own figure: travels to cities, tells the server of every change of its way, and takes the camera along. Where it is
/// stands in the player's model, so that it outlives the scene.
/// </summary>
public sealed class WorldPlayerNew : Component
{
    private const int NoCity = -1;

    /// <summary>Where players stand who have never been anywhere.</summary>
    private const int FirstCity = 8;

    private WorldAgent agent = null!;
    private Action<WorldAgent>? completed;

    /// <summary>Takes the place of the city's page when the figure arrives; for guides.</summary>
    public Action? OnReachCityOpenPanel { get; set; }

    public bool IsMoving => agent.IsMoving;

    public bool IsPause => agent.IsPause;

    public Vector3 Position => agent.Position;

    private static PlayerData Player => PlayerData.Instance;

    private static WorldEventCenter Events => WorldEventCenter.Instance;

    public void SetAgentSpeed(float speed) => agent.Speed = speed;

    /// <param name="startCityId">Where the way begins; -1 from where the figure is.</param>
    public void GotoCity(int startCityId, int endCityId, EventArgs? args = null)
    {
        var cities = WorldCityCityTable.Instance;
        if (endCityId == Player.CurrentCityId)
        {
            ReachCity(endCityId);
            return;
        }

        if (cities.findById(endCityId) is not { } target)
            return;
        SetCamera(CameraMode.FOLLOW_PLAYER);
        if (Player.TargetType == TargetType.TARGET_CITY && Player.TargetCityId == endCityId)
        {
            if (IsMoving && !IsPause)
                return;
            if (IsPause)
                Resume();
        }

        (Player.CurrentCityId, Player.TargetType, Player.TargetCityId) = (NoCity, TargetType.TARGET_CITY, endCityId);
        Player.ReturnFromBattle = false;
        if (IsMoving)
            Events.TriggerEvent(WorldEventType.WORLD_EVENT_CHANGE_PATH);
        if (cities.findById(startCityId) is { } start)
            agent.SetPosition(start.Waypoint);
        Events.TriggerEvent(WorldEventType.WORLD_EVENT_START_MOVE);
        completed = OnReachCity;
        agent.MoveTo(target.Waypoint);
        agent.IsPause = false;
        MenuManager.Instance.showPage(Const.Menu.PAGE_MOVE_INFO, args);
    }

    public void GotoNearestCity() => GotoCity(Player.CurrentCityId, FindNearestCity());

    public void Pause()
    {
        Events.TriggerEvent(WorldEventType.WORLD_EVENT_PAUSE_MOVE);
        SetCamera(CameraMode.DRAG_MODE);
        agent.IsPause = true;
    }

    public void Resume()
    {
        Events.TriggerEvent(WorldEventType.WORLD_EVENT_RESUME_MOVE);
        SetCamera(CameraMode.FOLLOW_PLAYER);
        agent.IsPause = false;
    }

    /// <summary>The nearest as the crow flies; -1 when there is none.</summary>
    public int FindNearestCity()
    {
        var (nearest, least) = (NoCity, float.MaxValue);
        foreach (var city in WorldCityCityTable.Instance)
        {
            if (WorldPathManager.Instance?.GetWaypoint(city.Waypoint) is not { } waypoint)
                continue;
            var distance = Vector3.DistanceSquared(waypoint.Position, Position);
            if (distance < least)
                (nearest, least) = (city.ID, distance);
        }

        return nearest;
    }

    /// <summary>Places it when the world appears: in its city, or on the road where the server knows it.</summary>
    public void Restore()
    {
        var city = Player.CurrentCityId == 0 ? FirstCity : Player.CurrentCityId;
        if (WorldCityCityTable.Instance.findById(city) is { } row)
            agent.SetPosition(row.Waypoint);
        else if (city == NoCity && Player.PlayerPath is { Path: not null } path)
            RecoverFromMessage(path);
    }

    protected override void OnWake()
    {
        agent = Node.Get<WorldAgent>()!;
        agent.Speed = Const.WorldPlayerSpeed;
        agent.onDrawPath.Add(Draw);
        agent.onUpdatePathInfo.Add(Report);
        agent.onMoveComplete.Add(Complete);
    }

    private static void SetCamera(CameraMode mode) => WorldCameraController.Instance?.WorldCameraMode = mode;

    private void RecoverFromMessage(RunPathAck message)
    {
        Player.TargetType = (TargetType)message.Path.RunTarget;
        if (Player.TargetType == TargetType.TARGET_CITY)
            (Player.TargetCityId, completed) = ((int)message.Path.TargetID, OnReachCity);
        agent.Restore(message.Path, message.State);
        if (IsMoving)
            SetCamera(IsPause ? CameraMode.DRAG_MODE : CameraMode.FOLLOW_PLAYER);
        else if (completed != null)
            MenuManager.Instance.registerEvent(Const.UIEvents.EVENT_RESTORE_LAST_WORLD_UI, ArriveLate);
    }

    /// <summary>A march that ended while the player was away has its effect when the main screen is there.</summary>
    private void ArriveLate(EventArgs args)
    {
        MenuManager.Instance.unregisteEvent(Const.UIEvents.EVENT_RESTORE_LAST_WORLD_UI, ArriveLate);
        if (!IsDestroyed)
            Complete(agent);
    }

    private void Draw(IReadOnlyList<int> way, float start, float end, bool isVisible)
    {
        if (isVisible)
            WorldRoad.Instance?.Show(this, way, start, end, isTeam: false);
        else
            WorldRoad.Instance?.Clear(this);
    }

    private void Report(WorldAgent marcher, RunState state)
    {
        var path = marcher.GeneratePathInfo(state);
        path.RunTarget = (RunTargetType)Player.TargetType;
        path.TargetID = Player.TargetType switch
        {
            TargetType.TARGET_CITY => (ulong)Player.TargetCityId,
            TargetType.TARGET_MONSTER => (ulong)Player.TargetMonsterId,
            _ => 0,
        };
        NetHelper.setRunPath(state, path);
    }

    private void Complete(WorldAgent marcher)
    {
        var reaction = completed;
        completed = null;
        reaction?.Invoke(marcher);
    }

    private void OnReachCity(WorldAgent marcher) => ReachCity(Player.TargetCityId);

    private void ReachCity(int city)
    {
        completed = null;
        MenuManager.Instance.hidePage(Const.Menu.PAGE_MOVE_INFO);
        var wasFollowed = WorldCameraController.Instance?.WorldCameraMode == CameraMode.FOLLOW_PLAYER;
        SetCamera(CameraMode.DRAG_MODE);
        (Player.CurrentCityId, Player.TargetType, Player.TargetCityId) = (city, TargetType.TARGET_NONE, NoCity);
        NetHelper.arrivedCity(city);
        Events.TriggerEvent(WorldEventType.WORLD_EVENT_REACH_CITY, city);
        if (OnReachCityOpenPanel != null)
            OnReachCityOpenPanel();
        else if (wasFollowed && !LevelLoader.IsLoadingLevel)
            MenuHelper.ShowCityOperationPage(city);
    }
}
