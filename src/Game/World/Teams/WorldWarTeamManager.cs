using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>
/// Shows the player's teams on the map and sends them to their targets. Several teams can march together as a group. The code calls such a group a
/// legion.
/// </summary>
/// <remarks>Many methods have these parameters: <c>force</c> is true to start the march again even if the team is already on its way. <c>speed</c> is
/// the speed of the march, or 0 for the normal speed. <c>fromServer</c> is true if the server reported the march. The march then isn't sent to the
/// server again.</remarks>
public sealed partial class WorldWarTeamManager : WorldPart<WorldWarTeamManager>
{
    private readonly Dictionary<int, WorldWarTeam> teams = [];

    /// <summary>The last known target of each team, by team number. Used to notify the player only when a target changes.</summary>
    private readonly Dictionary<int, (TargetType Type, ulong Id)> goals = [];

    /// <summary>The marching teams by team number.</summary>
    public IReadOnlyDictionary<int, WorldWarTeam> TeamList => teams;

    /// <summary>The figure of the player's cluster (several teams that march together); null while it isn't marching.</summary>
    public WorldWarTeam? Legion { get; private set; }

    /// <summary>Removes the figures of all teams, and creates those for the current <see cref="PlayerData"/>.</summary>
    public void LoadWorldWarTeam()
    {
        StartFollowing();
        for (var team = 0; team < PlayerData.TeamNumber; team++)
        {
            RemoveBattleTeam(team);
            ClearStayTeam(team);
            RecycleTeam(teams.GetValueOrDefault(team));
            if (Player.getTeamMoveData(team)?.PathData.Path is { } path)
                goals[team] = GoalOf((TargetType)path.RunTarget, path.TargetID);
            OnTeamRunPathChanged(team);
        }

        OnLegionRunPathChanged();
    }

    public void GotoWorldWar(int teamIndex, ulong worldWarId, bool force = false, float speed = 0, bool fromServer = false) =>
        Send(teamIndex, TargetType.TARGET_WORLD_WAR, worldWarId, force, speed, fromServer);

    public void GotoResource(int teamIndex, ulong resourceId, bool force, bool isPlayerResource, float speed = 0, bool fromServer = false) =>
        Send(teamIndex, KindOfPoint(isPlayerResource), resourceId, force, speed, fromServer);

    public void GotoResourceMonster(int teamIndex, ulong enemyId, bool force = false, float speed = 0, bool fromServer = false) =>
        Send(teamIndex, TargetType.TARGET_RESOURCEMONSTER, enemyId, force, speed, fromServer);

    public void GotoBarbariansMonster(int teamIndex, ulong pointId, bool force = false, float speed = 0, bool fromServer = false) =>
        Send(teamIndex, TargetType.TARGET_BARBARIANSMONSTER, pointId, force, speed, fromServer);

    public void GotoBorder(int teamIndex, int cityId, bool force = false, float speed = 0, bool fromServer = false) =>
        Send(teamIndex, TargetType.TARGET_BORDER, (ulong)cityId, force, speed, fromServer);

    public void GoToMiniWorldWar(int teamIndex, ulong miniWorldWarId, bool force = false, float speed = 0, bool fromServer = false) =>
        Send(teamIndex, TargetType.TARGET_MINI_WORLD_WAR, miniWorldWarId, force, speed, fromServer);

    public void GoBackToCampCity(int teamIndex, bool force = false, float speed = 0, bool fromServer = false) =>
        Send(teamIndex, TargetType.TARGET_CITY, (ulong)Player.CampCityId, force, speed, fromServer);

    public void GotoWorldWarLegion(ulong uid, ulong worldWarId, bool force) => SendLegion(uid, TargetType.TARGET_WORLD_WAR, worldWarId, force);

    public void GotoResourceLegion(ulong uid, ulong resourceId, bool force, bool isPlayerResource) =>
        SendLegion(uid, KindOfPoint(isPlayerResource), resourceId, force);

    public void GoBackToCampCityLegion(ulong uid, bool force) => SendLegion(uid, TargetType.TARGET_CITY, (ulong)Player.CampCityId, force);

    /// <summary>Removes the figure of a marching team and its route from the map.</summary>
    public void RecycleTeam(WorldWarTeam? team)
    {
        if (team == null)
            return;
        if (team == Legion)
            Legion = null;
        else if (teams.GetValueOrDefault(team.TeamIndex) == team)
            teams.Remove(team.TeamIndex);
        WorldFigures.Remove(team.Node);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnTeamRunPathChanged, OnTeamRunPathChanged);
        on.Hear(Player.OnTeamFights, ShowBattleTeam);
        on.Hear(Player.OnLegionRunPathChanged, OnLegionRunPathChanged);
        on.Hear(World.OnAllCityForceChanged, OnTeamStatusChanged);
        on.Hear(MessageId.SetTeamRunPath, OnOrderRefused);
    }

    /// <summary>
    /// If the server has refused a march, asks where the teams really are. Asks about every team whose march isn't confirmed yet, because the server
    /// doesn't say which march it refused.
    /// </summary>
    private void OnOrderRefused(NetMessage answer)
    {
        if (Util.CheckError(answer) == Protocol.ErrorCode.NoError)
            return;
        foreach (var team in teams.Values.Where(static team => !team.FromServer))
            NetHelper.reqTeamRunPath(team.TeamIndex);
    }

    private static (TargetType Type, ulong Id) GoalOf(TargetType type, ulong id)
    {
        var isCamp = type == TargetType.TARGET_CITY;

        // Leave out the city's id if the target is the camp. The camp can move to another city, but it is still the same target.
        return (type, isCamp ? 0 : id);
    }

    private static TargetType KindOfPoint(bool isOwn) => isOwn ? TargetType.TARGET_RESOURCE : TargetType.TARGET_FORCE_RESOURCE;

    private static bool IsThere(MoveData march, TargetType type, ulong id) =>
        type == TargetType.TARGET_CITY ? march.CurrentCityId == (int)id : march.isArriveTarget(type, id);

    private void Send(int index, TargetType type, ulong id, bool force, float speed, bool fromServer)
    {
        if (!teams.TryGetValue(index, out var team))
        {
            if (Player.getTeamMoveData(index) is not { } march || IsThere(march, type, id))
                return;
            var soldiers = Player.GetTeamInfoById(index)?.TeamSoldierType ?? SoldierType.SOLDIER_INFANTRY;
            var model = WorldFigures.OfForce($"Character/WorldTeam{(int)soldiers}", Player.ForceId, "Character/WorldWarTeam1");
            team = teams[index] = Place(model, new WorldWarTeam { TeamIndex = index, MoveData = march }, soldiers == SoldierType.SOLDIER_CAVALRY);
        }

        team.FromServer = fromServer;
        team.IsSentAnew = goals.GetValueOrDefault(index) != GoalOf(type, id);
        goals[index] = GoalOf(type, id);
        team.UpdateTeamMoveSpeed(speed);
        Order(team, type, id, force);
        UpdateStayTeam(index);
    }

    private void SendLegion(ulong uid, TargetType type, ulong id, bool force)
    {
        if (Legion == null && IsThere(Player.LegionMoveData, type, id))
            return;
        Legion ??= Place("Character/WorldWarTeam5", new WorldWarTeam { IsLegion = true, LegionId = uid, MoveData = Player.LegionMoveData });
        Legion.FromServer = force;
        Order(Legion, type, id, force);
    }

    private WorldWarTeam Place(string model, WorldWarTeam team, bool isMounted = false)
    {
        WorldFigures.Place(model, Node, team.IsLegion ? "Legion" : $"Team{team.TeamIndex}", Const.LAYER_SOLDIERS, isMounted).Node.Add(team);
        team.RecoverPosition();
        return team;
    }

    /// <summary>Starts the march of a team. Removes the team's figure if the team can't march, for example because there is no route.</summary>
    private void Order(WorldWarTeam team, TargetType type, ulong id, bool force)
    {
        switch (type)
        {
            case TargetType.TARGET_CITY: team.GoBackToCampCity(force); break;
            case TargetType.TARGET_WORLD_WAR: team.GotoWorldWar(id, force); break;
            case TargetType.TARGET_RESOURCE: team.GotoResource(id, force); break;
            case TargetType.TARGET_FORCE_RESOURCE: team.GotoForceResource(id, force); break;
            case TargetType.TARGET_RESOURCEMONSTER: team.GotoResourceMonster(id, force); break;
            case TargetType.TARGET_BARBARIANSMONSTER: team.GotoBarbariansMonster(id, force); break;
            case TargetType.TARGET_BORDER: team.GotoBorder((int)id, force); break;
            case TargetType.TARGET_MINI_WORLD_WAR: team.GotoMiniWorldWar(id, force); break;
        }

        if (team.MoveData is not { IsOut: true, IsArrive: false })
            RecycleTeam(team);
    }

    private void OnTeamRunPathChanged(int position)
    {
        var march = Player.getTeamMoveData(position);
        if (teams.TryGetValue(position, out var team))
        {
            if (march is { IsOut: true, IsArrive: true })
                team.onServerStop();
            RecycleTeam(team);
        }

        if (battleTeams.ContainsKey(position))
            return;
        if (march is { IsOut: true, IsArrive: false, PathData: { Path: { RunTarget: not (RunTargetType.RunToNone or RunTargetType.RunToQuest) } path } route })
            Send(position, (TargetType)path.RunTarget, path.TargetID, force: true, route.Mvspeed, fromServer: true);
        else
            goals.Remove(position);
        UpdateStayTeam(position);
        UpdateStaySfx(position);
    }

    private void OnLegionRunPathChanged()
    {
        RecycleTeam(Legion);
        if (Player.LegionMoveData is not { IsOut: true, IsArrive: false, PathData.Path: { } path } || Player.LegionData.MyLegionInfo is not { } legion)
            return;
        if (path.RunTarget is RunTargetType.RunToCity or RunTargetType.RunToWorldWar or RunTargetType.RunToResource or RunTargetType.RunToForceResource)
            SendLegion(legion.Uid, (TargetType)path.RunTarget, path.TargetID, force: true);
    }
}
