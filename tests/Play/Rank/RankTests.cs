/*
 * Opens the rankings from the small map's menu or from the arena and checks what they show as the
 * tabs are tapped. Two pages work together: the board holds the tab buttons and the close button,
 * while the list holds the rows, the champion and the player's own line. The tests therefore await
 * both and keep both references while the tabs change. Two of the tests silence a message of the
 * local server, to hold a list back while the link breaks or the player leaves.
 */
using Hufu.Game.Core;
using Hufu.LocalServer;
using Hufu.Pages.Main;
using Hufu.Pages.Rank;
using Hufu.Play.Tests.Arena;
using Hufu.Play.Tests.Teams;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Rank;

/// <summary>Tests the rankings, opened from the small map's menu and from the arena.</summary>
public sealed class RankTests : TeamJourney
{
    private const string Board = PAGE_RANKPANEL;
    private const string List = PAGE_RANKPANELLISTUI;

    [Fact]
    public void Four_lists_show_the_greatest_and_the_player_s_own_place()
    {
        Tap(PlayedGame.Find<MiniMapMenu>(PAGE_MINI_MAP).SecondButtons[0]);
        var board = game.Await<RankPanelUI>(Board);
        var list = game.Await<RankPanelListUI>(List);
        Keep("rank-level");
        var rows = Rows<RankListItem>(list.RankWrapContent);
        // Comparing the column with its own sorted copy allows equal levels next to each other.
        Assert.Equal(rows.Select(static row => int.Parse(row.Lable4.Text)).OrderDescending(), rows.Select(static row => int.Parse(row.Lable4.Text)));
        // The third row still shows a sprite instead of a number, and the fourth is the first
        // without one.
        Assert.Equal(("42", (true, false, false)), (list.DownLable4.Text, (rows[2].RankIndexSprite.Node.Active, rows[2].RankIndex.Node.Active, rows[3].RankIndexSprite.Node.Active)));

        Assert.Equal((rows[0].Name.Text, rows[0].Lable4.Text), (list.Champion.Name.Text, list.Champion.Value.Text));

        Tap(board.ReputationBtn);
        Keep("rank-reputation");
        Assert.Equal((Player.PlayerName, "9750"), (list.Champion.Name.Text, list.Champion.Value.Text));
        Assert.Equal("9750", list.DownLable4.Text);
        Tap(board.AchievementBtn);
        Keep("rank-exploit");
        Assert.Equal("6420", list.DownLable4.Text);
        Tap(board.PvpRankBtn);
        Keep("rank-arena");
        Assert.Equal(("36", $"{Util.GetPlayerPower()}"), (list.DownRankIndex.Text, list.DownLable4.Text));
        Assert.All(Rows<RankListItem>(list.RankWrapContent), static row => Assert.True(int.Parse(row.Lable4.Text) > 0));

        Tap(Rows<RankListItem>(list.RankWrapContent)[1].ClickButton);
        game.Await(PAGE_CHAT_FRIEND_POPUP);
        Keep("rank-player");
        Back(PAGE_CHAT_FRIEND_POPUP);
        Tap(board.CloseBtn);
        game.AwaitGone(Board);
        // Only the board's button was tapped, but the list page must go with it.
        Assert.False(IsUp(List));
    }

    [Fact]
    public void A_list_that_was_asked_for_as_the_link_broke_is_there_when_it_is_mended()
    {
        Tap(game.EnterArena().RankBtn);
        var board = game.Await<RankPanelUI>(Board);
        var list = game.Await<RankPanelListUI>(List);
        game.World.Interference.Silence(MessageId.ReqTopList);
        PlayedGame.Tap(board.ReputationBtn.Node);
        // These steps let the request go out while its message is still silenced, so the list
        // can't arrive yet.
        PlayedGame.Step(10);
        // The silence ends before the link is lost. Otherwise a request repeated after the link is
        // mended would be held back too.
        game.World.Interference.Silence(MessageId.ReqTopList, isSilent: false);
        game.LoseLink();
        game.Until(() => list.DownLable4.Text == "9750");
    }

    [Fact]
    public void Leaving_the_ranking_before_the_arena_s_list_has_arrived_ends_the_wait()
    {
        Tap(PlayedGame.Find<MiniMapMenu>(PAGE_MINI_MAP).SecondButtons[0]);
        var board = game.Await<RankPanelUI>(Board);
        var list = game.Await<RankPanelListUI>(List);
        var before = list.InitialData;
        game.World.Interference.Silence(MessageId.CSGetUserArenaInfo);
        PlayedGame.Tap(board.PvpRankBtn.Node);
        // A new data object shows that the list has already switched to the arena, and the waiting
        // page shows that the answer is still due. Leaving earlier wouldn't test the pending wait.
        game.Until(() => !ReferenceEquals(list.InitialData, before) && IsUp(PAGE_WAITING));
        PlayedGame.Escape();
        game.AwaitGone(Board);
        Assert.False(IsUp(PAGE_WAITING));
    }

    [Fact]
    public void Beginners_are_not_ranked_and_have_no_arena_yet()
    {
        // Level 7 is one below the level 8 that the refusal has to name. It is set before the game
        // starts, so the player logs in with it.
        Arrange(static ruler => ruler.Record.Level = 7);
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        Tap(PlayedGame.Find<MiniMapMenu>(PAGE_MINI_MAP).SecondButtons[0]);
        var board = game.Await<RankPanelUI>(Board);
        var list = game.Await<RankPanelListUI>(List);
        Assert.Equal(Util._T("LOC_UI_RANK_LIST_NOTRANKLIST"), list.DownRankIndex.Text);
        Refused(board.PvpRankBtn.Node, "LOC_FUNCTION_LOCK_LEVEL", 8);
        // The refused tap must not move the selection away from the level tab.
        Assert.True(board.LevelBtn.SelectedObj!.Active);
    }

    [Fact]
    public void The_arena_s_button_opens_the_ranking_of_the_arena()
    {
        var arena = game.EnterArena();
        Tap(arena.RankBtn);
        var list = game.Await<RankPanelListUI>(List);
        Assert.Equal(Util._T("LOC_UI_FONT_SANS_GENERALS_EXPLOIT"), list.TitleLable4.Text);
        Back(Board);
        Assert.True(IsUp(PlayedArena.Hub));
    }
}
