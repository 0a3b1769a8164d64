using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.Net;

/// <content>Requests for friendship; a second one waits ten minutes after the first.</content>
public static partial class NetHelper
{
    private const double SecondsBeforeNextRequest = 600;

    /// <summary>Puts a player on the black list, or asks them to be a friend when <paramref name="isBlack"/> is 0.</summary>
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

    /// <summary>The player was asked for the first time less than ten minutes ago. A first request counts from this call on.</summary>
    public static bool IsLastFriendReqInTenMinutes(uint playerId)
    {
        var now = Util.GetTimestamp();
        return !Player.LastFriendReqTime.TryAdd(playerId, now)
            && now - Player.LastFriendReqTime[playerId] < SecondsBeforeNextRequest;
    }
}
