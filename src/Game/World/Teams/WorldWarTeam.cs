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
/// The figure of a marching team of the player, or of several teams that march together (a legion). Plans the route, sends the player's marches to
/// the server, and handles the arrival.
/// </summary>
public sealed class WorldWarTeam : Component
{
    private const int OnRoad = -1;

    private WorldAgent agent = null!;

    public bool IsLegion { get; init; }

    public ulong LegionId { get; init; }

    public int TeamIndex { get; init; }

    /// <summary>The entry in <see cref="PlayerData"/> that contains the team's target and position.</summary>
    public required MoveData MoveData { get; init; }

    /// <summary>
    /// True if the server reported this march. False if the player has just ordered the march, so that the client must send it to the server.
    /// </summary>
    public bool FromServer { get; set; }

    /// <summary>Whether the target has changed since the team's previous march. The chat only announces marches to a new target.</summary>
    public bool IsSentAnew { get; set; }

    /// <summary>
    /// Id of this team's route in <see cref="WorldRoad"/>, which highlights the route on the map. For a single team, the id is the team's index. For
    /// a legion (several teams that march together), the id is the number after the highest team index.
    /// </summary>
    public int RoadId => IsLegion ? PlayerData.TeamNumber : TeamIndex;

    public bool IsMoving => agent.IsMoving;

    public float Speed => agent.Speed;

    public Vector3 Position => agent.Position;

    private static WorldData World => WorldData.Instance;

    private ForceResourceNotification? News => FromServer && !IsLegion ? ForceResourceNotification.Instance : null;

    private ForceResourceNotification? NewsOfSetout => IsSentAnew ? News : null;

    /// <summary>Sets the speed of the march. 0 selects the current speed of the player's teams.</summary>
    public void UpdateTeamMoveSpeed(float speed) => agent.Speed = speed > 0 ? speed : Util.GetTeamMoveSpeed();

    /// <summary>Places the figure at the position that <see cref="MoveData"/> contains, without starting the march.</summary>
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

    /// <summary>
    /// Called when the server reports that the team has arrived. If the target is a monster that guards resources, the fight begins.
    /// </summary>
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

    /// <summary>Sends the team to a target. Returns whether the team has started a march.</summary>
    /// <param name="force">Whether to start the march again if the team is already marching to this target. If false, the team just
    /// continues.</param>
    /// <param name="plan">Plans the route, or returns null if there is none. Not called if <see cref="FromServer"/> is true and the server has
    /// already sent a route to this target.</param>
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

    /// <summary>Stores the current position and time in <see cref="MoveData"/>. Called each time the team enters another road.</summary>
    private void KeepRecord(WorldAgent marcher, RunState state)
    {
        if (state != RunState.Runing || MoveData.PathData.Path is not { } path || path.CurPath == marcher.CurrentPath)
            return;
        path.CurPath = (uint)marcher.CurrentPath;
        path.CurPer = marcher.Progress.Share;
        path.CurWayPointInd = (uint)marcher.Progress.Passed;
        MoveData.RestartMoveTime();
    }

    /// <summary>Handles the team's arrival. If the target no longer exists, the team returns to the camp.</summary>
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
