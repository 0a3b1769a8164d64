using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Social;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Friends;

/// <summary>The window for friends and mails. Each tab has a panel, which updates itself.</summary>
public sealed class FriendsUI : PopupPage
{
    public Button CloseBtn;

    /// <summary>The tabs in the order of <see cref="TabType"/>. <see cref="Tips"/> has the same order.</summary>
    public UIButtonName[] Tabs;

    public Node[] Tips;
    public FriendPanel FriendPanel;
    public MailPanel MailPanel;

    private TabType shown;

    public enum TabType
    {
        Friend,
        Mail,
        Battle,
    }

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node);
        UIButtonName.LetChoose(Tabs, tab => SwitchTo((TabType)tab));
    }

    /// <summary>The page's data is either the tab to show first, or a friend to chat with.</summary>
    protected override void _prepare_()
    {
        ChatManager.Instance.MarkOfflineMessageAsRead();
        if (InitialData is FriendInfo friend)
            StartChat(friend);
        else
            ChangeTab(InitialData is int tab ? (TabType)tab : TabType.Friend);
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnMailChanged, Player.OnMailDelete, Player.OnMailAwardGet, Player.OnUnreadChange, Player.OnNotifyGetFrinendReq], OnRefreshTip);
        on.Hear(Const.UIEvents.ON_UPDATE_MAINUI_TIPS, OnRefreshTip);
        on.Hear(ChatManager.Instance.OnPrivateChat, StartChat);
        OnRefreshTip();
    }

    private void StartChat(FriendInfo friend)
    {
        ChangeTab(TabType.Friend);
        FriendPanel.StartChat(friend);
    }

    /// <summary>Shows the tab that the player has tapped. Friends are visible at once when the player comes back to their tab.</summary>
    private void SwitchTo(TabType tab)
    {
        if (tab == shown)
            return;
        FriendPanel.Friends.IsOpen = true;
        ChangeTab(tab);
    }

    private void ChangeTab(TabType tab)
    {
        shown = tab;
        UIButtonName.MarkChosen(Tabs, (int)tab);
        FriendPanel.Node.Active = tab == TabType.Friend;
        if (tab == TabType.Friend)
            MailPanel.Node.Active = false;
        else
            MailPanel.Open(isBattle: tab == TabType.Battle);
    }

    private void OnRefreshTip()
    {
        Tips[(int)TabType.Friend].Active = Player.GetTotalUnreadNum() > 0 || UIUpdateTips.Instance.uiTipsSocial.IsFriendReqListTipActive();
        Tips[(int)TabType.Mail].Active = Player.GetTotalMailUnreadNum(isAll: false, isBattle: false) > 0;
        Tips[(int)TabType.Battle].Active = Player.GetTotalMailUnreadNum(isAll: false, isBattle: true) > 0;
    }
}
