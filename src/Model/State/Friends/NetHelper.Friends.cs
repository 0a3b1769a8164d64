using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.Net;

/// <content>Friend requests. A second request to the same player is only possible ten minutes after the first.</content>
public static partial class NetHelper
{
    private const double SecondsBeforeNextRequest = 600;

    /// <summary>Sends a friend request, or adds the player to the blacklist if <paramref name="isBlack"/> isn't 0.</summary>
    public static void reqAddFriendOrBlack(uint playerId, uint isBlack)
    {
        if (isBlack != 0)
        {
            send(MessageId.ReqAddFriend, new ReqAddFriend { UserId = playerId, Isblack = isBlack });
            return;
        }

        var isEarly = IsLastFriendReqInTenMinutes(playerId);
        if (!isEarly)
            send(MessageId.CSRequestFriend, new CSRequestFriend { Userid = playerId });
        Speech.OnHint.Raise(Util._T(isEarly ? "LOC_SOCIAL_FRIENDREQ_SENDALREADY" : "LOC_SOCIAL_FRIENDREQ_SEND"));
    }

    /// <summary>
    /// Returns whether it is too early for another friend request to a player, because the first one was sent less than ten minutes ago. The first
    /// call for a player returns false and stores the current time as the time of the first request. So only call this method directly before sending
    /// a request.
    /// </summary>
    public static bool IsLastFriendReqInTenMinutes(uint playerId)
    {
        var now = Util.GetTimestamp();
        return !Player.LastFriendReqTime.TryAdd(playerId, now)
            && now - Player.LastFriendReqTime[playerId] < SecondsBeforeNextRequest;
    }
}
