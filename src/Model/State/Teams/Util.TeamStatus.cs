using Hufu.Game.State;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.Core;

/// <content>Texts and icons that show what a team is doing and where it is.</content>
public static partial class Util
{
    private const string FightingIcon = "CityWarStateIcon";
    private const string CityIcon = "CityRestStateIcon";
    private const string MiningIcon = "MiningState";

    /// <summary>Describes what a team is doing. Returns an empty text if that isn't known.</summary>
    /// <param name="isFinishAgent">Called if the team is back in a city and has finished a job that an adviser led.</param>
    public static string GetTeamStatus(int index, Action? isFinishAgent)
    {
        if (TeamAt(index) is not { } team)
            return "";
        if (team.LegionId > 0)
            return _T("LOC_UI_TEAM_INFO_STATUS_IN_LEGION");
        if (Player.getTeamMoveData(index) is not { } move)
            return "";
        var job = JobOf(index);
        if (job?.Type == WorkAgentType.WorldWar)
            return _T("LOC_UI_AGENT_WORLDWAR_AGENTING");
        if (move.CurrentCityId > 0)
        {
            if (job == null)
                return _T("LOC_UI_TEAM_INFO_STATUS_IDLE");
            isFinishAgent?.Invoke();
            return _T("LOC_UI_MILITARY_AGENT_END");
        }

        return move.PathData.Path is { } path ? MarchStatus(index, move, path) : "";
    }

    public static string GetTeamStatusSprite(int index)
    {
        if (TeamAt(index) is not { } team)
            return "";
        if (team.LegionId > 0)
            return "Corps";
        if (Player.getTeamMoveData(index) is not { } move)
            return "";
        if (move.CurrentCityId > 0)
            return CityIcon;
        if (move.PathData.Path is not { } path)
            return "";
        return move.PathData.State switch
        {
            RunState.Runing => "RunState",
            RunState.ArrivedTarget => ArrivalIcon(path),
            _ => "",
        };
    }

    /// <summary>
    /// Checks whether a team has a job from an adviser, and passes the answer to <paramref name="callBack"/>. The return value is not this answer: it
    /// only tells whether the job is a world war.
    /// </summary>
    /// <param name="callBack">Called with true if the team has a job, otherwise with false.</param>
    /// <param name="getAgentTypeCallBack">Called with the type of the job. Not called if the team has no job.</param>
    /// <returns>True if the job is to fight in a world war. False if the team has another job or none.</returns>
    public static bool IsTeamAgent(int teamIndex, Action<bool>? callBack = null, Action<WorkAgentType>? getAgentTypeCallBack = null)
    {
        var job = JobOf(teamIndex);
        if (job != null)
            getAgentTypeCallBack?.Invoke(job.Type);
        callBack?.Invoke(job != null);
        return job?.Type == WorkAgentType.WorldWar;
    }

    public static string GetLegionStatus()
    {
        if (PlayerData.Instance is not { LegionData.MyLegionInfo: not null } player)
            return "";
        var move = player.LegionMoveData;
        if (move.CurrentCityId > 0)
            return _T("LOC_UI_TEAM_INFO_STATUS_IDLE");
        if (move.PathData.Path is not { } path)
            return "";
        if (move.IsMove)
            return _T("LOC_UI_TEAM_INFO_STATUS_RUN");
        return (move.IsArrive, path.RunTarget) switch
        {
            (true, RunTargetType.RunToWorldWar) => _T("LOC_UI_TEAM_INFO_STATUS_WAIT_FOR_BATTLE"),
            (true, RunTargetType.RunToResource or RunTargetType.RunToForceResource) => _T("LOC_UI_TEAM_INFO_STATUS_RESOURCE"),
            _ => "",
        };
    }

    /// <summary>
    /// Describes where a team is. For a team on the road, names the nearest city on its route. Empty if the team marches in a group with others.
    /// </summary>
    public static string GetTeamPosition(int index) =>
        TeamAt(index) is { LegionId: 0 } && Player.getTeamMoveData(index) is { } move ? PositionOf(move) : "";

    public static string GetLegionPosition() => PlayerData.Instance is { } player ? PositionOf(player.LegionMoveData) : "";

    /// <summary>Describes where a team is marching. Empty if the target isn't known.</summary>
    public static string GetWorldTeamStatusByPathData(PathInfo path)
    {
        switch (path.RunTarget)
        {
            case RunTargetType.RunToCity when CityName((int)path.TargetID) is { Length: > 0 } name:
                return Fill("LOC_WORLD_TEAM_GO_TO_CITY", name);
            case RunTargetType.RunToForceResource when WorldFacts.ForceResource(path.TargetID) != null:
                return Fill("LOC_WORLD_TEAM_GO_TO_FORCE_RESOURCE", PlaceOfForceResource(path.TargetID));
            case RunTargetType.RunToWorldWar when WorldFacts.RoadOfWorldWar(path.TargetID) is { } road:
                return Fill("LOC_WORLD_TEAM_GO_TO_WORLD_WAR", GetForceResourcePosition(road));
            case RunTargetType.RunToBorder when WorldFacts.City((int)path.TargetID) is { } city:
                return Fill(IsOwn(city) ? "LOC_WORLD_TEAM_GO_TO_BORDER" : "LOC_WORLD_TEAM_GO_TO_ATTACK", CityName((int)path.TargetID));
            case RunTargetType.RunToLegionInvasion when WorldFacts.BarbariansAt(path.TargetID) is var (cityId, triggerId):
                return Fill("LOC_WORLD_TEAM_GO_TO_LEGIONINVASION", CityName(cityId), BarbariansName(triggerId));
            default:
                return "";
        }
    }

    public static string GetWorldTeamStatusSpriteByPathData(PathInfo path) => path.RunTarget switch
    {
        RunTargetType.RunToForceResource => ResourceIcon(WorldFacts.ForceResource(path.TargetID)?.Info.Type),
        RunTargetType.RunToWorldWar => "Rest",
        RunTargetType.RunToBorder when WorldFacts.City((int)path.TargetID) is { } city => IsOwn(city) ? "Rest" : FightingIcon,
        RunTargetType.RunToLegionInvasion => FightingIcon,
        _ => CityIcon,
    };

    /// <summary>
    /// Returns whether the player can send a team out. The team must be in a city. It must not belong to a cluster (a group of teams that march
    /// together).
    /// </summary>
    public static bool CanTeamMove(int index) =>
        TeamAt(index) is { LegionId: <= 0 } && Player.getTeamMoveData(index) is { IsOut: false };

    public static bool IsTeamMoving(int index) => PlayerData.Instance?.getTeamMoveData(index) is { IsOut: true, IsMove: true };

    /// <summary>Returns whether a team has fewer soldiers than it can have.</summary>
    public static bool CanTeamRecover(int teamIndex) =>
        TeamAt(teamIndex) is { } team && team.GetCurrentSoldier() < team.GetTotalSoldier();

    private static LocalTeamInfo? TeamAt(int index) => PlayerData.Instance?.GetTeamInfoById(index);

    private static bool IsOwn(LocalCityData city) => city.Force == Player.ForceId;

    private static string MarchStatus(int index, MoveData move, PathInfo path) => move.PathData.State switch
    {
        RunState.Runing when path.RunTarget == RunTargetType.RunToCity =>
            _T("LOC_UI_FONT_SANS_GENERALS_RETURN") + CityName((int)path.TargetID),
        RunState.Runing => _T("LOC_UI_TEAM_INFO_STATUS_RUN"),
        RunState.ArrivedTarget => ArrivalStatus(index, move, path),
        _ => "",
    };

    private static string ArrivalStatus(int index, MoveData move, PathInfo path)
    {
        switch (path.RunTarget)
        {
            case RunTargetType.RunToWorldWar:
                return _T("LOC_UI_TEAM_INFO_STATUS_WAIT_FOR_BATTLE");
            case RunTargetType.RunToForceResource when IsForeign(path.TargetID):
                return _T("LOC_UI_GUILDDETAILWARITEM_FIGHTING");
            case RunTargetType.RunToResource or RunTargetType.RunToForceResource:
                return _T("LOC_UI_TEAM_INFO_STATUS_RESOURCE");
            case RunTargetType.RunToResourcesSoldier:
                var monster = Player.GetResourceMonsterData(move.TargetResourceMonsterId);
                return monster?.ReachTeam.Contains(index) == true
                    ? GetResourceEnemyType((int)monster.ResourceSoldier.Enemytype)
                    : _T("LOC_UI_TEAM_INFO_STATUS_RESOURCE_SOLDIER");
            case RunTargetType.RunToBorder when WorldFacts.City((int)path.TargetID) is { } city:
                return _T(IsOwn(city) ? "LOC_UTIL_HELP_DEFENCE" : "LOC_UTIL_ATTACKING_CITY");
            case RunTargetType.RunToLegionInvasion:
                return _T("LOC_UI_TEAM_INFO_STATUS_BARBARIANS_MONSTER");
            case RunTargetType.RunToLittleWar:
                return _T("LOC_UI_TEAM_INFO_STATUS_MINI_WORLD_WAR");
            default:
                return "";
        }
    }

    private static string ArrivalIcon(PathInfo path) => path.RunTarget switch
    {
        RunTargetType.RunToWorldWar or RunTargetType.RunToBorder or RunTargetType.RunToLittleWar => "Rest",
        RunTargetType.RunToResource => ResourceIcon(Player.GetResourceByUid(path.TargetID)?.Info.Type),
        RunTargetType.RunToForceResource when IsForeign(path.TargetID) => FightingIcon,
        RunTargetType.RunToForceResource => ResourceIcon(WorldFacts.ForceResource(path.TargetID)?.Info.Type),
        RunTargetType.RunToResourcesSoldier or RunTargetType.RunToLegionInvasion => FightingIcon,
        _ => "",
    };

    private static string ResourceIcon(Shareproto.ResourceType? type) => type switch
    {
        Shareproto.ResourceType.ResourceProvisions => "ProvisionsState",
        Shareproto.ResourceType.ResourceWood => "WoodState",
        Shareproto.ResourceType.ResourceStone => "StoneState",
        Shareproto.ResourceType.ResourceIron => "IronState",
        _ => MiningIcon,
    };

    private static bool IsForeign(ulong resourceId) =>
        WorldFacts.ForceResource(resourceId) is { } point && point.Info.Force != Player.ForceId;

    private static string PositionOf(MoveData move)
    {
        if (move.CurrentCityId > 0)
            return CityName(move.CurrentCityId);
        if (move.PathData.Path is not { } path)
            return "";
        if (move.IsArrive && BesiegedCity(path) is { } besieged)
            return AreaOf(besieged);
        var passed = Math.Min((int)path.CurWayPointInd, path.WayPoint.Count);
        var nearest = path.WayPoint.Skip(passed).Concat(path.WayPoint.Take(passed).Reverse())
            .Select(static waypoint => CityAt((int)waypoint)).FirstOrDefault(static city => city != null);
        return nearest == null ? "" : AreaOf(nearest.ID);
    }

    /// <summary>Returns the id of the city that a team attacks or defends at the end of its route. Null if the route has another purpose.</summary>
    private static int? BesiegedCity(PathInfo path) => path.RunTarget switch
    {
        RunTargetType.RunToBorder => (int)path.TargetID,
        RunTargetType.RunToWorldWar => WorldFacts.CityOfWorldWar(path.TargetID),
        _ => null,
    };

    private static string PlaceOfForceResource(ulong resourceId) =>
        RoadOfForceResource(resourceId) is { } road ? GetForceResourcePosition(road) : _T("LOC_UI_FORCERESOURCEUI_NOT_KONOWN");

    private static string BarbariansName(int triggerId)
    {
        var triggers = LegionInvasionTriggerTable.Instance;
        var trigger = triggers.findById(triggerId) ?? (triggers.NumRows > 0 ? triggers.random() : null);
        return trigger != null && LegionInvasionLegionsTable.Instance.findById(trigger.LegionID) is { } legion ? _T(legion.LegionName) : "";
    }
}
