using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>
/// Lists the members of the player's guild. Has buttons for leaving the guild, for viewing membership applications, and for setting the rights of
/// each post, such as deputy.
/// </summary>
public sealed class GuildMemberListUI : GuildTab
{
    /// <summary>
    /// If this flag is set, the menu of a guild member contains a button for dismissing the member. The flag <see cref="CanAppoint"/> adds a button
    /// for changing the member's post.
    /// </summary>
    private const int CanDismiss = 32;
    private const int CanAppoint = 64;

    /// <summary>The buttons in the order of <see cref="SortType"/>.</summary>
    public Button[] SortButton;
    public Sprite[] SortIcon;

    public Button PrivilegeButton;
    public Button ApplyListButton;
    public Node ApplyListBtnRedPoint;
    public Button QuitGuildButton;
    public Label OnlineNumber;
    public Label MyContribution;
    public UIBetterWrapContent MemberWrapContent;

    private List<GuildMemberInfo> members = [];
    private SortType order;
    private uint chosen;

    /// <summary>Whether the list keeps its scroll position at the next update. Set when the player dismisses a member.</summary>
    private bool staysInPlace;

    public enum SortType
    {
        SORT_BY_LEVEL,
        SORT_BY_TITLE,
        SORT_BY_GUILD_POSITION,
        SORT_BY_GUILD_MONEY,
        SORT_BY_ONLINE_INFO,
    }

    internal static bool IsOnline(GuildMemberInfo member) => member.Info.LastOfflineTs < member.Info.LastOnlineTs;

    protected override void _init_()
    {
        for (var i = 0; i < SortButton.Length; i++)
        {
            var type = (SortType)i;
            SortButton[i].Click.Set(() => Sort(type));
        }

        PrivilegeButton.Click.Set(() => ReadGuild(static reply => MenuManager.Instance.showPage(Const.Menu.PAGE_GUILD_RIGHTS_CHANGE, reply)));
        ApplyListButton.Click.Set(() => this.Ask(MessageId.CSGuildApplyListReq, null, static (SCGuildApplyListAck reply) =>
            MenuManager.Instance.showPage(Const.Menu.PAGE_GUILD_APPLICATION_LIST_UI, reply)));
        QuitGuildButton.Click.Set(Quit);
    }

    protected override void _prepare_()
    {
        order = SortType.SORT_BY_ONLINE_INFO;
        Take(InitialData as SCQueryGuildMemberAck ?? new SCQueryGuildMemberAck());
    }

    protected override void Follow(Following on)
    {
        foreach (var change in new[] { Const.UIEvents.EVENT_GUILD_MEMBERLIST_UPDATE, Const.UIEvents.EVENT_GUILD_MEMBER_UI_REFRESH })
            on.Hear(change, ReadMembers);
        on.Hear(Const.UIEvents.EVENT_GUILD_MEMBER_NEW_APPLY, ShowApplications);
        on.Show(ShowRights);
    }

    protected override void ShowAnew() => ReadMembers();

    private void ReadMembers() => this.Ask(MessageId.CSQueryGuildMemberReq, null, (SCQueryGuildMemberAck reply) => Take(reply));

    private void Take(SCQueryGuildMemberAck reply)
    {
        members = [.. reply.MemberList.Where(static member => member.Info != null)];
        OnlineNumber.Text = Util.Fill("LOC_UI_GUILD_MEMBER_LIST_ONLINE_NUMBER", members.Count(IsOnline));
        ShowApplications();
        Refresh();
    }

    private void ShowRights()
    {
        MyContribution.Text = $"{Guild.MGuildMemberInfo.remainContribution}";
        ApplyListButton.Node.Active = Guild.GetPrivilegeByTitle(OwnPost, (int)GuildPrivilegeType.EnumGuildPrivilegeTypeAgree);
        PrivilegeButton.Node.Active = IsLeader;
    }

    private void ShowApplications() => ApplyListBtnRedPoint.Active = Guild.NewApplyState;

    private void Sort(SortType type)
    {
        if (order == type)
            return;
        order = type;
        Refresh();
    }

    private void Refresh()
    {
        for (var i = 0; i < SortIcon.Length; i++)
            SortIcon[i].Node.Active = i == (int)order;
        members = [.. Sorted()];
        chosen = members.FirstOrDefault()?.Info.UserId ?? uint.MaxValue;
        MemberWrapContent.onUpdateItem = item =>
        {
            if (item.actualIndex < members.Count && item.trans.Get<GuildMemberListMember>() is { } row)
                row.Show(members[item.actualIndex], chosen, Choose);
        };
        MemberWrapContent.Show(members.Count, fromStart: !staysInPlace);
        staysInPlace = false;
    }

    private IEnumerable<GuildMemberInfo> Sorted() => order switch
    {
        SortType.SORT_BY_LEVEL => members.OrderByDescending(static member => (member.Info.Level, IsOnline(member))),
        SortType.SORT_BY_TITLE => members.OrderByDescending(static member => (member.Info.Title, IsOnline(member))),
        SortType.SORT_BY_GUILD_POSITION => members.OrderBy(static member => (member.GuildTitle, !IsOnline(member))),
        SortType.SORT_BY_GUILD_MONEY => members.OrderByDescending(static member => (member.WeekContribution, IsOnline(member))),
        _ => members.OrderByDescending(static member => IsOnline(member) ? (1, member.Info.LastOnlineTs) : (0, member.Info.LastOfflineTs)),
    };

    /// <summary>
    /// Selects a member and opens a menu with actions for this member. Only the guild's leader can change the member's post. To dismiss the member,
    /// the player needs a higher post than the member and the right to dismiss members.
    /// </summary>
    private void Choose(GuildMemberInfo member)
    {
        chosen = member.Info.UserId;
        MemberWrapContent.UpdateAllItem();
        if (chosen == Player.PlayerId)
            return;
        var own = OwnPost;
        var other = (int)member.GuildTitle;
        var offers = 0;
        if (own >= GuildPosts.Leader && own < other)
        {
            offers |= IsLeader ? CanAppoint : 0;
            offers |= Guild.GetPrivilegeByTitle(own, other, (int)GuildPrivilegeType.EnumGuildPrivilegeTypeKick) ? CanDismiss : 0;
        }

        MenuHelper.ShowPlayerOperationPage(chosen, offers, _ => Dismiss(member.Info.UserId), _ => Appoint(member.Info.UserId));
    }

    private void Dismiss(uint member) => MenuHelper.Confirm(Util._T("LOC_UI_GUILDMEMBERLISTUI_MOVED_FROM_GUILD_ASK"), () =>
    {
        staysInPlace = true;
        this.Ask(MessageId.CSKickGuildMemberReq, new CSKickGuildMemberReq { UserId = member }, static () =>
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GUILDMEMBERLISTUI_OP_SUCCESS")));
    });

    private void Appoint(uint member) => MenuManager.Instance.showPage(
        Const.Menu.PAGE_GUILD_TITLE_SET, new MenuHelper.DataWrapper<SCQueryGuildMemberAck, uint>(new SCQueryGuildMemberAck { MemberList = { members } }, member));

    private void Quit()
    {
        if (!members.Exists(static member => member.Info.UserId == Player.PlayerId))
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GUILDMEMBERLISTUI_GUILD_PERSON_INFO_ERROR"));
            return;
        }

        MenuHelper.Confirm(Util._T("LOC_GUILD_MEMBERLIST_ISQUEST"), () =>
            this.AskWithoutErrorBox(MessageId.CSQuitGuildReq, new CSQuitGuildReq { Id = Player.GuildId }, static (SCQuitGuildAck _) => Left(), ShowRefusal));
    }

    /// <summary>Called when the player has left the guild. Shows no message: <see cref="GuildMyInfo"/> does that.</summary>
    private static void Left()
    {
        Guild.RemoveTechBuff();
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_GUILD_EFF);
    }

    private static void ShowRefusal(ErrorCode error) => MenuHelper.ShowMessageBoxPage(
        error == ErrorCode.GuildPresidentCantQuit ? Util._T("LOC_GUILD_MEMBERLIST_CREATEERDONTQUEST") : Const.GetErrorCodeLoc((int)error));
}
