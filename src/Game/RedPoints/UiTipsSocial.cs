namespace Hufu.Game.RedPoints;

/// <summary>Red dots for unread mail, chat messages and friend requests.</summary>
public sealed class UiTipsSocial
{
    public bool IsSocialTipActive() =>
        Player.GetTotalMailUnreadNum(isAll: true, isBattle: false) > 0 || IsSomebodyTalking();

    /// <summary>Whether there are unread chat messages. Mail doesn't count, because it is less urgent.</summary>
    public bool IsSomebodyTalking() => Player.GetTotalUnreadNum() > 0;

    public bool IsFriendReqListTipActive()
    {
        Player.GetFriendReqNum();
        return Player.IsReceiveFriendReq || Player.FriendReqNum > 0;
    }
}
