namespace Hufu.Game.RedPoints;

/// <summary>Letters and talks that wait for the player.</summary>
public sealed class UiTipsSocial
{
    public bool IsSocialTipActive() =>
        Player.GetTotalMailUnreadNum(isAll: true, isBattle: false) > 0 || IsSomebodyTalking();

    /// <summary>Somebody waits for an answer, while letters have time.</summary>
    public bool IsSomebodyTalking() => Player.GetTotalUnreadNum() > 0;

    public bool IsFriendReqListTipActive()
    {
        Player.GetFriendReqNum();
        return Player.IsReceiveFriendReq || Player.FriendReqNum > 0;
    }
}
