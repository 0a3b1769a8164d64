/*
 * Fills a card about one player from the wrapper in InitialData, which carries guild rights, the
 * player's details, two guild callbacks and the clicked place. Follow subscribes to changes of
 * friends and guilds, fills the card and then places it. Each button's index is turned into a
 * BtnType, which Offers uses to decide its visibility and OnClickBtn to choose the action. Most
 * answers come back as player events, whose handlers replace the shared field user if needed and
 * call InitPanel to redraw the card.
 */
using System.Globalization;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Social;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using Request = Hufu.Game.Ui.MenuHelper.DataWrapper<int, NetMsg.SCQueryDetailInfoAck, Hufu.Game.Ui.ActionResult?, Hufu.Game.Ui.ActionResult?, System.Numerics.Vector3>;

namespace Hufu.Pages.Chat;

/// <summary>Shows another player and what can be done with them, for example "add friend". The card opens beside the name that was clicked.</summary>
public sealed class ChatFriendPopupUI : PopupPage
{
    /// <summary>The bit of <see cref="GuildActs"/> that lets the player dismiss the guild member.</summary>
    private const int MayDismiss = 1 << 5;

    /// <summary>
    /// The bit of GuildActs that is needed for the Author button.
    /// </summary>
    private const int MayAuthorise = 1 << 6;

    private const int MostAnchors = 2;
    /// <summary>
    /// Height of the card with a single line of buttons. RefreshBtns adds HeightOfLine for each
    /// further line.
    /// </summary>
    private const int HeightOfCard = 320;
    private const int HeightOfLine = 95;
    private const int ButtonsPerLine = 2;

    /// <summary>
    /// Tint of the chat button for players who aren't friends. The button can still be clicked, and
    /// startChat then explains why chatting isn't possible.
    /// </summary>
    private static readonly Color shut = new(66 / 255f, 66 / 255f, 66 / 255f);

    public Button Close;
    public Node Collider;
    public Widget BG;
    public Image Icon;
    public Label Name;
    public Label Level;
    public Label Office;
    public Label Force;
    public Label Union;
    public Grid BtnRoot;

    /// <summary>The buttons in the order of <see cref="BtnType"/>.</summary>
    public Button[] Buttons;

    private Request request;
    /// <summary>
    /// The shown player. Take replaces this object when newer data arrives, so code that runs later
    /// must not assume it is still the same.
    /// </summary>
    private FriendInfo user;

    /// <summary>
    /// The values are used as indexes in Buttons. A new value in the middle would connect the
    /// buttons after it to the wrong actions unless the array is changed in the same way.
    /// </summary>
    public enum BtnType
    {
        AddFriend,
        DelFriend,
        Chat,
        Detail,
        Battle,
        AddAnchor,
        DelAnchor,
        Dismiss,
        Author,
        ApplyGuild,
        InviteGuild,
        AddBlack,
        DelBlack,
    }

    /// <summary>What the player may do with the shown guild member, as bits. 0 if this page wasn't opened from the guild's member list.</summary>
    private int GuildActs => request.Item1;

    /// <summary>
    /// Null if the page was opened without this callback. Offers then hides both Dismiss and
    /// Author.
    /// </summary>
    private ActionResult? Dismiss => request.Item3;

    private ActionResult? Authorise => request.Item4;

    private Vector3 TappedPlace => request.Item5;

    private string NickName => Util.GetNickName(user.Name);

    protected override void _init_()
    {
        LeaveBy(Collider, Close.Node);
        // Each pass of the loop has its own variable place, so each handler keeps the index of its
        // own button.
        foreach (var (place, button) in Buttons.Index())
            button.Click.Set(() => OnClickBtn((BtnType)place));
    }

    protected override void _prepare_()
    {
        // Whoever opens the page must pass exactly this wrapper type, otherwise the cast throws.
        request = (Request)InitialData!;
        user = request.Item2.DetailInfo.BasicInfo;
        Audio.Play(Const.SoundEffect.WINDOW_POP);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnFriendAdd, onFriendAdd);
        on.Hear(Player.OnFriendRemove, onFriendRemove);
        on.Hear(Player.OnFriendUpdate, (friend, _) => Take(friend));
        on.Hear(Player.OnGuildAddAction, OnGuildAddAction);
        // Has to run before PlaceNear, because it sets the height of the card from the number of
        // visible buttons, and the position depends on that height.
        InitPanel();
        BG.Node.LocalPosition = PlaceNear(TappedPlace);
    }

    public void OnClickBtn(BtnType button)
    {
        switch (button)
        {
            // Both buttons of such a pair lead to one method, which looks up the current relation
            // and doesn't care which of the two was clicked.
            case BtnType.AddFriend or BtnType.DelFriend: delAddFriend(); break;
            case BtnType.Chat: startChat(); break;
            case BtnType.Detail: checkInfo(); break;
            case BtnType.Battle: Tip.Say("LOC_UI_COMMON_LOCKED"); break;
            case BtnType.AddAnchor or BtnType.DelAnchor: cancelAnchor(); break;
            case BtnType.Dismiss: Decide(Dismiss); break;
            case BtnType.Author: Decide(Authorise); break;
            case BtnType.ApplyGuild: ApplyGuild(); break;
            case BtnType.InviteGuild: InviteGuild(); break;
            case BtnType.AddBlack or BtnType.DelBlack: delOrAddBlack(); break;
        }
    }

    /// <summary>Returns the position of the card: below the click, but moved so that it fits on the screen.</summary>
    private Vector3 PlaceNear(Vector3 tap)
    {
        // These are the limits for a position measured from the middle of the screen. With a
        // screen of 1280 x 720 and a card of 400 x 510, X stays within -440 and 440, and Y within
        // 150 and 360. A click at Y = -100 gives 150, so the card ends at 150 - 510 = -360, the
        // lower edge. The card must not be larger than the screen, because Math.Clamp throws if
        // the minimum exceeds the maximum.
        var (x, y) = ((ChatManager.m_screen_width - BG.Width) / 2, ChatManager.m_screen_height / 2);
        return new Vector3(Math.Clamp(tap.X, -x, x), Math.Clamp(tap.Y, BG.Height - y, y), 0);
    }

    private void InitPanel()
    {
        var shown = user;
        ResourceManager.getPlayerIcon((int)user.Icon, icon =>
        {
            // The icon can arrive after the card has changed. It is used only if the shown player
            // is still the one it was requested for and the image still exists.
            if (user == shown)
                Icon.Alive()?.Texture = icon;
        });
        Name.Text = NickName;
        Level.SetNumber(user.Level);
        Office.Text = Util.OfficeName(user.Rank, user.Title);
        Force.Text = Util.sGetForceName(user.Force, withColor: false);
        Union.Text = user.GuildId != 0 ? user.GuildName : Util._T("LOC_UI_CHATFRIENDPOPUPUI_NOT_JOIN");
        RefreshBtns();
    }

    private void RefreshBtns()
    {
        var count = 0;
        foreach (var (place, button) in Buttons.Index())
        {
            button.Node.Active = Offers((BtnType)place);
            count += button.Node.Active ? 1 : 0;
        }

        // The integer division counts the lines after the first: 2 buttons give 320, 3 give 415
        // and 5 give 320 + 2 * 95 = 510. The count doesn't drop to 0, since Detail is offered for
        // everyone.
        BG.Height = HeightOfCard + (count - 1) / ButtonsPerLine * HeightOfLine;
        BtnRoot.Reposition();
        Buttons[(int)BtnType.Chat].Frame!.Color = Player.IsFriend(user.UserId) ? Color.White : shut;
    }

    private bool Offers(BtnType button)
    {
        var isSelf = user.UserId == Player.PlayerId;
        var isCompatriot = user.Force == Player.ForceId;
        var isInGuildList = GuildActs != 0;
        // Managing a member needs the rights and both callbacks, so a page opened from elsewhere
        // doesn't offer it.
        var isManaged = isInGuildList && Dismiss != null && Authorise != null;
        // The order matters: Detail comes before the check for the player's own card, so that card
        // shows Detail and nothing else. The cases below can rely on the user being someone else.
        return button switch
        {
            BtnType.Detail => true,
            _ when isSelf => false,
            BtnType.AddFriend => !Player.IsFriend(user.UserId),
            BtnType.DelFriend => Player.IsFriend(user.UserId),
            BtnType.Chat or BtnType.AddBlack => !Player.IsBlack(user.UserId),
            BtnType.DelBlack => Player.IsBlack(user.UserId),
            BtnType.Dismiss => isManaged && (GuildActs & MayDismiss) != 0,
            BtnType.Author => isManaged && (GuildActs & MayAuthorise) != 0,
            BtnType.ApplyGuild => !isInGuildList && isCompatriot && user.GuildId != 0 && Player.GuildId == 0,
            BtnType.InviteGuild => !isInGuildList && isCompatriot && user.GuildId == 0 && Player.GuildId != 0 && Player.IsHaveGuildInviteAuthority,
            _ => false,
        };
    }

    private void Decide(ActionResult? callback)
    {
        callback?.Invoke(ActionResultType.FAIL);
        Leave();
    }

    private void delAddFriend()
    {
        // Removing a friend needs a confirmation. Adding one needs room in the friend list, whose
        // limit is in row 0 of the table. With isBlack 0, both requests concern the friend list
        // and not the blacklist.
        if (Player.IsFriend(user.UserId))
            MenuHelper.Confirm(Util._T("LOC_UI_SOCIAL_DELETE_TIP"), () => NetHelper.reqRemoveFriend(user.UserId, isBlack: 0));
        else if (Player.Friends.Count < PlayerCommonDataTable.Instance.row(0).MaxFriends)
            NetHelper.reqAddFriendOrBlack(user.UserId, isBlack: 0);
        else
            Tip.Say("LOC_UI_ADD_FRIEND_TIP_1");
    }

    private void startChat()
    {
        ChatManager.Instance.OnPrivateChat.Raise(user);
        if (!Player.IsFriend(user.UserId))
        {
            Tip.Say("LOC_UI_FRIENDPROP_NOTFRIENDCANNOTCHAT");
            return;
        }

        Leave();
        MenuManager.Instance.hidePage(PAGE_CHAT);
        MenuManager.Instance.showPage(PAGE_FRIEND, user);
    }

    private void checkInfo()
    {
        MenuManager.Instance.hidePage(PageName, isTransition: false);
        MenuHelper.ShowPlayerPropertyPage(user.UserId);
    }

    /// <summary>Appoints or dismisses the shown player as an anchor (a player who may speak in the country's voice room).</summary>
    private void cancelAnchor()
    {
        // Dismissing an anchor works for any country, but appointing one requires the player's
        // own. The country also selects the message if the appointment is refused.
        var isCompatriot = user.Force == Player.ForceId;
        if (Player.IsAnchor(user.UserId))
            ChatManager.Instance.CancelAppointNationRoomAnchor(user.UserId);
        else if (isCompatriot && Player.AnchorsInfo.Count <= MostAnchors)
            ChatManager.Instance.AppointNationRoomAnchor(0, user.UserId);
        else
            Tip.Say(isCompatriot ? "LOC_UI_CHAT_ANCHOR_TIP_2" : "LOC_UI_CHAT_ANCHOR_TIP_1");
        MenuManager.Instance.hidePage(PageName, isTransition: false);
    }

    /// <summary>
    /// Applies to join the other player's guild. Shows no message if the guild accepts at once, because the game announces the new membership
    /// elsewhere.
    /// </summary>
    private void ApplyGuild()
    {
        // Remembered before the request, because user may have been replaced by the time the reply
        // arrives.
        var guild = user.GuildName;
        this.Ask(MessageId.CSJoinGuildReq, new CSJoinGuildReq { Id = user.GuildId }, (SCJoinGuildAck reply) =>
        {
            if (!reply.AutoJoin)
                Tip.Say("LOC_UI_CHATFRIENDPOPUPUI_APPLY_TO_GUILD_SUCCESS", guild);
        });
    }

    /// <summary>Invites the other player to the guild. The time of the last invitation is saved, so that nobody is invited too often.</summary>
    private void InviteGuild()
    {
        // The key contains the id of the invited player, so the waiting time applies to each of
        // them separately. The invariant culture keeps the key independent of the device's
        // language.
        var key = string.Create(CultureInfo.InvariantCulture, $"{user.UserId}GuildInviteId");
        var now = (int)Util.GetTimestamp();
        // With an interval of 3600, an invitation sent 1200 seconds ago blocks a new one, while
        // one sent exactly 3600 seconds ago doesn't.
        if (Preferences.Has(key) && now - Preferences.GetInt(key) < SecondsBetweenInvitations())
        {
            Tip.Say("LOC_UI_MAIL_ALREADY_INVITE");
            return;
        }

        // Saved when the request is sent, so a second click is refused even before the reply
        // arrives.
        Preferences.Set(key, now);
        this.Ask(MessageId.CSGuildInviteReq, new CSGuildInviteReq { TargetUserId = user.UserId }, static () =>
            Tip.Say("LOC_UI_MAIL_INVITE_SUCCESS"));
    }

    /// <summary>
    /// Falls back to one hour if the table has no such row or its value isn't a whole number.
    /// </summary>
    private static int SecondsBetweenInvitations() =>
        ParameterActivityTable.Instance.findByName(ActivityParameter.GUILD_INVITE_TIME_INTERVAL_SECONDS) is { } row
            && int.TryParse(row.Value, CultureInfo.InvariantCulture, out var seconds) ? seconds : 3600;

    private void delOrAddBlack()
    {
        // Removing someone from the blacklist happens at once. Adding someone asks first and then
        // closes the card.
        if (Player.IsBlack(user.UserId))
        {
            NetHelper.reqRemoveFriend(user.UserId, isBlack: 1);
            return;
        }

        var question = $"{Util._T("LOC_UI_ADD_FRIEND_TIP_6")}{NickName}{Util._T("LOC_UI_ADD_FRIEND_TIP_7")}\n{Util._T("LOC_UI_ADD_FRIEND_TIP_8")}";
        MenuHelper.Confirm(question, () =>
        {
            NetHelper.reqAddFriendOrBlack(user.UserId, isBlack: 1);
            Leave();
        });
    }

    private void onFriendAdd(LocalFriendData? friend, uint isBlack)
    {
        Tip.Say(isBlack != 0 ? "LOC_UI_ADD_FRIEND_TIP_4" : "LOC_UI_ADD_FRIEND_TIP_2");
        Take(friend);
    }

    private void onFriendRemove(uint userId, uint isBlack)
    {
        Leave();
        Tip.Say(isBlack != 0 ? "LOC_UI_ADD_FRIEND_TIP_5" : "LOC_UI_ADD_FRIEND_TIP_3");
        InitPanel();
    }

    private void Take(LocalFriendData? friend)
    {
        // An update about somebody else, or null, leaves the shown player unchanged. The card is
        // redrawn anyway, since its buttons also depend on the player's own lists.
        if (friend?.PlayerId == user.UserId)
            user = friend.FriendInfo;
        InitPanel();
    }

    private void OnGuildAddAction(uint userId, ulong guildId)
    {
        // Without the check for 0, a player without a guild would match an event that carries no
        // guild. The redraw below happens in any case, because the buttons for applying and
        // inviting depend on the player's own guild too.
        if (guildId != 0 && guildId == user.GuildId)
            Tip.Say("LOC_UI_CHATFRIENDPOPUPUI_JOIN_GUILD_SUCCESS", user.GuildName);
        InitPanel();
    }
}
