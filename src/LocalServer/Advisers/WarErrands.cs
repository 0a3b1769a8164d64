using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>
/// Errands on which an adviser leads a team in a siege. They last until the player recalls the adviser or the team leaves the siege. They have no
/// awards of their own: the player gets the usual awards of the siege.
/// </summary>
internal static class WarErrands
{
    [Hears]
    private static void Begin(Player player, ErrandBegun news)
    {
        if (news.Errand.Worldwar is not { } plan)
            return;
        if (player.Get<Marches>()[news.Errand.Teamid] is not { HasArrived: true, Route: { RunTarget: RunTargetType.RunToWorldWar } way })
            throw new Refusal(ErrorCode.InvalidDispatchTeamTarget);
        plan.Battleid = way.TargetID;
        Siege.Running(player.Realm, way.TargetID).Entrust(new Troop(player, (int)news.Errand.Teamid), toAdviser: true);
    }

    [Hears]
    private static void Stop(Player player, ErrandStopped news)
    {
        if (news.Errand.Worldwar is { } plan && player.Realm.Get<Siege>(plan.Battleid) is { Field: not null } siege)
            siege.Entrust(new Troop(player, (int)news.Errand.Teamid), toAdviser: false);
    }

    [Hears]
    private static void Leave(Player player, TeamLeft news)
    {
        if (news.Kind == RunTargetType.RunToWorldWar && player.Get<Council>().Running(WorkAgentType.WorldWar, news.Team) is { } errand)
            player.Get<Council>().Drop(errand);
    }
}
