/*
 * Plays the friends' page by taps and typed keys against the local game world, and compares
 * PlayerData and the widgets on screen after each step. What other rulers do comes in through
 * World.Arrange and the server's answer classes, and the test then settles the game so that the
 * page can catch up. Rows, Offers, Write and Type work on the page that is open at that moment, so
 * a test has to open it before it calls them. Rows and offers are read from top to bottom, and the
 * tests pick them by index or by the player's id.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Social;
using Hufu.Pages.Friends;
using Hufu.Pages.Main;
using NetMsg;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Friends;

/// <summary>Tests finding and adding friends, and writing to them.</summary>
public sealed class FriendTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so no test sees the friends, talks
    /// or unread counts that another one has changed.
    /// </summary>
    private readonly PlayedGame game = new PlayedRuler();

    private static PlayerData Player => PlayerData.Instance;

    /// <summary>
    /// Looked up anew on each use, because the tests close the page, open it again and even restart
    /// the game in between.
    /// </summary>
    private static FriendPanel Panel => PlayedGame.Find<FriendPanel>(PAGE_FRIEND);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_talk_goes_on_after_the_game_was_started_again()
    {
        Open();
        PlayedGame.Tap(Panel.Blacks.Head.Node);
        Assert.False(Panel.Blacks.IsOpen);
        PlayedGame.Tap(Panel.Friends.Head.Node);
        PlayedGame.Step(3);
        Assert.Equal(4, Rows().Count);
        Assert.Equal("4/4", Panel.Friends.OnlineNum.Text);
        PlayedGame.Keep("friends");

        // Ids are kept rather than rows, because the page is opened again after the restart and
        // its rows then have to be found by player.
        var first = Rows()[0].FriendData.PlayerId;
        var second = Rows()[1].FriendData.PlayerId;
        PlayedGame.Tap(Rows()[0].BG.Node);
        PlayedGame.Step(3);
        Write("Will you join the siege?");
        game.Settle();
        var talk = Panel.PrivateChat;
        Assert.Equal("Will you join the siege?", talk.Lines[^1].SenderMessage.Text);
        // Ten seconds of world time let the friend reply. The talk then has two lines, and the
        // second one must carry the friend's id, not the player's.
        game.World.Pass(TimeSpan.FromSeconds(10));
        game.Until(() => talk.Lines.Count == 2);
        Assert.Equal(first, talk.Lines[1].UserInfo!.UserId);
        PlayedGame.Keep("friends-talk");

        // The second friend writes while the talk with the first one is open. The open talk must
        // stay at 2 lines, and the new message must count as 1 unread for its sender.
        game.World.Arrange(SampleNames.Ruler, ruler => Say(ruler, second, "Psst!"));
        game.Settle();
        Assert.Equal((2, 1), (talk.Lines.Count, Player.GetUnreadNum(second)));
        Assert.True(Rows().Single(row => row.FriendData.PlayerId == second).NewInfoIcon.Active);
        game.Tap("CloseBtn");
        game.AwaitGone(PAGE_FRIEND);
        Assert.Equal("1", PlayedGame.Find<ChatPreview>(PAGE_CHAT_WORLD).Count.Text);

        // Starts the same ruler again in the same world. The unread message and both talks must
        // still be there, though the client has been started anew.
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        Assert.Equal(1, Player.GetUnreadNum(second));
        Open();
        PlayedGame.Tap(Panel.Friends.Head.Node);
        PlayedGame.Step(3);
        // A tap on the portrait opens a small menu instead of the talk, and the menu's chat button
        // then has to open the same talk as a tap on the row.
        PlayedGame.Tap(Rows().Single(row => row.FriendData.PlayerId == first).Ruler.Icon.Node);
        game.Await(PAGE_CHAT_FRIEND_POPUP);
        PlayedGame.Step(20);
        game.Tap("ChatBtn");
        game.AwaitGone(PAGE_CHAT_FRIEND_POPUP);
        PlayedGame.Step(3);
        Assert.Equal("Will you join the siege?", Panel.PrivateChat.Lines[0].SenderMessage.Text);
        // Opening the second friend's talk is what marks the message as read, so the total falls
        // from 1 to 0.
        PlayedGame.Tap(Rows().Single(row => row.FriendData.PlayerId == second).BG.Node);
        PlayedGame.Step(3);
        Assert.Equal(("Psst!", 0), (Panel.PrivateChat.Lines[0].SenderMessage.Text, Player.GetTotalUnreadNum()));
    }

    [Fact]
    public void The_page_opens_without_a_talk_and_shows_the_friends_when_their_tab_is_tapped_again()
    {
        // The message arrives before the page is opened. The page must neither open this talk by
        // itself nor count the message as read.
        game.World.Arrange(SampleNames.Ruler, ruler => Say(ruler, Player.Friends[0].PlayerId, "Are you there?"));
        game.Settle();
        Open();
        PlayedGame.Keep("friends-closed");
        Assert.Empty(Rows());
        Assert.Equal((Util._T("LOC_SOCIAL_CHOOSE_FRIEND"), true), (Panel.EmptyText.Text, Panel.EmptyPanel.Active));
        Assert.Equal(1, Player.GetTotalUnreadNum());

        var tabs = PlayedGame.Find<FriendsUI>(PAGE_FRIEND).Tabs;
        // The friends' tab is already showing, so this tap changes nothing. Only leaving for the
        // mail and coming back unfolds the four friends, still without a talk.
        PlayedGame.Tap(tabs[(int)FriendsUI.TabType.Friend].Node);
        PlayedGame.Step(3);
        Assert.Empty(Rows());
        PlayedGame.Tap(tabs[(int)FriendsUI.TabType.Mail].Node);
        game.Settle();
        PlayedGame.Tap(tabs[(int)FriendsUI.TabType.Friend].Node);
        PlayedGame.Step(3);
        Assert.Equal((4, false), (Rows().Count, Panel.PrivateChat.Node.Active));

        PlayedGame.Tap(Rows()[0].BG.Node);
        PlayedGame.Step(3);
        Assert.True(Panel.PrivateChat.Node.Active);
        // Folding the list also closes the chosen talk and brings back the hint to choose a
        // friend.
        PlayedGame.Tap(Panel.Friends.Head.Node);
        PlayedGame.Step(3);
        Assert.Equal((0, false, Util._T("LOC_SOCIAL_CHOOSE_FRIEND")), (Rows().Count, Panel.PrivateChat.Node.Active, Panel.EmptyText.Text));
    }

    [Fact]
    public void Others_are_searched_asked_accepted_and_declined()
    {
        uint[] askers = [];
        game.World.Arrange(SampleNames.Ruler, ruler =>
        {
            // Picks two rulers who are present and not yet friends: one to accept and one to
            // decline.
            var strangers = ruler.Realm.Rulers.Computers.Where(other => other.Get<Presence>().IsHere && !ruler.Get<Acquaintances>().Friends.Contains(other.Id)).Take(2).ToArray();
            foreach (var stranger in strangers)
                SocialAnswers.AskForFriendship(stranger, new CSRequestFriend { Userid = ruler.Id });
            askers = [.. strangers.Select(static stranger => stranger.Id)];
        });
        game.Settle();
        Open();
        Assert.True(Panel.ReqTip.Active);
        PlayedGame.Tap(Panel.ReqListBtn.Node);
        game.Await(PAGE_FRIEND_REQLIST);
        PlayedGame.Keep("friends-requests");
        // Opening the list is enough to clear the mark, although both requests are still
        // unanswered.
        Assert.False(Panel.ReqTip.Active);
        // Expects the top row to be the first asker, so the list has to keep the order in which
        // the requests were sent.
        PlayedGame.Tap(Offers(PAGE_FRIEND_REQLIST)[0].AcceptBtn.Node);
        game.Until(() => Player.IsFriend(askers[0]));
        game.Settle();
        // Single also proves that the accepted request has left the list.
        PlayedGame.Tap(Offers(PAGE_FRIEND_REQLIST).Single().DeclineBtn!.Node);
        game.See(Util._T("LOC_FRIEND_NOBODY_ASKS"));
        Assert.False(Player.IsFriend(askers[1]));
        PlayedGame.Escape();
        game.AwaitGone(PAGE_FRIEND_REQLIST);

        PlayedGame.Tap(Panel.AddFriendBtn.Node);
        var search = game.Await<FriendSearchUI>(PAGE_SEARCH_FRIEND);
        PlayedGame.Keep("friends-search");
        Assert.NotEmpty(Offers(PAGE_SEARCH_FRIEND));
        var name = Util.GetNickName(Player.Friends[0].Name);
        Type(search.Input, name);
        game.Settle();
        // Someone who is already a friend can be found, but their row must have no button for
        // asking.
        Assert.Equal((name, false), (Offers(PAGE_SEARCH_FRIEND).Single().Ruler.Name.Text, Offers(PAGE_SEARCH_FRIEND).Single().AcceptBtn.Node.Active));
        // Type only adds text and doesn't clear the field, so the earlier name has to go first.
        search.Input.Value = "";
        Type(search.Input, "Nobody at all");
        game.See(Util._T("LOC_FRIEND_NOBODY_FOUND"));
    }

    /// <summary>
    /// The friend is the one who speaks, and the ruler receives the message. Find must know the
    /// friend's id in the ruler's realm.
    /// </summary>
    private static void Say(Ruler ruler, uint friend, string text) =>
        ChatAnswers.Say(ruler.Realm.Rulers.Find(friend)!, new ReqChat { ToUserId = ruler.Id, Msg = text, Length = text.Length });

    private static List<FriendEntryUI> Rows() => Seen<FriendEntryUI>(Panel.Node);

    private static List<FriendOfferRow> Offers(string page) =>
        Seen<FriendOfferRow>(MenuManager.Instance.ShowPanels.Single(panel => panel.PageName == page).Node);

    /// <summary>
    /// Sorts by height, so index 0 is the top row whatever order AllBelow returns.
    /// </summary>
    private static List<T> Seen<T>(Node node)
        where T : Component => [.. node.AllBelow<T>().OrderByDescending(static row => row.Node.Position.Y)];

    private static void Write(string text) => Type(Panel.PrivateChat.InputText, text);

    /// <summary>
    /// The tap gives the field the focus, and Return sends the text. Both events only wait in the
    /// queue until the step lets the game handle them.
    /// </summary>
    private static void Type(InputField input, string text)
    {
        PlayedGame.Tap(input.Node);
        InputQueue.Post(new TextEvent(text));
        InputQueue.Post(new KeyEvent("Return", IsDown: true));
        PlayedGame.Step();
    }

    /// <summary>Opens the friends' page from the main screen.</summary>
    private void Open()
    {
        PlayedGame.Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).RightButtons[1].Node);
        game.Await(PAGE_FRIEND);
    }
}
