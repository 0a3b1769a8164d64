/*
 * Checks the small map with its city names and banner, and the menu beside it that leads to
 * banquets, activities, awards and the aims of the country. Enter prepares the ruler on the local
 * server, logs in and returns the map's page, so each test begins with it. Later calls of
 * game.World.Arrange change the server while the game runs. The client learns of such a change
 * only some frames afterwards, which is why the tests wait with Until or Await before they check.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer;
using Hufu.LocalServer.World;
using Hufu.Pages.Main;
using Hufu.Pages.Maps;
using Hufu.Protocol;
using Hufu.Tables;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Maps;

public sealed class MiniMapTests : IDisposable
{
    private const string Frame = PAGE_WORLD_OBJECTIVES_SELECT;
    private const string Objectives = PAGE_WORLD_EVENTS;

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so every case has a game of
    /// its own, and Dispose ends it.
    /// </summary>
    private readonly PlayedGame game = new();

    private static PlayerData Player => PlayerData.Instance;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_second_rank_opens_the_banquets_and_holds_up_no_later_feature(bool isMapHidden)
    {
        var menu = Enter(static ruler =>
        {
            ruler.Record.Level = 7;
            ruler.Record.Rank = 1;
        }).Menu;
        // With the buttons folded away, the new feature itself has to bring them out again, as the
        // check of Entries below demands.
        menu.HideMenuButtons(immediately: true);
        if (isMapHidden)
            MenuManager.Instance.hidePage(PAGE_MINI_MAP);
        // The rank rises only after the login, so that the feature opens before the player's eyes.
        // In the second case this happens while the map's page is hidden.
        game.World.Arrange(SampleNames.Ruler, static ruler => ruler.Record.Rank = 2);
        game.Await(PAGE_FUNC_OPEN);
        // A tap anywhere dismisses the announcement. The feature counts as opened only after that.
        PlayedGame.Tap(0, 0);
        game.Until(() => Player.FuncOpenData.GetFuncState(FunctionType.BANQUET) == FuncOpenState.OPENED);
        MenuManager.Instance.showPage(PAGE_MINI_MAP);
        game.Settle();
        var banquets = menu[TopButton.BUTTON_BANQUET];
        Assert.True(menu.Entries.ActiveInTree);
        Assert.Equal((true, false), (banquets.Node.Active, banquets.Lock.Active));
        Assert.True(banquets.UnlockEffect.Active);
        game.Until(() => banquets.FuncOpenTip.Active);
        PlayedGame.Keep("minimap-unlocked");
        PlayedGame.Tap(banquets.Node);
        game.Await(PAGE_BANQUET_LIST);
        Assert.False(banquets.FuncOpenTip.Active);

        // The next feature must now be at the head of the queue. If the banquets were still
        // waiting there, this would never come true.
        game.World.Arrange(SampleNames.Ruler, static ruler => ruler.Record.Level = 8);
        game.Until(() => Player.FuncOpenData.PeekWaitOpenFunc() == FunctionType.ARENARANK);
    }

    [Fact]
    public void The_menu_folds_away_and_leads_to_the_aims_of_the_country()
    {
        var menu = Enter(static ruler => ruler.SetAttribute(USER_ATTR.SVR_FOREVER_SCRIPT_TWO_SOURCE_KEY, 10_000)).Menu;
        var aims = menu[TopButton.BUTTON_WORLD_EVENTS];
        game.Until(() => aims.Tip.ActiveInTree);
        // Marks the award in the first row of the table as taken, which must clear the red point
        // without a visit to the page.
        game.World.Arrange(SampleNames.Ruler, static ruler => ruler.SetAttribute((uint)PlayChangePermissionAwardTable.Instance.row(0).AlreadyGetKey, 1));
        game.Until(() => !aims.Tip.Active);
        PlayedGame.Tap(menu.MenuButton.Node);
        game.Until(() => !aims.Node.ActiveInTree);
        PlayedGame.Tap(menu.MenuButton.Node);
        PlayedGame.Step(30);
        Assert.Equal(1, aims.Icon.VisibleAlpha);

        PlayedGame.Tap(aims.Node);
        var page = game.Await<WorldObjectivesUI>(Objectives);
        PlayedGame.Step(20);
        PlayedGame.Keep("objectives-hero");
        Assert.Equal(Util._T("LOC_HERO_NAME_79"), page.ObjectiveHeroLabel.Text);
        Assert.Equal([true, true, true, false, false, false], page.ObjectiveBtns.Select(static button => button.Reached.Active));
        // The translated text of each aim must name what the data really asks for, so text and
        // table can't drift apart.
        Assert.All(ObjectiveData.ObjectiveDatas, static aim => Assert.Contains(AskedFor(aim), Util._T(aim.TargetText)));
        var tab = PlayedGame.Find<WorldObjectivesSelect>(Frame).SelectButtons[0];
        // Exactly two awards are waiting. The tab keeps its red point until the second is taken,
        // and then the button disappears too.
        for (var stage = 1; stage <= 2; stage++)
        {
            Assert.True(tab.UITips.Active);
            PlayedGame.Tap(page.AwardButton.Node);
            game.TakeAward();
        }

        Assert.Equal((false, false), (tab.UITips.Active, page.AwardButton.Node.Active));
        PlayedGame.Tap(page.ObjectiveBtns[4].Node);
        PlayedGame.Step(20);
        game.Settle();
        PlayedGame.Keep("objectives-city");
        Assert.Equal(("5_top5", false), (page.ObjectiveNameSprite.SpriteName, page.ObjectiveHero.Active));
        PlayedGame.Escape();
        game.AwaitGone(Frame);
        Assert.False(page.IsShowed);

        PlayedGame.Tap(aims.Node);
        game.Await(Objectives);
        // The page comes back with the aim that was selected when it was closed, not with the
        // first one.
        Assert.Equal("5_top5", page.ObjectiveNameSprite.SpriteName);
        PlayedGame.Tap(game.Await<WorldObjectivesSelect>(Frame).CloseBtn.Node);
        game.AwaitGone(Frame);
    }

    [Fact]
    public void A_city_that_falls_while_the_aims_are_read_counts_for_them()
    {
        const int Wu = 6;
        const int Xiangyang = 8;
        PlayedGame.Tap(Enter(static ruler => ruler.Record.Force = Wu).Menu[TopButton.BUTTON_WORLD_EVENTS].Node);
        var page = game.Await<WorldObjectivesUI>(Objectives);
        PlayedGame.Tap(page.ObjectiveBtns[4].Node);
        game.Settle();
        // Counted from the facts of the world instead of written as a number, so the test survives
        // a change of the starting map.
        var cities = WorldFacts.CitiesOf(Wu).Count();
        Assert.Equal((false, AgeAt(cities)), (page.Reached.Active, page.AgeLabel.Text));
        PlayedGame.Keep("objectives-wu");

        // The largest possible damage brings the city down in one blow. It falls to the ruler's
        // country, which therefore has one city more.
        game.World.Arrange(SampleNames.Ruler, static ruler => CityWalls.Strike(ruler, Xiangyang, uint.MaxValue));
        game.Until(() => page.Reached.Active);
        game.Settle();
        Assert.Equal((false, AgeAt(cities + 1)), (page.StateLabel.Node.Active, page.AgeLabel.Text));

        static string AgeAt(int cities) =>
            Util.Fill("LOC_WORLD_OBJECTIVES_AGE_TO_COME", TheWorldTrendHelper.NameOf(Wu, 1), TheWorldTrendHelper.CitiesFor(Wu, 1), cities);
    }

    [Fact]
    public void No_name_on_the_small_map_lies_over_another_or_is_cut()
    {
        var map = Enter().Map;
        var names = map.CityNameRoot.AllBelow<MiniMapCity>();
        // Built from the printed width and the font size, because the label's own box can be
        // larger than its text.
        Rect[] rooms = [.. names.Where(static city => city.CityName.Node.ActiveInTree).Select(static city => city.CityName).Select(static name =>
            Rect.Around(name.Node.Position.AsVector2(), new Vector2(name.PrintedWidth, name.FontSize)))];
        // With only a few names on the map, the checks below would pass too easily.
        Assert.True(rooms.Length > names.Count / 2, $"Only {rooms.Length} of {names.Count} cities have a name.");
        // Each rectangle overlaps itself, so exactly one hit means that it touches no other name.
        Assert.All(rooms, room => Assert.Single(rooms, room.Overlaps));
        // The visible part of the map, in the coordinates of the map's node. The names below are
        // converted to the same coordinates, or the two could not be compared.
        var window = Bounds.Of(map.MapTexture.Panel!.FinalClip, map.MapTexture.Panel.Node, map.Node);
        Rect[] seen = [.. names.Select(static city => city.CityName).Where(static name => name.Node.ActiveInTree && name.VisibleAlpha > 0)
            .Select(name => Rect.Around(Bounds.Of(name, map.Node).Center, new Vector2(name.PrintedWidth, name.FontSize))).Where(window.Overlaps)];
        Assert.NotEmpty(seen);
        // The union stays equal to the window only if the name lies completely inside it. With a
        // window from 0 to 100, a name from 90 to 110 would stretch it to 110.
        Assert.All(seen, name => Assert.Equal(window, window.Union(name)));
    }

    [Fact]
    public void A_city_announces_itself_for_three_seconds_and_keeps_its_title()
    {
        var banner = Enter().Banner;
        var places = PlayedGame.Find<PlaceButtons>(PAGE_MAIN);
        PlayedGame.Tap(places.CampButton.Node);
        game.Until(() => banner.CityNameObj.ActiveInTree);
        PlayedGame.Step(14);
        PlayedGame.Keep("minimap-banner");
        Assert.Equal((Util.CityName(Player.CurrentCityId), true), (banner.CityName.Text, banner.CityName.Node.ActiveInTree));
        game.Until(() => !banner.CityNameObj.Active);
        // The banner has gone by now, but the city's name and level must still be readable on the
        // screen.
        Assert.True(PlayedGame.Sees($"{Util.CityName(Player.CurrentCityId)} {Wording.Level(8)}"));
        PlayedGame.Tap(places.NewWorldBtn.Node);
        game.Until(() => places.NewWorldBtn.Disabled);
        Assert.False(banner.MapForceTitle.Active);
    }

    [Fact]
    public void The_award_for_staying_counts_down_to_its_next_stage()
    {
        const uint SecondStage = 900;
        var entry = Enter(static ruler =>
        {
            ruler.SetAttribute(USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_ONLINE_TIME, 0b101);
            // Starts 30 seconds before the stage is due, so the countdown reaches its last seconds
            // soon after the login.
            ruler.SetAttribute(USER_ATTR.SVR_DAY_ONLINE_TIME_TIME, SecondStage - 30);
        }).Menu.OnlineAward;
        game.Until(() => entry.OnLineAwardTime.Text == "00:00:02");
        Assert.False(entry.OnLineAwardButton.Tip.Active);
        game.Until(() => entry.OnLineAwardButton.Tip.Active);
        Assert.Equal(("", 1, 602, 2), (entry.OnLineAwardTime.Text, entry.OnlineTimeData.CurStage, entry.OnlineTimeData.CurAwardId, entry.OnlineTimeData.NextStage));
    }

    [Fact]
    public void The_wait_for_the_award_for_staying_goes_on_in_the_camp()
    {
        const int Seconds = 30;
        var entry = Enter(static ruler =>
        {
            ruler.SetAttribute(USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_ONLINE_TIME, 0b101);
            ruler.SetAttribute(USER_ATTR.SVR_DAY_ONLINE_TIME_TIME, 600);
        }).Menu.OnlineAward;
        // Before this the remaining time may not have been worked out yet, and the comparison at
        // the end would mean nothing.
        game.Until(() => entry.OnlineTimeData.NeedUpdateTime);
        var places = PlayedGame.Find<PlaceButtons>(PAGE_MAIN);
        var left = entry.OnlineTimeData.RemainTime;
        PlayedGame.Tap(places.NewCampBtn.Node);
        game.Until(() => places.NewCampBtn.Disabled);
        // 30 steps make one second, so the player spends 30 seconds in the camp.
        PlayedGame.Step(Seconds * 30);
        PlayedGame.Tap(places.NewWorldBtn.Node);
        game.Until(() => places.NewWorldBtn.Disabled);
        // With 600 of 900 seconds done, about 300 are left at first, and at most 270 may be left
        // now. The lower limit rules out a countdown that was merely reset to zero.
        Assert.InRange(entry.OnlineTimeData.RemainTime, 1f, left - Seconds);
    }

    [Fact]
    public void Closing_the_activities_closes_the_page_inside_them_too()
    {
        PlayedGame.Tap(Enter().Menu[TopButton.BUTTON_ACTIVITY].Node);
        var frame = game.Await<WorldUIActivity>(PAGE_WORLD_UI_ACTIVITY);
        Assert.Equal(PAGE_ACTIVITY, frame.CurrentSubPanel);
        frame.SwitchSubPanel(PAGE_SETTINGS, null);
        game.Await(PAGE_SETTINGS);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_WORLD_UI_ACTIVITY);
        game.AwaitGone(PAGE_WORLD_UI_ACTIVITY);
        // READY means that the page is loaded but no longer shown. Closing the outer page must
        // have closed the inner one with it.
        Assert.Equal(MenuPanel.Status.READY, MenuManager.Instance.getPageState(PAGE_SETTINGS));
    }

    /// <summary>
    /// The order decides: a hero comes before a city, and the number of headquarters is used only
    /// if neither is set. An aim with neither and 5 headquarters gives "5".
    /// </summary>
    private static string AskedFor(ObjectiveData aim) => aim switch
    {
        { HeroClass: > 0 } => Util._T(HeroHeroClassTable.Instance.findById(aim.HeroClass)!.Name1),
        { City: > 0 } => Util.CityName(aim.City),
        _ => $"{aim.Headquarters}",
    };

    /// <summary>
    /// Changes the ruler before the login, so the client starts with the new values and sees no
    /// change happen. Without an argument the ruler stays as the game creates him.
    /// </summary>
    private MiniMapUI Enter(Action<Ruler>? arrange = null)
    {
        if (arrange != null)
            game.World.Arrange(SampleNames.Ruler, arrange);
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        return game.Await<MiniMapUI>(PAGE_MINI_MAP);
    }
}
