using Hufu.LocalServer.Account;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>
/// Errands on which an adviser sends a team to gather resources. The team repeats the trip until the adviser's time is up or nothing is left to
/// gather.
/// </summary>
internal static class GatherErrands
{
    [Hears]
    private static void Begin(Player player, ErrandBegun news)
    {
        if (news.Errand.Gather is not { } plan)
            return;
        Refusal.Unless(player.Get<Marches>().IsHome(news.Errand.Teamid), ErrorCode.TeamHasBeenDispatchted);
        Refusal.Unless(new Troop(player, (int)news.Errand.Teamid).Soldiers > 0, ErrorCode.InvalidDispatchTeamId);
        plan.Agenttime = (uint)news.Adviser.AgentTime;
        Refusal.Unless(Go(player, news.Errand, isDaring: true), ErrorCode.WorkAgentGatherNotFind);
    }

    [Hears]
    private static void Stop(Player player, ErrandStopped news)
    {
        if (news.Errand.Gather != null)
            player.Get<Marches>().SendHome((int)news.Errand.Teamid);
    }

    /// <summary>
    /// When a team returns from gathering, sends the team out again or ends its errand. Runs after the team's resources have been unloaded.
    /// </summary>
    [Hears(Order = 1)]
    private static void GoOn(Player player, TeamArrived news)
    {
        if (news.Kind != RunTargetType.RunToCity || player.Get<Council>().Running(WorkAgentType.Gather, news.Team) is not { } errand)
            return;
        var hasTime = player.Realm.Since(errand.Starttime) < errand.Gather.Agenttime;
        if (!hasTime || new Troop(player, news.Team).Soldiers == 0 || !Go(player, errand))
            errand.Status = WorkAgentStatus.Finished;
    }

    /// <summary>
    /// Sends the team to the resource point that the player has chosen. If the player has only chosen a kind of resource, sends the team to any point
    /// with this resource. The point must belong to the player or to their country, unless <paramref name="isDaring"/> allows an exception. Returns
    /// false if there is no suitable point.
    /// </summary>
    /// <param name="isDaring">True if a point that the player has chosen may also belong to another country or to nobody.</param>
    private static bool Go(Player player, WorkAgentEvent errand, bool isDaring = false)
    {
        var plan = errand.Gather;
        var target = Places(player).FirstOrDefault(place => plan.Restype == 0
            ? place.Id == plan.Resuid && (place.IsSafe || isDaring)
            : place.Type == (ResourceType)plan.Restype && place.IsSafe);
        if (target.Id == 0)
            return false;
        plan.Resuid = target.Id;
        player.Get<Marches>().Send((int)errand.Teamid, target.Kind, target.Id);
        return true;
    }

    /// <summary>Returns the player's own resource points first, then the points that the countries compete for.</summary>
    private static IEnumerable<(RunTargetType Kind, ulong Id, ResourceType Type, bool IsSafe)> Places(Player player) =>
        player.Get<ResourcePoints>().Open.Select(point => (RunTargetType.RunToResource, point.Uid, point.Type, true))
            .Concat(ForcePoint.All(player.Realm).Where(point => !point.IsExhausted).Select(point => point.Show())
                .Select(point => (RunTargetType.RunToForceResource, point.Uid, point.Type, point.Force == player.Record.Force)));
}
