using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Part = NetMsg.UpdateTeam.Types.UpdateType;

namespace Hufu.Game.State;

/// <content>The player's teams: five that march on the world map, and five for mini wars. When the server sends all teams, new objects replace the
/// old ones.</content>
public sealed partial class PlayerData
{
    public const int TeamNumber = 5;

    /// <summary>
    /// Raised with the index of a team that the server has changed. Also raised once, with 0, when the data of all teams has arrived.
    /// </summary>
    public Notice<int> OnTeamInfoChanged { get; } = new();

    /// <summary>
    /// Raised for each team that the server sends for mini wars, even if the team hasn't changed. Mini wars are sieges without other players.
    /// Handlers receive the index of the team.
    /// </summary>
    public Notice<int> OnMiniWorldWarTeamInfoChanged { get; } = new();

    /// <summary>
    /// Raised when a page has changed a hero of a team. Handlers receive the index of the team, the hero's place in it, and the new hero.
    /// </summary>
    public Notice<int, int, LocalHeroData?> OnTeamSettingChanged { get; } = new();

    /// <summary>
    /// Raised when a page has changed a hero of a team for mini wars. Handlers receive the index of the team, the hero's place in it, and the new
    /// hero.
    /// </summary>
    public Notice<int, int, LocalHeroData?> OnMiniWorldWarTeamChanged { get; } = new();

    /// <summary>The teams that march on the world map. The elements are null until the server has sent the teams.</summary>
    public LocalTeamInfo?[] TeamSetting { get => OnTeamSettingChanged.Of(OnTeamInfoChanged.Of(field)); private set; } = new LocalTeamInfo?[TeamNumber];

    public LocalTeamInfo?[] MiniWorldWarTeam { get; private set; } = new LocalTeamInfo?[TeamNumber];

    /// <summary>Whether the server has sent the teams.</summary>
    public bool ReqTeam { get; private set; }

    public LocalTeamInfo? GetTeamInfoById(int teamId) => TeamSetting.ElementAtOrDefault(teamId);

    public void ChangeTeamSetting(int team, int place, LocalHeroData? hero)
    {
        if (TeamSetting[team] is not { } setting)
            return;
        setting.Team[place] = hero;
        OnTeamSettingChanged.Raise(team, place, hero);
    }

    public void ChangeMiniWorldWarTeam(int team, int place, LocalHeroData? hero)
    {
        if (MiniWorldWarTeam[team] is not { } setting)
            return;
        setting.Team[place] = hero;
        OnMiniWorldWarTeamChanged.Raise(team, place, hero);
    }

    private static void Copy(IList<uint> soldiers, int[] target)
    {
        for (var place = 0; place < Math.Min(soldiers.Count, target.Length); place++)
            target[place] = (int)soldiers[place];
    }

    private void OnTeamInfoAck(NetMessage message)
    {
        if (Util.BodyOf<TeamInfoAck>(message) is { } reply)
        {
            var infos = reply.Infos;
            TeamSetting = [.. Enumerable.Range(0, TeamNumber).Select(team => team < infos.Count ? MakeTeam(infos[team]) : new LocalTeamInfo())];
            OnTeamInfoChanged.Raise(0);
        }

        ReqTeam = true;
    }

    /// <summary>Creates a team from the server's data. Numbers of soldiers are only set for places that have a hero.</summary>
    private LocalTeamInfo MakeTeam(Shareproto.TeamInfo info)
    {
        var team = new LocalTeamInfo { LegionId = (long)info.ClusterId, TeamSoldierType = (SoldierType)info.SoldierType };
        Seat(info.HeroId, team);
        for (var place = 0; place < LocalTeamInfo.TeamMemberNumber; place++)
        {
            if (team.Team[place] == null)
                continue;
            if (place < info.CurrentSoldiers.Count)
                team.CurrentSoldiers[place] = (int)info.CurrentSoldiers[place];
            if (place < info.TotalSoldiers.Count)
                team.TotalSoldiers[place] = (int)info.TotalSoldiers[place];
        }

        return team;
    }

    private void Seat(IList<ulong> heroUids, LocalTeamInfo team)
    {
        for (var place = 0; place < Math.Min(heroUids.Count, LocalTeamInfo.TeamMemberNumber); place++)
            team.Team[place] = GetHeroByUid((long)heroUids[place]);
    }

    private void OnUpdateTeam(NetMessage message)
    {
        if (Util.BodyOf<UpdateTeam>(message) is not { } update)
            return;
        var team = GetTeamInfoById((int)update.Pos);
        if (team == null || update.Data is not { } info)
            return;
        foreach (var part in Enum.GetValues<Part>())
        {
            if ((update.Mask >> (int)part & 1) != 0)
                Take(part, info, team);
        }

        OnTeamInfoChanged.Raise((int)update.Pos);
    }

    private void Take(Part part, Shareproto.TeamInfo info, LocalTeamInfo team)
    {
        switch (part)
        {
            case Part.Hero: Seat(info.HeroId, team); break;
            case Part.ClusterId: team.LegionId = (long)info.ClusterId; break;
            case Part.Soldiers: Copy(info.CurrentSoldiers, team.CurrentSoldiers); break;
            case Part.TotalSoldiers: Copy(info.TotalSoldiers, team.TotalSoldiers); break;
            case Part.SoldierType: team.TeamSoldierType = (SoldierType)info.SoldierType; break;
        }
    }

    private void OnMiniWorldWarTeamInfoAck(NetMessage message)
    {
        if (message.Error != ErrorCode.NoError)
            return;
        MiniWorldWarTeam = [.. Enumerable.Range(0, TeamNumber).Select(static team => new LocalTeamInfo { LegionId = team })];
        foreach (var info in message.GetData<LittleWarTeamAck>()!.Teams)
            TakeMiniWorldWarTeam(info);
    }

    private void OnMiniWorldWarTeamUpdate(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError)
            TakeMiniWorldWarTeam(message.GetData<LittleWarTeam>()!);
    }

    private void TakeMiniWorldWarTeam(LittleWarTeam info)
    {
        if (MiniWorldWarTeam.ElementAtOrDefault((int)info.Idx) is not { } team)
            return;
        team.TeamSoldierType = (SoldierType)info.Type;
        Seat(info.Huid, team);
        OnMiniWorldWarTeamInfoChanged.Raise((int)info.Idx);
    }
}
