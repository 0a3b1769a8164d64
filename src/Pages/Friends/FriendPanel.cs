/*
 * Keeps the id of one chosen player and redraws both groups and the conversation from it. Events
 * and StartChat only mark the list as stale, and OnUpdate turns that into one ShowGroups; clicks
 * on a row or a group's head call ShowGroups directly. ShowGroups lets each group draw itself and
 * hand back the chosen player's row, then either opens the conversation for that row or puts a
 * text in its place.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Friends;

/// <summary>The player's friends and blocked players, beside the conversation with the selected one.</summary>
public sealed class FriendPanel : SubPanel
{
    public ScrollView FriendView;
    public Stack Groups;
    public FriendListEntry Friends;
    public FriendListEntry Blacks;
    public FriendChatContentUI PrivateChat;
    public Node EmptyPanel;
    public Label EmptyText;

    /// <summary>Shown while the player has no friends.</summary>
    public Node NoFriends;

    public Button AddFriendBtn;
    public Button ReqListBtn;
    public Node ReqTip;

    /// <summary>
    /// Zero means that nobody is chosen. ShowGroups then finds no row and shows a text instead of a
    /// conversation.
    /// </summary>
    private uint chosen;
    private bool isStale;

    /// <summary>Opens the conversation with a player. If the player isn't a friend, also adds them to the contacts.</summary>
    public void StartChat(FriendInfo info)
    {
        chosen = info.UserId;
        if (Player.IsFriend(chosen))
            Friends.IsOpen = true;
        else
            Player.AddContact(info);
        // Drawing waits for OnUpdate, so the events that AddContact may raise don't cause a second
        // redraw.
        isStale = true;
    }

    protected override void OnWake()
    {
        Friends.Head.Click.Set(() => Fold(Friends));
        Blacks.Head.Click.Set(() => Fold(Blacks));
        AddFriendBtn.Click.Set(SearchFriends);
        ReqListBtn.Click.Set(ShowRequests);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Forgets the choice, so that the panel doesn't return to the old conversation unless
        // StartChat chooses someone again.
        chosen = 0;
        PrivateChat.Node.Active = false;
        Player.SaveContacts();
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnUpdateFriendStatue, Player.OnFriendAdd, Player.OnFriendRemove, Player.OnFriendUpdate, Player.OnContactListUpdate], () => isStale = true);
        on.Hear(Player.OnNotifyGetFrinendReq, ShowRequestTip);
    }

    protected override void Refresh()
    {
        ShowRequestTip();
        isStale = true;
    }

    /// <summary>Updates the list at most once per frame. Many friends can change at the same time.</summary>
    protected override void OnUpdate()
    {
        if (isStale)
            ShowGroups();
    }

    private void ShowGroups()
    {
        isStale = false;
        NoFriends.Active = Player.Friends.Count == 0;
        var row = Friends.Show(chosen, Choose);
        // A null from the blocked group must not erase the row found among the friends.
        row = Blacks.Show(chosen, Choose) ?? row;
        Groups.Reposition();
        FriendView.RestrictWithinBounds(instant: true);
        if (row != null)
            Open(row);
        else
            Explain(Player.Friends.Count == 0 ? Util._T("LOC_UI_SOCIAL_FRIEND_EMPTY") : Util._T("LOC_SOCIAL_CHOOSE_FRIEND"));
    }

    private void Fold(FriendListEntry group)
    {
        group.IsOpen = !group.IsOpen;
        // Folding or unfolding the friends drops a chosen friend, so the conversation closes with
        // the group. A chosen player who isn't a friend stays chosen.
        if (group == Friends && Player.IsFriend(chosen))
            chosen = 0;
        ShowGroups();
    }

    private void Choose(FriendEntryUI row)
    {
        if (row.FriendData.PlayerId == chosen)
            return;
        chosen = row.FriendData.PlayerId;
        ShowGroups();
    }

    private void Open(FriendEntryUI row)
    {
        // Comes before the check for blocked players, so their unread messages are cleared too,
        // although no conversation opens.
        Player.ClearUnreadNum(chosen);
        if (Player.IsBlack(chosen))
        {
            Explain($"{Util._T("LOC_UI_SOCIAL_CHAT_BLACK_1")}\n{Util._T("LOC_UI_SOCIAL_CHAT_BLACK_2")}");
            return;
        }

        EmptyPanel.Active = false;
        PrivateChat.Init(row.FriendData);
        PrivateChat.Node.Active = true;
    }

    /// <summary>Hides the conversation and shows a text in its place.</summary>
    /// <param name="reason">Why there is no conversation.</param>
    private void Explain(string reason)
    {
        PrivateChat.Node.Active = false;
        EmptyPanel.Active = true;
        EmptyText.Text = reason;
    }

    private static void SearchFriends()
    {
        // The limit itself is excluded: with MaxFriends at 50, a player with 49 friends gets the
        // search page and one with 50 gets the tip.
        if (Player.Friends.Count < PlayerCommonDataTable.Instance.row(0).MaxFriends)
            MenuManager.Instance.showPage(PAGE_SEARCH_FRIEND);
        else
            Tip.Say("LOC_UI_ADD_FRIEND_TIP_1");
    }

    private void ShowRequestTip() => ReqTip.Active = UIUpdateTips.Instance.uiTipsSocial.IsFriendReqListTipActive();

    private void ShowRequests()
    {
        // These values change before the tip is refreshed and the event is sent, because FriendsUI
        // answers that event by reading the state of the friend requests again.
        Player.IsReceiveFriendReq = false;
        Player.FriendReqNum = 0;
        Player.IsReadFriendReq = true;
        ShowRequestTip();
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
        MenuManager.Instance.showPage(PAGE_FRIEND_REQLIST);
    }
}
