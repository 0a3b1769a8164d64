using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>
/// The marker of one of the player's teams, or of their legion, on the march. It plans the route to any kind of target, sends marches that the player
/// ordered to the server, keeps the team's record up to date and handles the arrival.
/// </summary>
public sealed class WorldWarTeam : Component
{
    private const int OnRoad = -1;

    private WorldAgent agent = null!;

    public bool IsLegion { get; init; }

    public ulong LegionId { get; init; }

    public int TeamIndex { get; init; }

    /// <summary>The record of the march in the player's model.</summary>
    public required MoveData MoveData { get; init; }

    /// <summary>True if the march was received from the server, which then need not be informed of it.</summary>
    public bool FromServer { get; set; }

    /// <summary>True if the team had a different target before.</summary>
    public bool IsSentAnew { get; set; }

    /// <summary>Number under which the route is highlighted. The legion's number is not used by any team.</summary>
    public int RoadId => IsLegion ? PlayerData.TeamNumber : TeamIndex;

    public bool IsMoving => agent.IsMoving;

    public float Speed => agent.Speed;

    public Vector3 Position => agent.Position;

    private static WorldData World => WorldData.Instance;

    /// <summary>Notifies the player of what the server does with a team on its own; null for the player's own orders.</summary>
    private ForceResourceNotification? News => FromServer && !IsLegion ? ForceResourceNotification.Instance : null;

    private ForceResourceNotification? NewsOfSetout => IsSentAnew ? News : null;

    /// <summary>Sets the speed. A value of 0 or less selects the current speed of the player's teams.</summary>
    public void UpdateTeamMoveSpeed(float speed) => agent.Speed = speed > 0 ? speed : Util.GetTeamMoveSpeed();

    /// <summary>Places the marker at the position in the record, without continuing the march.</summary>
    public void RecoverPosition()
    {
        if (MoveData is { IsOut: true, PathData.Path: { } path })
            agent.StandOn(path, MoveData.IsArrive);
        else if (WorldCityCityTable.Instance.findById(MoveData.CurrentCityId > 0 ? MoveData.CurrentCityId : Player.CampCityId) is { } city)
            agent.SetPosition(city.Waypoint);
    }

    public void GotoWorldWar(ulong worldWarId, bool force) =>
        Dispatch(TargetType.TARGET_WORLD_WAR, worldWarId, force, () => World.GetWorldWar(worldWarId) is { } war ? ToGate(war.City2) : null);

    public void GotoMiniWorldWar(ulong miniWorldWarId, bool force) =>
        Dispatch(TargetType.TARGET_MINI_WORLD_WAR, miniWorldWarId, force, () => ToGate(Player.CampCityId));

    public void GotoBorder(int cityId, bool force) => Dispatch(TargetType.TARGET_BORDER, (ulong)cityId, force, () => ToGate(cityId));

    public void GotoResource(ulong resourceId, bool force) => Dispatch(TargetType.TARGET_RESOURCE, resourceId, force, () =>
        Player.GetResourceByUid(resourceId)?.Place is { } place ? TeamRoute.ToRoad(agent, place.Path, place.Percent) : null);

    public void GotoForceResource(ulong resourceId, bool force)
    {
        var isSent = Dispatch(TargetType.TARGET_FORCE_RESOURCE, resourceId, force, () =>
            World.GetResourceByUid(resourceId)?.Place is { } place ? TeamRoute.ToRoad(agent, place.Path, place.Percent) : null);
        if (isSent)
            NewsOfSetout?.notifyDispatchTeamToResource(TeamIndex, resourceId);
    }

    public void GotoResourceMonster(ulong enemyId, bool force)
    {
        if (Player.GetResourceMonsterData(enemyId) is { } record
            && Dispatch(TargetType.TARGET_RESOURCEMONSTER, enemyId, force, () => ToMonster(WorldMonster.MonsterType.RESOURCE_MONSTER, enemyId)))
        {
            MoveData.DispatchTargetId = record.ResourceSoldier.Enemybattleid;
        }
    }

    public void GotoBarbariansMonster(ulong pointId, bool force) =>
        Dispatch(TargetType.TARGET_BARBARIANSMONSTER, pointId, force, () => ToMonster(WorldMonster.MonsterType.BARBARIANS_MONSTER, pointId));

    public void GoBackToCampCity(bool force)
    {
        if ((force || MoveData.CurrentCityId != Player.CampCityId) && Dispatch(TargetType.TARGET_CITY, (ulong)Player.CampCityId, force: true, WayHome))
            NewsOfSetout?.notifyTeamReturnBack(TeamIndex);
    }

    /// <summary>Handles the server's message that the team has arrived. Only fights against resource monsters depend on it.</summary>
    public void onServerStop()
    {
        if (MoveData.TargetType != TargetType.TARGET_RESOURCEMONSTER
            || World.GetResourceMonster(MoveData.TargetResourceMonsterId) is not { } monster
            || Player.GetResourceMonsterData(monster.DataUID) is not { } record
            || record.ReachTeam.Contains(TeamIndex))
        {
            return;
        }

        record.ReachTeam.Add(TeamIndex);
        if (record.ReachTeam[0] == TeamIndex)
            record.RestartBattleTime();
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_RESOURCEMONSTERBATTLE);
    }

    protected override void OnWake()
    {
        agent = Node.Get<WorldAgent>()!;
        agent.SetIsPlayer(true);
        UpdateTeamMoveSpeed(0);
        agent.onDrawPath.Add(Draw);
        agent.onUpdatePathInfo.Add(KeepRecord);
        agent.onMoveComplete.Add(EndMarch);
    }

    protected override void OnDisable() => WorldRoad.Instance?.clearDispatchTeamRoad(RoadId);

    private PathInfo? ToGate(int cityId) => WorldCityCityTable.Instance.findById(cityId) is { } city ? TeamRoute.ToGate(agent, city) : null;

    private PathInfo? ToMonster(WorldMonster.MonsterType type, ulong id) =>
        WorldMonsterManager.Instance?.GetWorldMonster(type, id) is { } monster ? TeamRoute.ToRoad(agent, monster.PathId, monster.PathPercent) : null;

    private PathInfo? WayHome()
    {
        var home = WorldCityCityTable.Instance.findById(Player.CampCityId)?.Waypoint ?? 0;
        var way = TeamRoute.Home(agent, home);
        if (way == null)
            Log.Error($"Can not generate path between {agent.CurrentWaypoint} to {home}");
        return way;
    }

    /// <summary>Starts a march, or continues the route that the server sent. Returns false if nothing has changed.</summary>
    private bool Dispatch(TargetType type, ulong id, bool force, Func<PathInfo?> plan)
    {
        var isOnItsWay = MoveData.IsOut && !MoveData.IsArrive && MoveData.hasTarget(type, id);
        if (isOnItsWay && IsMoving && !agent.IsPause && !force)
            return false;
        if (!FromServer || !isOnItsWay)
        {
            if (plan() is not { } way)
                return false;
            way.RunTarget = (RunTargetType)type;
            way.TargetID = id;
            MoveData.TakeRoute(new RunPathAck { Path = way, State = RunState.Runing, Mvspeed = Speed }, OnRoad);
            MoveData.RestartMoveTime();
            if (!FromServer && !IsLegion)
                NetHelper.setTeamRunPath(TeamIndex, MoveData.PathData);
        }

        if (type != TargetType.TARGET_CITY)
        {
            MoveData.DispatchTarget = type;
            MoveData.DispatchTargetId = id;
        }

        agent.Restore(MoveData.PathData.Path, MoveData.PathData.State);
        return true;
    }

    private void Draw(IReadOnlyList<int> way, float start, float end, bool isVisible)
    {
        if (isVisible)
            WorldRoad.Instance?.highlightDispatchTeamRoad(this, way, start, end);
        else
            WorldRoad.Instance?.clearDispatchTeamRoad(RoadId);
    }

    /// <summary>Updates the record at the start of each new road: the position there, and the time.</summary>
    private void KeepRecord(WorldAgent marcher, RunState state)
    {
        if (state != RunState.Runing || MoveData.PathData.Path is not { } path || path.CurPath == marcher.CurrentPath)
            return;
        path.CurPath = (uint)marcher.CurrentPath;
        path.CurPer = marcher.Progress.Share;
        path.CurWayPointInd = (uint)marcher.Progress.Passed;
        MoveData.RestartMoveTime();
    }

    /// <summary>
    /// Handles the arrival. If the target no longer exists, the team returns to the camp. At monsters and in a mini war, the marker waits for the
    /// server.
    /// </summary>
    private void EndMarch()
    {
        switch (MoveData.TargetType)
        {
            case TargetType.TARGET_CITY:
                MoveData.CurrentCityId = MoveData.TargetCityId;
                MoveData.TargetCityId = OnRoad;
                MoveData.DispatchTarget = TargetType.TARGET_CITY;
                MoveData.DispatchTargetId = MoveData.INVALID_DISPATCH_TARGET_ID;
                Arrive();
                break;
            case TargetType.TARGET_BORDER:
            case TargetType.TARGET_WORLD_WAR when World.GetWorldWar(MoveData.TargetWorldWarId) != null:
                Arrive();
                break;
            case TargetType.TARGET_RESOURCE when Player.GetResourceByUid(MoveData.TargetResourceId) != null:
                Arrive();
                NetHelper.reqResourceDetailInfo(MoveData.TargetResourceId);
                break;
            case TargetType.TARGET_FORCE_RESOURCE when World.GetResourceByUid(MoveData.TargetForceResourceId) != null:
                Arrive();
                News?.notifyTeamReachResource(TeamIndex, MoveData.TargetForceResourceId);
                NetHelper.reqForceResourceDetailInfo(MoveData.TargetForceResourceId);
                break;
            case TargetType.TARGET_WORLD_WAR or TargetType.TARGET_RESOURCE or TargetType.TARGET_FORCE_RESOURCE:
                MoveData.TargetWorldWarId = 0;
                MoveData.TargetResourceId = 0;
                GoBackToCampCity(force: false);
                break;
        }
    }

    private void Arrive()
    {
        var record = MoveData.PathData;
        var path = record.Path;
        record.State = RunState.ArrivedTarget;
        path.CurPath = path.EndPath;
        path.CurPer = path.EndPer;
        WorldWarTeamManager.Instance!.RecycleTeam(this);
        if (!IsLegion)
            WorldWarTeamManager.Instance.UpdateStayTeam(TeamIndex);
    }
}
