/*
 * Handles what players ask about their marching teams, their soldiers and the small teams for mini
 * wars. Requests that change a marching team first get it from AtHome, which checks that it is
 * unlocked and not on the march. The checks come before the first change, so a refused request
 * leaves the teams as they were. Moving soldiers is left to Ranks. Fill is the entry for other
 * server code and skips these checks.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Teams;

/// <summary>Answers requests about marching teams and their soldiers.</summary>
internal static class TeamAnswers
{
    [Answers(MessageId.ReqTeamInfo)]
    public static TeamInfoAck Teams(Player player) => new() { Infos = { player.Get<MarchingTeams>().All } };

    [Answers(MessageId.ReqSetTeam)]
    public static void SetTeam(Player player, ReqSetTeam request)
    {
        var troop = AtHome(player, request.Pos);
        HeroAnswers.CheckOwn(player, request.HeroId, ErrorCode.SetTeamError);
        var cards = request.HeroId.Select(player.Heroes.Find).OfType<HeroInfo>().Select(hero => Recruiting.Card(player, hero)).ToList();
        // A level without a row in the table has no limit.
        var limit = player.Realm.Tables.Get<PlayerCaptainPointTable>().findByLevel((int)player.Record.Level)?.CaptainPoint ?? int.MaxValue;
        // The limit only matters when a hero joins. If the limit is 10 and a team costs 12,
        // removing a hero who costs 1 is accepted at 11, but exchanging heroes for a new one at a
        // total of 11 is refused.
        var isJoined = request.HeroId.Except(troop.Info.HeroId).Any(id => id != 0);
        Refusal.Unless(!isJoined || cards.Sum(card => card.CaptainPoint) <= limit, ErrorCode.SetTeamError);
        // Heroes on the march can't be pulled out of their team. Id 0 is left out of the
        // comparison, as otherwise empty slots on both sides would count as a shared hero.
        var away = player.Get<MarchingTeams>().All.Where((_, team) => !player.Get<Marches>().IsHome(team)).SelectMany(team => team.HeroId);
        Refusal.Unless(!away.Intersect(request.HeroId).Any(id => id != 0), ErrorCode.HeroIsInTeam);

        // This also removes the heroes from their previous teams.
        troop.Seat(request.HeroId);
    }

    [Answers(MessageId.ReqSetTeamSoldierType)]
    public static SetTeamSoldierTypeAck SetSoldiers(Player player, ReqSetTeamSoldierType request)
    {
        var troop = AtHome(player, request.Pos);
        // A team may only use a soldier type that one of its own heroes has, so an empty team is
        // refused any type.
        var kinds = troop.Places.OfType<HeroInfo>().Select(hero => (uint)Recruiting.Card(player, hero).SoldierType);
        Refusal.Unless(kinds.Contains(request.SoldierType), ErrorCode.WrongType);
        troop.Info.SoldierType = request.SoldierType;
        return new SetTeamSoldierTypeAck { Pos = request.Pos };
    }

    [Answers(MessageId.ReqRecoverTeamSoldiers)]
    public static RecoverTeamSoldiersAck Recover(Player player, ReqRecoverTeamSoldiers request)
    {
        var troop = AtHome(player, request.TeamPos);
        // Only an empty reserve is refused. A reserve that is too small fills the first slots, and
        // a full team takes nothing but still gets an answer.
        Refusal.Unless(player.Record.Soldiers[0] > 0, ErrorCode.RecoverTeamSoldiersError);
        troop.Refill();
        return new RecoverTeamSoldiersAck { TeamPos = request.TeamPos };
    }

    [Answers(MessageId.CSLittleWarTeamReq)]
    public static LittleWarTeamAck LittleWarTeams(Player player) => new() { Teams = { player.Get<MarchingTeams>().Small } };

    [Answers(MessageId.CSLittleWarTeamSet)]
    public static LittleWarTeam SetLittleWarTeam(Player player, LittleWarTeam team)
    {
        CheckTeam(player, team.Idx);
        HeroAnswers.CheckOwn(player, team.Huid, ErrorCode.SetTeamError);
        // The request message itself is stored as the new team and also sent back as the answer.
        return player.Get<MarchingTeams>().Small[team.Idx] = team;
    }

    /// <summary>Sets up a team at full strength, without using soldiers from the reserve. Its soldier type is that of the first hero.</summary>
    public static void Fill(Player player, int position, IEnumerable<ulong> heroes)
    {
        var troop = new Troop(player, position);
        // Seat and Levy both change the reserve, so it is restored afterwards. With room for 300
        // and a reserve of 100, Seat draws 100, Levy adds and draws the missing 200, and the
        // reserve is then set back from 0 to 100.
        var reserve = player.Record.Soldiers[0];
        troop.Seat([.. heroes]);
        troop.Levy();
        player.Record.Soldiers[0] = reserve;
        if (troop.Places.OfType<HeroInfo>().FirstOrDefault() is { } leader)
            troop.Info.SoldierType = (uint)Recruiting.Card(player, leader).SoldierType;
    }

    private static Troop AtHome(Player player, uint position)
    {
        // Must come first: it limits the position to valid indexes before the position is used to
        // look up the march and the team.
        CheckTeam(player, position);
        Refusal.Unless(player.Get<Marches>().IsHome(position), ErrorCode.TeamHasBeenDispatchted);
        return new Troop(player, (int)position);
    }

    /// <summary>Refuses the request if the player can't use this team yet, because their level or rank is too low.</summary>
    private static void CheckTeam(Player player, uint position)
    {
        Refusal.Unless(position < Player.TeamCount, ErrorCode.TeamIdNotFound);
        var place = TeamUnlockTableCustom.findByPosition(player.Realm.Tables.Get<TeamUnlockTable>(), (int)position);
        // A position without a row in the table counts as locked.
        Refusal.Unless(place != null && player.Record.Level >= place.Level && player.Record.Rank >= place.Rank, ErrorCode.FunctionNotOpen);
    }
}
