using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Pages.Main;
using Hufu.Tables;

namespace Hufu.Play.Tests.Goals;

/// <summary>Every goal of the chapters leads to its place, from wherever the player is.</summary>
public sealed class GoalWayTests : GoalJourney
{
    private static readonly GoalType[] lit =
        [GoalType.ADVANTURE, GoalType.CAMP_BASE, GoalType.CAMP_MARKET, GoalType.CAMP_FARMLAND, GoalType.CAMP_SOLDIERS, GoalType.CYCLE_BATTLE, GoalType.FEAST, GoalType.RANK];

    public enum Place
    {
        World,
        Camp,
        Market,
    }

    private static PlaceButtons Places => PlayedGame.Find<PlaceButtons>("PageMain");

    [Theory]
    [InlineData(Place.World)]
    [InlineData(Place.Camp)]
    [InlineData(Place.Market)]
    public void Each_kind_of_goal_leads_to_its_page(Place from)
    {
        Arrange(static ruler => ruler.Get<LocalServer.Quests.QuestLog>().Quests.ToList().ForEach(quest => quest.State = NetMsg.QuestState.NotAcceptQuest));
        foreach (var goal in GoalGoalsTable.Instance.filter(static _ => true).Select(static row => row.Type).Distinct())
        {
            Stand(from);
            GoalRoutes.Go(goal);
            var page = GoalRoutes.Of(goal).Page;
            game.Await(page);
            if (IsUp("PageDialog"))
                Listen();
            PlayedGame.Step(90);
            game.Settle();
            Assert.False(IsUp(Const.Menu.PAGE_CITY_MARKET) && !Util.CheckIsImmediateOpenUI(goal), $"{goal} has left the player in the market.");
            Assert.True(page != GoalRoutes.SearchPage || Places.NewWorldBtn.Disabled, $"{goal} searches without the world in sight.");
            if (lit.Contains(goal))
            {
                Assert.True(Lit() != null, $"{goal} lights no button.");
                PlayedGame.Keep($"goal-way-{goal}");
            }

            CloseAll();
        }
    }

    [Fact]
    public void The_card_and_the_rows_lead_to_goals_that_are_not_reached()
    {
        Skip(chapters: 0);
        Tap(Rows<Pages.Goals.GoalRow>(OpenPanel().GoalWrapContent).Single(static row => row.Goal.Type == GoalType.CYCLE_BATTLE).GoButton);
        var gauntlet = game.Await<Pages.Adventures.CycleBattleUI>("PageCycleBattle");
        Assert.Equal((false, gauntlet.StartButton.Node), (IsUp(Panel), Lit()));
        Tap(gauntlet.CloseButton);
        Assert.Null(Lit());

        while (Card.GoalEffect.Active)
        {
            Tap(Card);
            Pocket();
        }

        EnterCity();
        Keep("goal-town");
        Tap(Card);
        game.Await("PageTavernFeastUI");
    }

    [Fact]
    public void The_way_to_a_rank_begins_with_the_ride_home()
    {
        EnterCity(WorldCityCityTable.Instance.findById(Player.CampCityId)!.NeighbourCitys[0]);
        GoalRoutes.Go(GoalType.RANK);
        Listen();
        var hall = game.Await<Pages.City.CityCityHallEntryUI>(HallEntry);
        Assert.Equal((Player.CampCityId, hall.PromoteButton.Node), (Player.CurrentCityId, Lit()));
    }

    [Fact]
    public void Links_open_features_and_of_addresses_only_those_of_the_web()
    {
        List<Uri> opened = [];
        Machine.Browser = address =>
        {
            opened.Add(address);
            return true;
        };
        foreach (var address in (string[])["https://example.org/news", "file:///bin/sh", "/bin/sh"])
            Follow(GotoPageType.GO_TO_URL, address);
        Assert.Equal("https://example.org/news", Assert.Single(opened).AbsoluteUri);

        (GotoPageType, string)[] links =
        [
            (GotoPageType.BANQUET, "PageBanquetList"), (GotoPageType.GO_TO_TXDS, "PageWorldObjectivesSelect"),
            (GotoPageType.GO_TO_SOUL_SHOP, "PageSoulShop"), (GotoPageType.GO_TO_HERO, "PageHeroList"),
        ];
        foreach (var (link, page) in links)
        {
            Follow(link);
            game.Await(page);
            CloseAll();
        }

        static void Follow(GotoPageType link, string address = "") =>
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GO_TO_PAGE, new MenuHelper.GotoPageWrapper(link, address));
    }

    private static Node? Lit() => PlayedGame.Find<GoalHighlight>("PageMain") is var light ? (light.CircleHint.Target ?? light.QuadHint.Target)?.Node : null;

    /// <summary>By the back key, as long as any page lies above the main screen.</summary>
    private void CloseAll()
    {
        for (var keys = 0; MenuManager.Instance.ShowPanels.Any(static page => page.Layer is >= 2 and <= 5); keys++)
        {
            Assert.True(keys < 6, string.Join(' ', MenuManager.Instance.ShowPanels.Select(static page => page.PageName)));
            PlayedGame.Escape();
            game.Settle();
        }

        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_REMOVE_GUIDE_EFFECT);
    }

    private void Stand(Place place)
    {
        var button = place switch { Place.World => Places.NewWorldBtn, Place.Camp => Places.NewCampBtn, _ => Places.CampButton };
        if (!button.Disabled)
            Tap(button);
        game.Until(() => button.Disabled);
        game.Settle();
        if (place == Place.Market)
            Enter(CityBuildingType.MARKET);
    }
}
