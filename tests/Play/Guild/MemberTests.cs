/*
 * Plays the leader, and later an ordinary member, through the list of members and the pages that
 * open from it. The tests tap on the pages and then compare them with the guild in the world,
 * which Look reads. Where something must happen to the guild from outside, Arrange changes it
 * while a page is open, and the page has to follow without being reopened. Whenever the ruler
 * loses the leadership, another member is made leader in the same step. TapLast and OpenCard work
 * as a pair: the first taps a row, the second waits for the card that this opens.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer.Guild;
using Hufu.Pages.Chat;
using Hufu.Pages.Guild;
using NetMsg;
using SortType = Hufu.Pages.Guild.GuildMemberListUI.SortType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guild;

/// <summary>Tests the pages on which a guild manages its members: the list of members, requests to join, posts and rights.</summary>
public sealed class MemberTests : GuildJourney
{
    [Fact]
    public void Members_are_sorted_admitted_and_given_posts_and_rights()
    {
        Begin();
        OpenDetails();
        var page = OpenTab<GuildMemberListUI>(LegionType.Legion_MemberList, Members);
        Keep("guild-members");
        // The flag marks the one order in which the top row is known: sorted by post, the ruler
        // himself must come first as leader. For the other orders just the icon of the chosen
        // button is checked.
        foreach (var (order, leader) in new[] { (SortType.SORT_BY_GUILD_POSITION, true), (SortType.SORT_BY_GUILD_MONEY, false), (SortType.SORT_BY_LEVEL, false), (SortType.SORT_BY_TITLE, false) })
        {
            Tap(page.SortButton[(int)order]);
            Assert.True(page.SortIcon[(int)order].Node.Active);
            Assert.True(!leader || Top(page).Myself.Active, "The leader doesn't stand first.");
        }

        // The guild doesn't admit strangers by itself yet, so joining leaves a request that the
        // leader has to answer.
        Arrange(static ruler => GuildAnswers.Join(Stranger(ruler), new CSJoinGuildReq { Id = ruler.Record.GuildId }));
        Assert.True(page.ApplyListBtnRedPoint.Active, "Nothing tells of the new request.");
        Tap(page.ApplyListButton);
        var requests = game.Await<GuildApplicationListUI>(PAGE_GUILD_APPLICATION_LIST_UI);
        Keep("guild-requests");
        Assert.False(page.ApplyListBtnRedPoint.Active);
        Tap(requests.AutomaticAgreeApplyButton);
        // The switch is checked twice, on the page and in the guild itself, since a page could
        // show a setting that never reached the world.
        Assert.Equal((true, true), (requests.AutomaticAgreeApplyButton.Value, Look(static ruler => Membership.GuildOf(ruler).IsOpen)));
        var count = Look(static ruler => Membership.GuildOf(ruler).Members.Count);
        // Switching on automatic consent doesn't clear the request that was already waiting, so it
        // can still be granted by hand.
        Tap(Row<GuildApplication>(requests.ApplicationWrapContent, static _ => true).AgreeButton);
        Assert.Equal(count + 1, page.MemberWrapContent.MaxSize);
        Tap(requests.AllAgreeApplyButton);
        Assert.True(requests.EmptyObject.Active);
        Back();
        var details = OpenTab<GuildDetailInfo>(LegionType.Legion_Details, Details);
        // The number is read anew because granting all requests may have raised it beyond count +
        // 1. The text has the form "12/…", and just the part up to the slash is compared.
        Assert.StartsWith($"{Look(static ruler => Membership.GuildOf(ruler).Members.Count)}/", details.LegionPeopleNum.Text);
        OpenTab<GuildMemberListUI>(LegionType.Legion_MemberList, Members);

        Tap(page.PrivilegeButton);
        var rights = game.Await<GuildRightsChange>(PAGE_GUILD_RIGHTS_CHANGE);
        Keep("guild-rights");
        // The rows stand in the same order as GuildPosts.All, so the two lists of flags can be
        // compared directly. A post has the mark in group 1 if its CanInvite is 1 or 2.
        Assert.Equal(GuildPosts.All.Select(static post => post.CanInvite is 1 or 2), rights.ChangeItems.Select(static post => post.ShowGroups[1].Bg.Node.Active));
        // Row 2, group 3 is the Elite's right to admit members, as the check in the guild after
        // saving shows.
        Tap(rights.ChangeItems[2].ShowGroups[3].Bg);
        Tap(rights.Ok);
        Read("LOC_UI_GUILDRIGHTSCHANGE_SET_SUCCESS");
        Assert.True(Look(static ruler => Membership.GuildOf(ruler).May(GuildPost.Elite, GuildRight.Admit)));

        Tap(page.QuitGuildButton);
        Answer(Util._T("LOC_GUILD_MEMBERLIST_ISQUEST"));
        // A leader is asked like anyone else and refused only after he has said yes.
        // A_member_leaves_from_the_list shows the same path ending well.
        Read("LOC_GUILD_MEMBERLIST_CREATEERDONTQUEST");
    }

    [Fact]
    public void The_card_of_a_member_gives_him_a_post_or_sends_him_away()
    {
        Begin();
        OpenDetails();
        var page = OpenTab<GuildMemberListUI>(LegionType.Legion_MemberList, Members);
        // Sorting by post puts the leader at the top, which keeps him away from the last row that
        // is tapped next.
        Tap(page.SortButton[(int)SortType.SORT_BY_GUILD_POSITION]);
        var member = TapLast(page);
        Tap(OpenCard().Buttons[(int)ChatFriendPopupUI.BtnType.Author]);
        var posts = game.Await<GuildSetTitle>(PAGE_GUILD_TITLE_SET);
        Keep("guild-posts");
        // The member already holds this post, so the choice is answered with a message and changes
        // nothing.
        Tap(posts.TitleGrid[3]);
        Read("LOC_UI_GUILDSETTITLE_TARGET_MEMBER_IS_IN_POSITION");
        // This post is taken, so the page first asks which holder has to make way.
        Tap(posts.TitleGrid[1]);
        Assert.True(posts.ChangeObj.Active);
        Keep("guild-replace");
        Tap(Row<GuildSetTitleUpdateItem>(posts.HolderWrapContent, static _ => true).Select);
        Read("LOC_UI_GUILDSETTITLE_CHANGE_SUCCESS");
        // Single also proves that the former deputy lost the post: with two holders it would fail.
        Assert.Equal(member, Look(static ruler => Assert.Single(Membership.GuildOf(ruler).Holders(GuildPost.Deputy)).Id));

        var count = page.MemberWrapContent.MaxSize;
        // The last row is looked up again, so the member sent away needn't be the one who has just
        // been promoted.
        TapLast(page);
        Tap(OpenCard().Buttons[(int)ChatFriendPopupUI.BtnType.Dismiss]);
        Answer(Util._T("LOC_UI_GUILDMEMBERLISTUI_MOVED_FROM_GUILD_ASK"));
        Read("LOC_UI_GUILDMEMBERLISTUI_OP_SUCCESS");
        Assert.Equal(count - 1, page.MemberWrapContent.MaxSize);
    }

    [Fact]
    public void A_new_post_in_the_guild_takes_effect_whichever_tab_was_open()
    {
        Begin();
        OpenDetails();
        OpenTab<GuildTech>(LegionType.Legion_Tech, PAGE_GUILD_TECH);
        // Three changes hit three situations: another tab is open, the list itself is open, and
        // the list is open but the details are looked at next. In the second, the buttons must
        // appear on the page already shown.
        Appoint(GuildPost.Member);
        var members = OpenTab<GuildMemberListUI>(LegionType.Legion_MemberList, Members);
        Assert.Equal((false, false), (members.ApplyListButton.Node.Active, members.PrivilegeButton.Node.Active));
        Appoint(GuildPost.Leader);
        Assert.Equal((true, true), (members.ApplyListButton.Node.Active, members.PrivilegeButton.Node.Active));
        Appoint(GuildPost.Member);
        Assert.False(OpenTab<GuildDetailInfo>(LegionType.Legion_Details, Details).EditBtn.Node.Active);

        void Appoint(GuildPost post) => Arrange(ruler =>
        {
            var guild = Membership.GuildOf(ruler);
            // Finds the other of the two top posts. First throws if nobody else is leader or
            // deputy.
            var other = guild.Members.First(member => member != ruler && member.Get<Membership>().Post is GuildPost.Leader or GuildPost.Deputy);
            // The other member gets the opposite post, so the guild keeps a leader. For Member,
            // the deputy becomes leader and the ruler steps down; for Leader, that member goes
            // back to deputy and the ruler takes over.
            guild.Appoint(other, post == GuildPost.Leader ? GuildPost.Deputy : GuildPost.Leader);
            guild.Appoint(ruler, post);
        });
    }

    /// <summary>
    /// Removes the ruler while something covers the guild's page: the page for gifts if isGiving is
    /// true, otherwise an unrelated message.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_member_who_is_removed_reads_so_and_the_guild_closes(bool isGiving)
    {
        const string Other = "LOC_UI_GUILDMEMBERLISTUI_OP_SUCCESS";
        Begin();
        var details = OpenDetails();
        if (isGiving)
        {
            Tap(details.Donations.Open);
        }
        else
        {
            OpenTab<GuildTech>(LegionType.Legion_Tech, PAGE_GUILD_TECH);

            // Open another message first. The message that the player was removed from the guild must wait until the player has closed this one.
            MenuHelper.ShowMessageBoxPage(Util._T(Other));
        }

        Arrange(static ruler =>
        {
            var guild = Membership.GuildOf(ruler);
            // The deputy takes over first, so that the guild isn't left without a leader when the
            // ruler is released.
            guild.Appoint(guild.Holders(GuildPost.Deputy).First(), GuildPost.Leader);
            guild.Release(ruler, isDismissed: true);
        });
        if (!isGiving)
            Read(Other);
        Read("LOC_UI_GUILDDETAILINFO_MOVED_FROM_GUILD");
        game.AwaitGone(Hub);
        TakeAward();
        Assert.Equal(0ul, Player.GuildId);
        if (!isGiving)
            return;
        // The page for gifts outlasts the guild's page. It closes on a tap, after telling that the
        // guild is gone.
        Tap(game.Await<GuildDonate>(PAGE_GUILD_DONATE).CloseBtn);
        Read("LOC_GUILD_DONATE_GUILDINOFERROR");
        game.AwaitGone(PAGE_GUILD_DONATE);
    }

    [Fact]
    public void A_member_leaves_from_the_list()
    {
        Begin(static ruler =>
        {
            var guild = Membership.GuildOf(ruler);
            guild.Appoint(guild.Holders(GuildPost.Deputy).First(), GuildPost.Leader);
            guild.Appoint(ruler, GuildPost.Member);
        });
        Assert.False(OpenDetails().EditBtn.Node.Active, "An ordinary member can write the notice.");
        var page = OpenTab<GuildMemberListUI>(LegionType.Legion_MemberList, Members);
        Assert.Equal((false, false), (page.ApplyListButton.Node.Active, page.PrivilegeButton.Node.Active));
        Tap(page.QuitGuildButton);
        Answer(Util._T("LOC_GUILD_MEMBERLIST_ISQUEST"));
        Read("LOC_UI_GUILDDETAILINFO_EXIT_GUILD_SUCCESS");
        game.AwaitGone(Hub);
    }

    private ChatFriendPopupUI OpenCard() => game.Await<ChatFriendPopupUI>(PAGE_CHAT_FRIEND_POPUP);

    /// <summary>Taps the last row of the list.</summary>
    /// <returns>Id of the member in that row.</returns>
    private uint TapLast(GuildMemberListUI page)
    {
        // Rows are counted from 0, so the last of 12 has index 11.
        var name = TapEntry<GuildMemberListMember>(page.MemberWrapContent, page.MemberWrapContent.MaxSize - 1).MemberName.Text;
        // The page yields just a name, so the id is looked up in the guild. This needs names that
        // are unique among its members.
        return Look(ruler => Membership.GuildOf(ruler).Members.First(member => member.Name == name).Id);
    }

    /// <summary>
    /// Goes by the index that an item shows at the moment, not by its place in Items.
    /// </summary>
    private static GuildMemberListMember Top(GuildMemberListUI page) => page.MemberWrapContent.Items.First(static item => item.actualIndex == 0).trans.Get<GuildMemberListMember>()!;

    /// <summary>
    /// Creates a ruler in the same realm and settles him in the same force and city. It has to run
    /// inside Arrange, because it changes the world.
    /// </summary>
    private static LocalServer.Account.Player Stranger(LocalServer.Account.Player ruler)
    {
        var stranger = ruler.Realm.Rulers.Create();
        LocalServer.Account.Naming.Bestow(stranger, "Nobody");
        stranger.Record.Icon = 1;
        LocalServer.Account.Settling.Join(stranger, ruler.Record.Force, ruler.Record.CampCityId);
        return stranger;
    }
}
