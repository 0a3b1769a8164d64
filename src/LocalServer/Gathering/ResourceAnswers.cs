/*
 * Links client requests and team events to the gathering code, and keeps no state of its own.
 * Points that only one player sees are handled by that player's ResourcePoints, the others by a
 * ForcePoint looked up in the realm by id. Lead gives a team its route when it is ordered out,
 * Arrive hands it over to the point, and Leave takes it away again. These three handlers ignore
 * teams on other kinds of errand.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using RunTargetType = Shareproto.RunTargetType;

namespace Hufu.LocalServer.Gathering;

/// <summary>
/// Answers requests about the places where teams can gather resources. Also handles the teams that march to these places, arrive there or leave.
/// </summary>
internal static class ResourceAnswers
{
    [Answers(MessageId.ReqResourceInfo)]
    public static ResourceInfoAck Own(Player player) => player.Get<ResourcePoints>().Show();

    [Answers(MessageId.ReqResourceDetailInfo)]
    public static ResourceDetailInfosAck OwnDetails(Player player, ReqResourceDetailInfo request) => player.Get<ResourcePoints>().ShowDetails(request.Uid);

    [Answers(MessageId.ReqForceResourceInfo)]
    public static ForceResourceInfoAck All(Player player) => new() { ForceResources = { ForcePoint.All(player.Realm).Select(point => point.Show()) } };

    /// <summary>
    /// Repeated ids are answered once and unknown ids are left out, so one outdated id doesn't
    /// spoil the whole answer. Troops refuses an unknown id instead.
    /// </summary>
    [Answers(MessageId.ReqForceResourceDetailInfo)]
    public static ForceResourceDetailInfosAck Details(Player player, ReqForceResourceDetailInfo request) => new()
    {
        Info = { request.Uid.Distinct().Select(uid => ForcePoint.Find(player.Realm, uid)).OfType<ForcePoint>().Select(point => point.ShowDetails(player)) },
    };

    [Answers(MessageId.ReqForceResourceTroops)]
    public static ForceResourceTroopsAck Troops(Player player, ReqForceResourceTroops request) => new()
    {
        Uid = request.Uid,
        IsDefencer = request.IsDefencer,
        Troops = { Contested(player, request.Uid).ShowTroops(request.IsDefencer) },
    };

    [Hears]
    private static void Lead(Player player, TeamOrder order)
    {
        if (order.Kind == RunTargetType.RunToResource)
        {
            // Find can still return a point that has just expired. ResourcePoints.Arrive therefore
            // checks the time again and sends the team home if it is too late.
            var point = player.Get<ResourcePoints>().Find(order.Target) ?? throw new Refusal(ErrorCode.InvalidDispatchTeamTarget);
            // The row exists, because PosId was taken from this same table when the point was
            // created.
            var place = player.Realm.Tables.Get<ResourcePlayerPositionTable>().findById((int)point.PosId)!;
            order.LeadTo((uint)place.Path, place.Percent);
        }
        else if (order.Kind == RunTargetType.RunToForceResource)
        {
            var point = Contested(player, order.Target);
            Refusal.Unless(!point.IsExhausted, ErrorCode.InvalidDispatchTeamTarget);
            order.LeadTo((uint)point.Place.Path, point.Place.Percent);
        }
    }

    [Hears]
    private static void Arrive(Player player, TeamArrived news)
    {
        if (news.Kind == RunTargetType.RunToResource)
            player.Get<ResourcePoints>().Arrive(news.Team, news.Target);
        else if (news.Kind == RunTargetType.RunToForceResource)
            Contested(player, news.Target).Arrive(new Troop(player, news.Team));
    }

    [Hears]
    private static void Leave(Player player, TeamLeft news)
    {
        // A team that leaves before it has arrived was never added to the point's quarry. Without
        // this check, it would get a haul of 0.
        if (news is { HadArrived: true, Kind: RunTargetType.RunToResource })
            player.Get<ResourcePoints>().Leave(news.Team, news.Target);
        else if (news is { HadArrived: true, Kind: RunTargetType.RunToForceResource })
            Contested(player, news.Target).Leave(new Troop(player, news.Team));
    }

    /// <summary>
    /// Throws a Refusal for an unknown id, so callers can use the result without a null check.
    /// </summary>
    private static ForcePoint Contested(Player player, ulong uid) =>
        ForcePoint.Find(player.Realm, uid) ?? throw new Refusal(ErrorCode.ForceResourceNotExist);
}
