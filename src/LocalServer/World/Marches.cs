using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Teams;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>
/// The marches and positions of a player's teams. What a team does at its target is decided elsewhere, in the handlers of <see cref="TeamOrder"/>,
/// <see cref="TeamArrived"/> and <see cref="TeamLeft"/>.
/// </summary>
internal sealed class Marches : RulerPart
{
    private const int SpeedEffect = 31;

    private readonly March?[] teams = new March?[Player.TeamCount];

    public override uint Due => Earliest(teams.Select(march => march?.Arrival ?? 0));

    /// <summary>The march of a team; null if it has never left home.</summary>
    public March? this[long team]
    {
        get => teams[team];
        set => teams[team] = value;
    }

    /// <summary>Whether a team is in a city.</summary>
    public bool IsHome(long team) => teams[team] is null or { City: > 0 };

    /// <summary>Returns the teams that are at a target or on the way to it.</summary>
    public int[] BoundFor(RunTargetType kind, ulong target) =>
        [.. Enumerable.Range(0, teams.Length).Where(team => teams[team]?.Route is { } way && way.RunTarget == kind && way.TargetID == target)];

    public int[] StandingAt(RunTargetType kind, ulong target) => [.. BoundFor(kind, target).Where(team => teams[team]!.HasArrived)];

    /// <summary>
    /// Sends a team from its current position to a target. Refuses the request if the team has no heroes, has already been sent there, or may not go
    /// there.
    /// </summary>
    public void Send(int team, RunTargetType kind, ulong target)
    {
        Refusal.Unless(Player.Get<MarchingTeams>().All[team].HeroId.Any(id => id != 0), ErrorCode.InvalidDispatchTeamId);
        Refusal.Unless(!BoundFor(kind, target).Contains(team), ErrorCode.TeamHasBeenDispatchted);
        var order = new TeamOrder(team, kind, target);
        Player.Report(order);
        SetOut(team, kind, target, order.Destination ?? throw new Refusal(ErrorCode.InvalidDispatchTeamTarget));
    }

    /// <summary>Sends a team home, unless it is already at home or on its way there.</summary>
    public void SendHome(int team)
    {
        var home = Player.Record.CampCityId;
        if (teams[team] != null && !BoundFor(RunTargetType.RunToCity, home).Contains(team))
            SetOut(team, RunTargetType.RunToCity, home, new Destination(City: home));
    }

    /// <summary>
    /// Updates the teams after the player's camp has moved to another city. Teams at home move with the camp, and teams on their way home now march
    /// to that city.
    /// </summary>
    public void FollowCamp()
    {
        for (var team = 0; team < teams.Length; team++)
        {
            if (IsHome(team))
            {
                teams[team] = null;
                Player.Push(MessageId.ReqTeamRunPath, Show(team));
            }
            else if (teams[team]!.Route.RunTarget == RunTargetType.RunToCity)
            {
                SendHome(team);
            }
        }
    }

    /// <summary>Sends home all teams that are at a target or on the way to it, after the target has disappeared.</summary>
    public void SendHome(RunTargetType kind, ulong target) => Array.ForEach(BoundFor(kind, target), SendHome);

    /// <summary>Returns the message with a team's position. CurCity is only set while the team is in a city.</summary>
    public TeamRunPathAck Show(int team) => teams[team] is not { } march
        ? new TeamRunPathAck { Position = (uint)team }
        : new TeamRunPathAck { Position = (uint)team, Path = march.Look(), CurCity = march.City };

    public override void Advance()
    {
        for (var team = 0; team < teams.Length; team++)
        {
            if (teams[team] is not { } march || !march.Advance())
                continue;
            Player.Push(MessageId.ReqTeamArrivedTar, new TeamArrivedTarAck { Position = (uint)team, Path = march.Look() });
            Player.Report(new TeamArrived(team, march.Route.RunTarget, march.Route.TargetID));
        }
    }

    /// <summary>Returns the speed of the player's teams in road units per second, including all bonuses.</summary>
    public static float SpeedOf(Player player) => Bonuses.Of(player, SpeedEffect).Apply(March.Speed);

    [Answers(MessageId.ReqTeamRunPath)]
    private static TeamRunPathAck Show(Player player, ReqTeamRunPath request)
    {
        Refusal.Unless(request.Position < Player.TeamCount, ErrorCode.TeamIdNotFound);
        return player.Get<Marches>().Show((int)request.Position);
    }

    /// <summary>Sends a team to the target in the request. The servers plan the route themselves and ignore the one in the request.</summary>
    [Answers(MessageId.SetTeamRunPath)]
    private static void Order(Player player, SetTeamRunPath report)
    {
        Refusal.Unless(report.Position < Player.TeamCount, ErrorCode.TeamIdNotFound);
        var way = report.Path?.Path ?? throw new Refusal(ErrorCode.InvalidWorldPathRoute);
        if (way.RunTarget != RunTargetType.RunToCity)
        {
            player.Get<Marches>().Send((int)report.Position, way.RunTarget, way.TargetID);
        }
        else
        {
            Refusal.Unless(way.TargetID == player.Record.CampCityId, ErrorCode.InvalidDispatchTeamTarget);
            player.Get<Marches>().SendHome((int)report.Position);
        }
    }

    /// <summary>Sends the first team of a computer player to a random city of their country.</summary>
    [Hears]
    private static void Travel(Player ruler, ComputerTurn turn)
    {
        var marches = ruler.Get<Marches>();
        var here = (uint?)marches[0]?.City ?? ruler.Record.CampCityId;
        if (marches.IsHome(0) && ruler.Realm.Land.Cities.Where(city => city.Force == ruler.Record.Force && city.CityId != here).ToArray() is [_, ..] others)
        {
            var goal = others[ruler.Realm.Chance.Next(others.Length)].CityId;
            marches.SetOut(0, RunTargetType.RunToCity, goal, new Destination(City: goal));
        }
    }

    private void SetOut(int team, RunTargetType kind, ulong target, Destination to)
    {
        var former = teams[team];
        var from = former is { City: < 0 } ? new Destination(former.Spot) : new Destination(City: (uint?)former?.City ?? Player.Record.CampCityId);
        var way = Routes.Plan(Realm.Land, from, to) ?? throw new Refusal(ErrorCode.InvalidWorldPathRoute);
        way.RunTarget = kind;
        way.TargetID = target;
        teams[team] = new March(Realm.Land, new RunPathAck { Path = way, State = RunState.Runing }, SpeedOf(Player));
        Player.Push(MessageId.ReqTeamRunPath, Show(team));
        Passersby.Announce(Player, team);
        if (former is { City: < 0 })
            Player.Report(new TeamLeft(team, former.Route.RunTarget, former.Route.TargetID, former.HasArrived));
    }
}
