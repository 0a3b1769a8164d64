using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>
/// Gives a guild member another post. Each post can be held by a limited number of members. If this number is reached, the player chooses who has to
/// give up the post.
/// </summary>
/// <remarks>The messages to the server call a post a "title".</remarks>
public sealed class GuildSetTitle : GuildPage
{
    /// <summary>Icons of the posts that guild members can hold. The highest post comes first.</summary>
    private static readonly string[] marks = ["Guild_Leader", "Guild_Horn", "MainHeroes", "Guild_People"];

    public Grid Posts;
    public GuildSetTitleItem PostTemplate;
    public Node SetObj;
    public Node ChangeObj;
    public UIBetterWrapContent HolderWrapContent;
    public Widget Scene;
    public Button CancelBtn;
    public Button Close;

    private List<GuildMemberInfo> members = [];
    private uint target;

    /// <summary>One button for each post, highest first.</summary>
    public List<GuildSetTitleItem> TitleGrid { get; } = [];

    protected override void _init_()
    {
        TitleGrid.ShowCopies(GuildPosts.All.Count(), PostTemplate, Posts);
        foreach (var (item, post, mark) in TitleGrid.Zip(GuildPosts.All, marks))
        {
            item.Name.Text = Util._T(post.Name);
            item.Mark.SpriteName = mark;
            Events.Of(item).Click.Set(() => SendChangeTitle(post.Position));
        }

        LeaveBy(CancelBtn.Node, Close.Node);
    }

    protected override void _prepare_()
    {
        SetObj.Active = true;
        ChangeObj.Active = false;
        var wish = InitialData as MenuHelper.DataWrapper<SCQueryGuildMemberAck, uint>;
        members = [.. wish?.Item1.MemberList ?? []];
        target = wish?.Item2 ?? 0;
        foreach (var (item, post) in TitleGrid.Zip(GuildPosts.All))
            item.Doc.Text = Seats(post.Position) is { } seats ? $"({Holders(post.Position).Count}/{seats})" : "";
    }

    private static int? Seats(int post) => GuildPosts.Seats(post, Guild.LegionGuildInfo.legionLevel);

    /// <summary>
    /// Returns whether the player is allowed to assign a post, and shows a message if not. The leader can assign every post, even their own. All
    /// others can only assign posts below their own.
    /// </summary>
    private static bool CanGive(int post)
    {
        if (IsLeader || OwnPost < post)
            return true;
        MenuHelper.ShowMessageBoxPage(Util._T("LOC_ERROR_CODE_INVALID_PRIVILEGE"));
        return false;
    }

    private List<GuildMemberInfo> Holders(int post) => members.FindAll(member => member.GuildTitle == post);

    private void SendChangeTitle(int post)
    {
        if (!CanGive(post))
            return;
        if (members.Exists(member => member.Info.UserId == target && member.GuildTitle == post))
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GUILDSETTITLE_TARGET_MEMBER_IS_IN_POSITION"));
            return;
        }

        if (post != GuildPosts.Leader && Holders(post).Count >= Seats(post))
        {
            ShowHolders(post);
            return;
        }

        MenuHelper.Confirm(Util.Fill("LOC_UI_GUILDSETTITLE_SET_TO_ASK", Util.GetTitle(post)), () => Appoint(target, post, TellAndLeave));
    }

    private void ShowHolders(int post)
    {
        SetObj.Active = false;
        ChangeObj.Active = true;
        var successor = target;
        HolderWrapContent.Show(Holders(post), (GuildSetTitleUpdateItem row, GuildMemberInfo holder) => row.Show(holder, () =>
        {
            if (CanGive(post))
                Appoint(holder.Info.UserId, GuildPosts.Member, () => Appoint(successor, post, TellAndLeave));
        }));
        Scene.ShowBelow(HolderWrapContent);
    }

    /// <summary>Gives a member another post.</summary>
    /// <param name="then">Called when the server has changed the post, even if the page is already closed. This is important when one member replaces
    /// another: the first request takes the post from the old holder, and this callback gives the post to the new holder.</param>
    private static void Appoint(uint member, int post, Action then) =>
        MenuManager.Instance.Ask(MessageId.CSGuildChangeTitleReq, new CSGuildChangeTitleReq { TargetId = member, ChangeTitle = (GuildTitleType)post }, then);

    private void TellAndLeave()
    {
        MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GUILDSETTITLE_CHANGE_SUCCESS"));
        Leave();
    }
}
