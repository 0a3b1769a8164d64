/*
 * Follows the ways that lead a player to a goal and checks the highlight that marks a button to
 * tap. A highlight is requested by an event that carries the button, the goal and the panel the
 * button lies on. The main page holds the highlight, so the tests look for GoalHighlight there
 * although the button is on another page. The tests share one game, so they close the pages they
 * open.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Pages.Items;
using Hufu.Pages.Main;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Common;

public sealed class GoalGuideTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    [Fact]
    public void A_way_to_soul_stones_leads_to_the_heroes()
    {
        MenuHelper.ShowGetWayMessageBoxUI(100024, SourceItemType.USER_ATTR, varType: AwardItemType.USER_ATTR);
        var ways = game.Await<GetWayPanelUI>(PAGE_GET_WAY_MESSAGEBOX_UI);
        PlayedGame.Keep("ways-go");
        PlayedGame.Tap(ways.WayItemWrapContent.Items[0].trans.Get<WayItemUI>()!.GoOnButton.Node);
        // InitialData is the value the list was opened with, so this checks that the way asks for
        // the right kind of list, not just for the page.
        Assert.Equal(Game.Heroes.HeroListType.HERO_LIST_HERODECOMPOSE, game.Await<MenuPanel>(PAGE_HERO_LIST).InitialData);
        Assert.False(ways.IsShowed);
        MenuManager.Instance.hidePage(PAGE_HERO_LIST);
        game.AwaitGone(PAGE_HERO_LIST);
    }

    [Theory]
    [InlineData(GoalType.GUILD_DONATE)]
    [InlineData(GoalType.SOUL_SHOP)]
    [InlineData(GoalType.USER_LEVEL)]
    public void The_way_to_a_goal_that_needs_a_request_leaves_no_waiting_page(GoalType goal)
    {
        GoalRoutes.Go(goal);
        game.Settle();
        var page = GoalRoutes.Of(goal).Page;
        // Leads decides what to expect: if it returns false for a goal, the page must not be open.
        Assert.Equal(GoalRoutes.Leads(goal), MenuManager.Instance.isPageShowed(page));
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_WAITING));
        MenuManager.Instance.hidePage(page);
        game.Settle();
    }

    [Fact]
    public void A_lit_button_stays_lit_above_its_page_until_a_button_is_tapped()
    {
        HelpSystem.Open(1016);
        var page = game.Await<Pages.Common.HelpPopupsUI>(PAGE_HELPPOPUPS);
        var hint = PlayedGame.Find<GoalHighlight>(PAGE_MAIN).CircleHint;
        var panel = page.Node.Get<Panel>()!;
        MenuManager.Instance.sendEvent(
            Const.UIEvents.EVENT_MAIN_UI_GOAL_SET_GUIDE_EFFECT, new Const.MainUIGoalSetGuideEffect(page.CloseButton.Node, GoalType.FEAST, panel));
        // This tap hits the text and not a button, so the highlight must survive it.
        PlayedGame.Tap(page.Text.Node);
        game.Settle();
        PlayedGame.Keep("highlight");
        Assert.True(hint.Node.ActiveInTree && hint.Node.Get<Panel>()!.Depth > panel.Depth);
        Assert.Equal(page.CloseButton.Node.Position, hint.Node.Position);
        PlayedGame.Tap(page.CloseButton.Node);
        Assert.False(hint.Node.Active);
    }

    [Fact]
    public void The_highlight_of_a_button_ends_when_its_page_closes()
    {
        HelpSystem.Open(1016);
        var page = game.Await<Pages.Common.HelpPopupsUI>(PAGE_HELPPOPUPS);
        // RANK is marked with QuadHint, whereas FEAST uses CircleHint.
        var hint = PlayedGame.Find<GoalHighlight>(PAGE_MAIN).QuadHint;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_SET_GUIDE_EFFECT,
            new Const.MainUIGoalSetGuideEffect(page.CloseButton.Node, GoalType.RANK, page.Node.Get<Panel>()!));
        Assert.True(hint.Node.Active);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_HELPPOPUPS);
        Assert.False(hint.Node.Active);
    }
}
