/*
 * Answers from two stores: the ruler's own ResourcePoints and the ForcePoints that the whole realm
 * shares. For each store, one method returns the list and another only the remaining amounts of
 * the points whose ids the client sends.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>Answers about the places where teams gather: those of one ruler, and those that the lords fight over.</summary>
internal static class ResourceAnswers
{
    [Answers(MessageId.ReqResourceInfo)]
    public static ResourceInfoAck Own(Player player) => player.Get<ResourcePoints>().Show();

    /// <summary>
    /// Find returns null for an unknown id and OfType drops it, so such ids are left out. An id
    /// sent twice is answered twice.
    /// </summary>
    [Answers(MessageId.ReqResourceDetailInfo)]
    public static ResourceDetailInfosAck OwnDetails(Player player, ReqResourceDetailInfo request) => new()
    {
        Info = { request.Uid.Select(player.Get<ResourcePoints>().Find).OfType<ResourceInfo>().Select(point => new ResourceDetailInfoAck { Uid = point.Uid, ResourceNum = point.ResourceNum }) },
    };

    [Answers(MessageId.ReqForceResourceInfo)]
    public static ForceResourceInfoAck All(Player player) => new() { ForceResources = { player.Realm.Get<ForcePoints>().All } };

    /// <summary>
    /// This filters the points, not the ids, so repeated ids don't repeat a point.
    /// </summary>
    [Answers(MessageId.ReqForceResourceDetailInfo)]
    public static ForceResourceDetailInfosAck Details(Player player, ReqForceResourceDetailInfo request) => new()
    {
        Info =
        {
            player.Realm.Get<ForcePoints>().All
                .Where(point => request.Uid.Contains(point.Uid))
                .Select(point => new ForceResourceDetailInfoAck { Uid = point.Uid, ResourceNum = point.LeftResourceNum }),
        },
    };
}
