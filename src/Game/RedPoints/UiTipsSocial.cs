namespace Hufu.Game.RedPoints;

/// <summary>Letters and talks that wait for the player.</summary>
public sealed class UiTipsSocial
{
    public bool IsSocialTipActive() =>
        PlayerData.Instance.GetTotalMailUnreadNum(isAll: true, isBattle: false) > 0 || PlayerData.Instance.GetTotalUnreadNum() > 0;

    public bool IsFriendReqListTipActive()
    {
        PlayerData.Instance.GetFriendReqNum();
        return PlayerData.Instance.IsReceiveFriendReq || PlayerData.Instance.FriendReqNum > 0;
    }
}
