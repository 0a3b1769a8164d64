/*
 * Shows and changes the teams kept in MarchingTeams. Handlers that take a team position pass it to
 * CheckTeam before they use it as an index. In a marching team, HeroId, CurrentSoldiers and
 * TotalSoldiers are parallel lists with one entry per place. Fill rebuilds all three together, and
 * Recover relies on their matching indexes.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Camp;

/// <summary>Answers about marching teams: who is in them, and where they are.</summary>
internal static class TeamAnswers
{
    /// <summary>How many soldiers a hero leads, with a little more at every level.</summary>
    private const uint SoldiersPerHero = 200;
    /// <summary>
    /// Added to the base for each hero level: a hero of level 10 leads 200 + 20 * 10 = 400
    /// soldiers.
    /// </summary>
    private const uint SoldiersPerLevel = 20;

    [Answers(MessageId.ReqTeamInfo)]
    public static TeamInfoAck Teams(Player player) => new() { Infos = { player.Get<MarchingTeams>().All } };

    [Answers(MessageId.ReqSetTeam)]
    public static void SetTeam(Player player, ReqSetTeam request)
    {
        CheckTeam(player, request.Pos);
        HeroAnswers.CheckOwn(player, request.HeroId, ErrorCode.SetTeamError);
        // The team can be changed if it has no march, or if its march has a City above 0.
        Refusal.Unless(player.Get<Marches>()[request.Pos] is null or { City: > 0 }, ErrorCode.TeamHasBeenDispatchted);
        // The team's own heroes are left out, so that a request can keep or reorder them.
        var others = player.Get<MarchingTeams>().All.Where((_, index) => index != request.Pos).SelectMany(team => team.HeroId).ToHashSet();
        // Id 0 stands for an empty place and may therefore appear in several teams.
        Refusal.Unless(request.HeroId.All(id => id == 0 || !others.Contains(id)), ErrorCode.HeroIsInTeam);
        Fill(player, (int)request.Pos, request.HeroId);
    }

    [Answers(MessageId.ReqSetTeamSoldierType)]
    public static SetTeamSoldierTypeAck SetSoldiers(Player player, ReqSetTeamSoldierType request)
    {
        CheckTeam(player, request.Pos);
        // Soldier types count from 0, so SoldierKinds itself is already out of range.
        Refusal.Unless(request.SoldierType < Player.SoldierKinds, ErrorCode.WrongType);
        player.Get<MarchingTeams>().All[request.Pos].SoldierType = request.SoldierType;
        return new SetTeamSoldierTypeAck { Pos = request.Pos };
    }

    /// <summary>Fills the team's ranks from the soldiers of the camp.</summary>
    [Answers(MessageId.ReqRecoverTeamSoldiers)]
    public static RecoverTeamSoldiersAck Recover(Player player, ReqRecoverTeamSoldiers request)
    {
        CheckTeam(player, request.TeamPos);
        var team = player.Get<MarchingTeams>().All[request.TeamPos];
        var soldiers = player.Record.Soldiers;
        Refusal.Unless(soldiers[0] > 0, ErrorCode.RecoverTeamSoldiersError);
        for (var i = 0; i < team.CurrentSoldiers.Count; i++)
        {
            // Places are filled in order until the camp runs out. With 500 soldiers in the camp
            // and gaps of 300 and 400, the first place gets 300, the second gets the remaining
            // 200, and later places get 0. The minimum keeps the camp's count from falling below
            // zero.
            var joining = Math.Min(soldiers[0], team.TotalSoldiers[i] - team.CurrentSoldiers[i]);
            team.CurrentSoldiers[i] += joining;
            soldiers[0] -= joining;
        }
        return new RecoverTeamSoldiersAck { TeamPos = request.TeamPos };
    }

    [Answers(MessageId.CSLittleWarTeamReq)]
    public static LittleWarTeamAck LittleWarTeams(Player player) => new() { Teams = { player.Get<MarchingTeams>().Small } };

    [Answers(MessageId.CSLittleWarTeamSet)]
    public static LittleWarTeam SetLittleWarTeam(Player player, LittleWarTeam team)
    {
        CheckTeam(player, team.Idx);
        HeroAnswers.CheckOwn(player, team.Huid, ErrorCode.SetTeamError);
        return player.Get<MarchingTeams>().Small[team.Idx] = team;
    }

    /// <summary>
    /// Makes no checks itself, so the caller must make sure that the position is valid and the
    /// heroes may join. Don't pass the team's own HeroId list, because it is cleared before the
    /// heroes are read.
    /// </summary>
    public static void Fill(Player player, int position, IEnumerable<ulong> heroes)
    {
        var team = player.Get<MarchingTeams>().All[position];
        team.HeroId.Clear();
        team.CurrentSoldiers.Clear();
        team.TotalSoldiers.Clear();
        foreach (var id in heroes)
        {
            // An id without a hero still gets an entry with 0 soldiers, which keeps the three
            // lists aligned.
            var soldiers = player.Heroes.Find(id) is { } hero ? SoldiersPerHero + SoldiersPerLevel * hero.Level : 0;
            team.HeroId.Add(id);
            team.CurrentSoldiers.Add(soldiers);
            team.TotalSoldiers.Add(soldiers);
        }
    }

    /// <summary>Places open with the ruler's level and rank.</summary>
    private static void CheckTeam(Player player, uint position)
    {
        // This comes first, so that a position out of range gets its own error instead of the one
        // for a place that is still locked.
        Refusal.Unless(position < Player.TeamCount, ErrorCode.TeamIdNotFound);
        var place = TeamUnlockTableCustom.findByPosition(player.Realm.Tables.Get<TeamUnlockTable>(), (int)position);
        Refusal.Unless(place != null && player.Record.Level >= place.Level && player.Record.Rank >= place.Rank, ErrorCode.FunctionNotOpen);
    }
}
