using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Social;
using Hufu.LocalServer.Teams;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>
/// Tells a player's client which other players and marching teams it can show on the map. The client gets full lists when the player opens the map,
/// and whenever it requests them. When a team sets out, the clients of all other players are told about this team.
/// </summary>
internal static class Passersby
{
    [Answers(MessageId.ReqOnlineUsers)]
    public static OnlineUsersAck Riders(Player player) => new() { OnlineUsers = { Others(player).Select(SocialAnswers.Introduce) } };

    [Answers(MessageId.ReqOnlineUserTeams)]
    public static OnlineUserTeamsAck Teams(Player player) => new()
    {
        OnlineUserTeams = { Others(player).SelectMany(other => Enumerable.Range(0, Player.TeamCount).Select(team => Show(other, team))).OfType<OnlineUserTeam>() },
    };

    /// <summary>
    /// Sends the player a list of the other players on the map and their marching teams. Without this list, the map would show no other players
    /// during the first minute, because the client doesn't request the list earlier.
    /// </summary>
    public static void Greet(Player player)
    {
        player.Push(MessageId.ReqOnlineUsers, Riders(player), PushTurn.AfterReply);
        player.Push(MessageId.ReqOnlineUserTeams, Teams(player), PushTurn.AfterReply);
    }

    public static void Announce(Player marcher, int team)
    {
        foreach (var watcher in marcher.Realm.Rulers.Present.Where(watcher => watcher != marcher))
        {
            if (Show(marcher, team) is { } shown)
                watcher.Push(MessageId.ReqOnlineUserTeams, new OnlineUserTeamsAck { OnlineUserTeams = { shown } });
        }
    }

    private static IEnumerable<Player> Others(Player player) => player.Realm.Rulers.Around.Where(other => other != player && other.Peek<RulerRecord>().Data.Force != 0);

    private static OnlineUserTeam? Show(Player other, int team)
    {
        if (other.Peek<Marches>()[team] is not { HasArrived: false } underWay)
            return null;

        // The client assumes that the team is on the first road of the route. So remove the waypoints that come before the team's current road.
        var march = underWay.Look();
        for (var passed = 0; passed < march.Path.CurWayPointInd; passed++)
            march.Path.WayPoint.RemoveAt(0);
        march.Path.CurWayPointInd = 0;
        march.Path.StartPath = march.Path.CurPath;
        march.Path.StartPer = march.Path.CurPer;
        var info = other.Peek<MarchingTeams>().All[team];
        var heroes = info.HeroId.Select(other.Heroes.Find).OfType<HeroInfo>().ToList();
        return new OnlineUserTeam
        {
            Info = SocialAnswers.Introduce(other),
            Position = (uint)team,
            Heroes = { heroes.Select(hero => hero.Id) },
            Power = (uint)heroes.Sum(hero => HeroWorth.Bare(other, hero).Power),
            Path = march.Path,
            Mvspeed = march.Mvspeed,
            CurrentSoldiers = (uint)info.CurrentSoldiers.Sum(soldiers => soldiers),
            TotalSoldiers = (uint)info.TotalSoldiers.Sum(soldiers => soldiers),
        };
    }
}
