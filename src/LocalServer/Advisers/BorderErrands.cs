using Hufu.LocalServer.Account;
using Hufu.LocalServer.Borders;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>Errands on which an adviser sends a team to attack a city.</summary>
internal static class BorderErrands
{
    [Hears]
    private static void Begin(Player player, ErrandBegun news)
    {
        if (news.Errand.Border is not { } plan)
            return;
        Refusal.Unless(player.Get<Marches>().IsHome(news.Errand.Teamid), ErrorCode.TeamHasBeenDispatchted);
        plan.Ownforce = player.Record.Force;
        plan.Killnum = 0;
        plan.Decsoldier = 0;
        player.Get<Marches>().Send((int)news.Errand.Teamid, RunTargetType.RunToBorder, plan.Cityid);
    }

    [Hears]
    private static void Stop(Player player, ErrandStopped news)
    {
        if (news.Errand.Border != null)
            player.Get<Marches>().SendHome((int)news.Errand.Teamid);
    }

    [Hears]
    private static void Win(Player player, BorderWon news)
    {
        if (player.Get<Council>().Running(WorkAgentType.AgBorder, news.Troop.Team) is not { Border: { } plan } errand)
            return;
        plan.Killnum++;
        plan.Decsoldier = news.Troop.MostSoldiers - news.Troop.Soldiers;
        foreach (var thing in Treasury.Reckon(player, player.Realm.Tables.Get<BorderXunchaTable>().row(0).Award).Items)
            errand.Bring(thing);
        if (plan.Decsoldier * 100 >= news.Troop.MostSoldiers * plan.Declimirate)
            news.Troop.SendHome();
    }

    [Hears]
    private static void Return(Player player, TeamArrived news)
    {
        if (news.Kind == RunTargetType.RunToCity && player.Get<Council>().Running(WorkAgentType.AgBorder, news.Team) is { } errand)
            errand.Status = WorkAgentStatus.Finished;
    }

    [Hears(Order = 1)]
    private static void Return(Realm realm, CityFell news)
    {
        // The city has just been captured. Send home the winner's teams that advisers had sent to attack it, because their task is done. The city
        // already belongs to the winner, so GarrisonOf returns the winner's teams.
        foreach (var troop in Border.GarrisonOf(realm, news.City).Where(troop => troop.Ruler.Get<Council>().Running(WorkAgentType.AgBorder, troop.Team) != null).ToList())
            troop.SendHome();
    }
}
