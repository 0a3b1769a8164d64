using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.World;

/// <summary>The player's own figure on the map. It travels to cities and monsters, and reports its route to the server.</summary>
public sealed class WorldPlayerNew : Component, IPlayerFigure
{
    private const int NoCity = -1;

    /// <summary>The city where new players start.</summary>
    private const int FirstCity = 8;

    private const long NoMonster = -1;

    private WorldAgent agent = null!;
    private MonsterEncounter encounter = null!;
    private Action<WorldAgent>? completed;

    /// <summary>Why the player travels to a city. The page about the journey shows this reason.</summary>
    private EventArgs? reason;

    public Action? OnReachCityOpenPanel { get; set; }

    public bool IsMoving => agent.IsMoving;

    public bool IsPause => agent.IsPause;

    public Vector3 Position => agent.Position;

    public bool IsCameraLeading => WorldCameraController.Instance is { IsLeading: true };

    private static WorldEventCenter Events => WorldEventCenter.Instance;

    public void SetAgentSpeed(float speed) => agent.Speed = speed;

    public void GotoCity(int startCityId, int endCityId, EventArgs? args = null)
    {
        var cities = WorldCityCityTable.Instance;
        reason = args;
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

        Player.CurrentCityId = NoCity;
        Player.TargetType = TargetType.TARGET_CITY;
        Player.TargetCityId = endCityId;
        Player.ReturnFromBattle = false;
        if (IsMoving)
            Events.TriggerEvent(WorldEventType.WORLD_EVENT_CHANGE_PATH);
        if (cities.findById(startCityId) is { } start)
            agent.SetPosition(start.Waypoint);
        Events.TriggerEvent(WorldEventType.WORLD_EVENT_START_MOVE);
        completed = OnReachCity;
        agent.MoveTo(target.Waypoint);
        agent.IsPause = false;
        UpdateMoveUI(args);
    }

    public void GotoMonster(long monsterId)
    {
        if (Player.TargetType == TargetType.TARGET_MONSTER && Player.TargetMonsterId == monsterId)
        {
            if (IsPause)
                Resume();
            else if (IsMoving)
                SetCamera(CameraMode.FOLLOW_PLAYER);
            else
                OnReachMonster(agent);
            return;
        }

        if (WorldMonsterManager.Instance?.GetWorldMonster(monsterId) is not { } monster)
            return;
        Player.CurrentCityId = NoCity;
        Player.TargetType = TargetType.TARGET_MONSTER;
        Player.TargetMonsterId = monsterId;
        Player.ReturnFromBattle = false;
        SetCamera(CameraMode.FOLLOW_PLAYER);
        if (IsMoving)
            Events.TriggerEvent(WorldEventType.WORLD_EVENT_CHANGE_PATH);
        Events.TriggerEvent(WorldEventType.WORLD_EVENT_START_MOVE);
        agent.Stop();
        agent.IsPause = false;
        completed = OnReachMonster;
        agent.MoveTo(monster.PathId, monster.PathPercent);
        UpdateMoveUI(null);
    }

    public void ReturnFromMonster() => GotoCity(Player.CurrentCityId, Player.CampCityId);

    public void GotoNearestCity() => GotoCity(Player.CurrentCityId, FindNearestCity());

    public void Pause()
    {
        Events.TriggerEvent(WorldEventType.WORLD_EVENT_PAUSE_MOVE);
        SetCamera(CameraMode.DRAG_MODE);
        agent.IsPause = true;
        UpdateMoveUI(reason);
    }

    public void Resume()
    {
        Events.TriggerEvent(WorldEventType.WORLD_EVENT_RESUME_MOVE);
        SetCamera(CameraMode.FOLLOW_PLAYER);
        agent.IsPause = false;
        UpdateMoveUI(reason);
    }

    public long? FindQuest(LocalQuestData quest)
    {
        var id = (ulong)quest.UID;
        var monsters = WorldMonsterManager.Instance;
        var place = monsters?.GetWorldMonster(WorldMonster.MonsterType.QUEST_BATTLE, id) ?? monsters?.GetWorldMonster(WorldMonster.MonsterType.QUEST_DISCOVERY, id);
        return place?.MonsterId;
    }

    public void ShowPlace(Vector3 place, Action? shown)
    {
        SetCamera(CameraMode.DRAG_MODE);
        Util.EnterWorld(() =>
        {
            WorldCameraController.Instance!.FocusToPosition(place);
            shown?.Invoke();
        });
    }

    /// <summary>Returns the city nearest to the figure, measured in a straight line; -1 if there is none.</summary>
    public int FindNearestCity()
    {
        var nearest = NoCity;
        var least = float.MaxValue;
        foreach (var city in WorldCityCityTable.Instance)
        {
            if (WorldPathManager.Instance?.GetWaypoint(city.Waypoint) is not { } waypoint)
                continue;
            var distance = Vector3.DistanceSquared(waypoint.Position, Position);
            if (distance < least)
            {
                nearest = city.ID;
                least = distance;
            }
        }

        return nearest;
    }

    /// <summary>
    /// Places the figure when the world is loaded: in the player's city, or on the road at the position that the server has stored.
    /// </summary>
    public void Restore()
    {
        var city = Player.CurrentCityId == 0 ? FirstCity : Player.CurrentCityId;
        if (WorldCityCityTable.Instance.findById(city) is { } row)
            agent.SetPosition(row.Waypoint);
        else if (city == NoCity && Player.PlayerPath is { Path: not null } path)
            RecoverFromMessage(path);
    }

    /// <summary>
    /// Restores the target of the player's journey after a reconnect, because the reconnect has deleted the target. If the figure has reached a city
    /// but the server doesn't know this yet, also reports the arrival to the server.
    /// </summary>
    public void Remind()
    {
        if (Player.PlayerPath?.Path is not { } path)
            return;
        if (IsMoving)
        {
            TakeTarget(path);
        }
        else if (Player.CurrentCityId == NoCity && (TargetType)path.RunTarget == TargetType.TARGET_CITY)
        {
            TakeTarget(path);
            Complete(agent);
        }
    }

    protected override void OnWake()
    {
        IPlayerFigure.Current = this;
        agent = Node.Get<WorldAgent>()!;
        encounter = new MonsterEncounter(this);

        // Reading this property creates the object that sends the world's events. Do this before the first event, because the tutorial can only
        // listen to an object that already exists.
        _ = Events;
        agent.Speed = Const.WorldPlayerSpeed;
        agent.SetIsPlayer(true);
        agent.onDrawPath.Add(Draw);
        agent.onUpdatePathInfo.Add(Report);
        agent.onMoveComplete.Add(Complete);
    }

    protected override void OnDestroy()
    {
        if (IPlayerFigure.Current == this)
            IPlayerFigure.Current = null;
    }

    private static void SetCamera(CameraMode mode) => WorldCameraController.Instance?.WorldCameraMode = mode;

    /// <summary>Opens or updates the page that shows the journey. Doesn't open it if the figure has already arrived.</summary>
    private void UpdateMoveUI(EventArgs? args)
    {
        if (MenuManager.Instance.isPageShowed(PAGE_MOVE_INFO))
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MOVE_INFO_UPDATE_UI, args);
        else if (IsMoving)
            MenuManager.Instance.showPage(PAGE_MOVE_INFO, args, _ => HideMoveUIAtRest());
    }

    /// <summary>Closes the page that shows the player's journey, if the journey is already over. Called when the page has opened.</summary>
    private void HideMoveUIAtRest()
    {
        if (!IsDestroyed && !IsMoving)
            MenuManager.Instance.hidePage(PAGE_MOVE_INFO);
    }

    private void TakeTarget(PathInfo path)
    {
        Player.TargetType = (TargetType)path.RunTarget;
        if (Player.TargetType == TargetType.TARGET_CITY)
        {
            Player.TargetCityId = (int)path.TargetID;
            completed = OnReachCity;
        }
        else if (Player.TargetType == TargetType.TARGET_MONSTER)
        {
            Player.TargetMonsterId = (long)path.TargetID;
            completed = OnReachMonster;
        }
    }

    private void RecoverFromMessage(RunPathAck message)
    {
        TakeTarget(message.Path);
        agent.Restore(message.Path, message.State);
        if (IsMoving)
        {
            UpdateMoveUI(null);
            SetCamera(IsPause ? CameraMode.DRAG_MODE : CameraMode.FOLLOW_PLAYER);
        }
        else if (completed != null)
        {
            MenuManager.Instance.registerEvent(Const.UIEvents.EVENT_RESTORE_LAST_WORLD_UI, ArriveLate);
        }
    }

    /// <summary>Completes a journey that ended while the player was offline. Called when the main screen is open.</summary>
    private void ArriveLate(EventArgs args)
    {
        MenuManager.Instance.unregisteEvent(Const.UIEvents.EVENT_RESTORE_LAST_WORLD_UI, ArriveLate);
        if (!IsDestroyed)
            Complete(agent);
    }

    private void Draw(IReadOnlyList<int> way, float start, float end, bool isVisible)
    {
        if (isVisible)
            WorldRoad.Instance?.highlight(way, start, end);
        else
            WorldRoad.Instance?.clearHighlight(way);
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

    private void OnReachMonster(WorldAgent marcher)
    {
        var monster = Player.TargetMonsterId;
        var isBack = Player.ReturnFromBattle;
        completed = null;
        MenuManager.Instance.hidePage(PAGE_MOVE_INFO);
        SetCamera(CameraMode.DRAG_MODE);
        Player.TargetType = TargetType.TARGET_NONE;
        Player.TargetMonsterId = NoMonster;
        Player.ReturnFromBattle = false;
        if (LevelLoader.IsLoadingLevel)
            StartTask(MeetOnceLoaded());
        else
            encounter.ReachMonster(monster, isBack);

        // Waits until the world is loaded, and then begins the encounter with the monster. Needed if the player's figure already stands beside the
        // monster when the player enters the world, for example after a battle.
        IEnumerator<Wait> MeetOnceLoaded()
        {
            yield return Wait.Until(static () => !LevelLoader.IsLoadingLevel);
            encounter.ReachMonster(monster, isBack);
        }
    }

    /// <summary>Whether a window or the camp is open or about to open. A city's page must not open on top of them.</summary>
    private static bool IsWorldCovered => MenuManager.Instance.IsLoadingPage || MenuManager.Instance.PresentPages.Any(static page =>
        page.Layer is 2 or 3 && page.PageName != PAGE_CITY_OPERATION || page.PageName == PAGE_CAMP);

    private void ReachCity(int city)
    {
        completed = null;
        reason = null;
        MenuManager.Instance.hidePage(PAGE_MOVE_INFO);
        var wasFollowed = WorldCameraController.Instance?.WorldCameraMode == CameraMode.FOLLOW_PLAYER;
        SetCamera(CameraMode.DRAG_MODE);
        Player.CurrentCityId = city;
        Player.TargetType = TargetType.TARGET_NONE;
        Player.TargetCityId = NoCity;
        NetHelper.arrivedCity(city);
        Events.TriggerEvent(WorldEventType.WORLD_EVENT_REACH_CITY, city);
        if (OnReachCityOpenPanel != null)
            OnReachCityOpenPanel();
        else if (wasFollowed && !IsWorldCovered && !LevelLoader.IsLoadingLevel && !TutorialSystem.Instance.IsUnderWay)
            MenuHelper.ShowCityOperationPage(city, Player.IsShowCitysfx == city);
    }
}
