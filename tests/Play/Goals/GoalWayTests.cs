/*
 * Sends the player towards goals from many places and checks where they arrive and which button is
 * lit. Pursue puts a temporary goal into the shared tables, taps it and restores the tables;
 * Lesson.Follow then takes the steps that the game points out. After each way, the tests that try
 * several goals call CloseAll, so that the next one starts from the main screen. Two sources can
 * light a button, the running lesson and the hints on the main screen, and the tests look at both
 * where either will do.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Pages.Main;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Goals;

/// <summary>Tests the goal guide. It takes the player from anywhere in the game to the page where they can work on a goal.</summary>
public sealed class GoalWayTests : GoalJourney
{
    /// <summary>
    /// The kinds of goals for which a button must be lit on arrival. For other kinds, the test
    /// checks only the page.
    /// </summary>
    private static readonly GoalType[] lit =
    [
        GoalType.ADVANTURE, GoalType.CAMP_BASE, GoalType.CAMP_MARKET, GoalType.CAMP_FARMLAND, GoalType.CAMP_SOLDIERS, GoalType.CYCLE_BATTLE, GoalType.FEAST,
        GoalType.RANK, GoalType.QUEST, GoalType.CHECK_HERO_LV,
    ];

    /// <summary>
    /// The starting points of the player. Market means standing in a building of the town, not just
    /// in the town.
    /// </summary>
    public enum Place
    {
        World,
        Camp,
        Market,
    }

    private static PlaceButtons Places => PlayedGame.Find<PlaceButtons>(PAGE_MAIN);

    [Theory]
    [InlineData(Place.World)]
    [InlineData(Place.Camp)]
    [InlineData(Place.Market)]
    public void The_button_of_each_kind_of_goal_opens_its_page_from_the_world_the_camp_and_a_town(Place from)
    {
        // Sets back the quests that the sample ruler has already accepted, so that they don't
        // affect where the player is led.
        Arrange(static ruler => ruler.Get<LocalServer.Quests.QuestLog>().Quests.ToList().ForEach(quest => quest.State = NetMsg.QuestState.NotAcceptQuest));
        // Takes the kinds from the table, so a kind that is added there is tested without a change
        // here.
        foreach (var goal in GoalGoalsTable.Instance.filter(static _ => true).Select(static row => row.Type).Distinct())
        {
            Stand(from);
            // Uses the card only in the world and the list of goals elsewhere, so both ways in are
            // covered.
            Pursue(goal, byCard: from == Place.World);

            // The page on which the player should arrive. For most goals, GoalRoutes.Of returns this page. For the two goals named here, a lesson of
            // the tutorial leads the player to a different page.
            var page = goal switch
            {
                GoalType.FORCE_RESOURCE_COL_TIMES => GoalRoutes.SearchPage,
                GoalType.LEARN_SKILL => PAGE_CITY_MANSION,
                _ => GoalRoutes.Of(goal).Page,
            };
            Lesson.Follow(game, until: page);
            game.Await(page);
            // Some ways end with someone speaking to the player. The talk has to be finished
            // before the page can be judged.
            if (IsUp(PAGE_DIALOG))
                Listen();
            // Gives the highlight 90 frames to appear, because it may come later than the page.
            PlayedGame.Step(90);
            game.Settle();
            // A player who started in the market must have left it, unless the goal's page is of
            // the kind that opens at once over the current place.
            Assert.False(IsUp(PAGE_CITY_MARKET) && !Util.CheckIsImmediateOpenUI(goal), $"{goal} has left the player in the market.");
            // The button for the world is disabled while the player is there. Searching makes
            // sense only with the map in view.
            Assert.True(page != GoalRoutes.SearchPage || Places.NewWorldBtn.Disabled, $"{goal} searches without the world in sight.");
            if (lit.Contains(goal))
            {
                var light = Lit() ?? Lesson.Light;
                Assert.True(light != null, $"{goal} lights no button.");
                // A disabled button leads to the place where the player already is, so lighting it
                // would be no help.
                Assert.False(light.Get<Button>() is { Disabled: true }, $"{goal} leads to where he is.");
                PlayedGame.Keep($"goal-way-{goal}");
            }

            // Ends the lesson before the pages are closed, so that nothing of it is left when the
            // next goal is tried.
            Lesson.BreakOff(game);

            CloseAll();
        }
    }

    [Fact]
    public void Every_building_has_the_way_to_the_goals_and_is_left_for_them()
    {
        foreach (var building in (CityBuildingType[])
            [CityBuildingType.CITYHALL, CityBuildingType.MANSION, CityBuildingType.FARMLAND, CityBuildingType.BARRACK, CityBuildingType.STREET])
        {
            Enter(building);
            Keep($"goal-door-{building}");
            // Goes through the list of goals, because this is what the door inside a building
            // opens.
            Pursue(GoalType.CYCLE_BATTLE, byCard: false);
            Lesson.Follow(game, until: PAGE_CYCLE_BATTLE);
            Lesson.BreakOff(game);
            game.Await(PAGE_CYCLE_BATTLE);
            // The building's own page must be gone, and not just be hidden behind the new one.
            Assert.False(IsUp(Const.GetBuildingMenuName((int)building)));
            CloseAll();
        }
    }

    [Fact]
    public void The_card_and_the_rows_lead_to_goals_that_are_not_reached()
    {
        var gauntlet = FollowToGauntlet();
        // The list of goals has to close on the way, and the light has to be on the button that
        // starts the battles.
        Assert.Equal((false, gauntlet.StartButton.Node), (IsUp(Panel), Lesson.Light));
        Lesson.BreakOff(game);
        Assert.Null(Lesson.Light);
        Tap(gauntlet.CloseButton);

        // A tap on a reached goal pays its award instead of leading anywhere. These goals are
        // therefore claimed first, until the card shows one that still needs work.
        while (Card.GoalEffect.Active)
        {
            Tap(Card);
            Pocket();
        }

        // Starts in a town this time, so the card has to find the way to the feast from there.
        EnterCity();
        Keep("goal-town");
        Tap(Card);
        Lesson.Follow(game, until: PAGE_TAVERN_FEAST_UI);
        game.Await(PAGE_TAVERN_FEAST_UI);
    }

    [Fact]
    public void One_tap_on_the_close_button_ends_a_lesson_and_closes_the_page()
    {
        var gauntlet = FollowToGauntlet();
        Assert.NotNull(Lesson.Light);
        // Taps once without ending the lesson first. The tap must not be swallowed by the lesson.
        PlayedGame.Tap(gauntlet.CloseButton.Node);
        game.AwaitGone(PAGE_CYCLE_BATTLE);
        Assert.Null(Lesson.Light);
    }

    [Fact]
    public void Following_the_lessons_about_gear_forges_strengthens_and_resets_a_piece()
    {
        // Hands out 100 pieces of each of the two items, so that the lessons don't stop for lack
        // of material.
        foreach (var item in (uint[])[5401, 5402])
            game.World.Give(LocalServer.SampleNames.Ruler, AwardItemType.ITEM, 100, item);
        foreach (var goal in (GoalType[])[GoalType.EQUIP_FORGE, GoalType.EQUIP_STRENGTHEN, GoalType.EQUIP_RESET])
        {
            Pursue(goal, byCard: true);
            // Follows the lesson to its end instead of stopping at a page, so the last step really
            // works on the piece.
            Lesson.Follow(game);
            game.Settle();
            // The count must be exactly 1: the lesson has led to the deed, and it has happened
            // only once.
            Assert.Equal(1u, Look(ruler => ruler.Get<LocalServer.Ground.Deeds>().Ever(goal)));
            CloseAll();
        }
    }

    /// <summary>
    /// The player's goal is to finish an adventure. An adventure only counts after the player has taken its award. Here, one adventure is finished,
    /// but its award is still waiting in the list of adventures. The lesson must therefore lead to this list.
    /// </summary>
    [Fact]
    public void The_way_to_an_adventure_leads_to_what_the_last_one_has_earned()
    {
        const int Giver = 1, Dike = 14;
        Arrange(static ruler =>
        {
            var adventures = ruler.Get<LocalServer.Quests.Adventures>();
            var adventure = adventures.Begin(Giver, NewAdvEventTable.Instance.findById(Dike)!);
            // Ends the adventure with the full score but doesn't take the award, so it still waits
            // in the list.
            adventures.EndAndTell(adventure, LocalServer.Quests.Adventures.Finished, LocalServer.Quests.Adventures.FullScore);
        });
        Pursue(GoalType.ADVANTURE, byCard: true);
        Lesson.Follow(game, until: PAGE_ADVANTURE_EVENT_LIST_UI);
        // The lesson must end by itself when the list is reached. The test doesn't break it off.
        game.Until(static () => Lesson.Present == null);
    }

    [Fact]
    public void The_way_to_a_rank_begins_with_the_ride_home()
    {
        // Starts in a neighbouring city, because a player who is already at home would not have to
        // ride.
        EnterCity(WorldCityCityTable.Instance.findById(Player.CampCityId)!.NeighbourCitys[0]);
        Pursue(GoalType.RANK, byCard: true);
        Lesson.Follow(game, until: PAGE_DIALOG);
        Listen();
        var hall = game.Await<Pages.City.CityCityHallEntryUI>(HallEntry);
        // Checks both that the ride has ended at home and that the button for the promotion is lit
        // there.
        Assert.Equal((Player.CampCityId, hall.PromoteButton.Node), (Player.CurrentCityId, Lesson.Light));
    }

    [Theory]
    [InlineData(GoalType.VS_PRACTICE)]
    [InlineData(GoalType.LEARN_PROPERTY)]
    [InlineData(GoalType.LEARN_SKILL)]
    public void The_card_leads_by_way_of_the_advisers_to_a_master_who_can_help(GoalType goal)
    {
        Pursue(goal, byCard: true);
        FollowToMaster();
        // There is a master with time in the home city, so the player must not be sent away.
        Assert.Equal(Player.CampCityId, Player.CurrentCityId);
    }

    [Fact]
    public void The_lesson_goes_on_after_the_ride_to_a_master_who_has_time()
    {
        var near = Game.World.WorldData.Instance.HeroClasses.Values.Where(static person => person.CityID == Player.CurrentCityId).Select(static person => (uint)person.BaseHeroData.ID);
        // Uses up the lessons of everyone in the current city, so the adviser has to name a master
        // elsewhere. The query runs only here, at ToList, while the player is still in the
        // starting city.
        Arrange(ruler => near.ToList().ForEach(ruler.Get<LocalServer.Court.Lessons>().Spend));
        Pursue(GoalType.VS_PRACTICE, byCard: true);
        FollowToMaster();
        Assert.NotEqual(Player.CampCityId, Player.CurrentCityId);
    }

    [Fact]
    public void Links_open_features_and_only_web_addresses_reach_the_browser()
    {
        List<Uri> opened = [];
        // Records the addresses instead of opening a real browser, and reports success to the
        // caller.
        Machine.Browser = address =>
        {
            opened.Add(address);
            return true;
        };
        // Of the three addresses only the first is a web address. Single below fails if one of the
        // two file paths gets through as well.
        foreach (var address in (string[])["https://example.org/news", "file:///bin/sh", "/bin/sh"])
            Follow(GotoPageType.GO_TO_URL, address);
        Assert.Equal("https://example.org/news", Assert.Single(opened).AbsoluteUri);

        (GotoPageType, string)[] links =
        [
            (GotoPageType.BANQUET, PAGE_BANQUET_LIST), (GotoPageType.GO_TO_TXDS, PAGE_WORLD_OBJECTIVES_SELECT),
            (GotoPageType.GO_TO_SOUL_SHOP, PAGE_SOUL_SHOP), (GotoPageType.GO_TO_HERO, PAGE_HERO_LIST),
            (GotoPageType.NUM_TEN_RAFFLE_HERO, PAGE_TAVERN_FEAST_UI), (GotoPageType.ACTIVE_DAILY, PAGE_HUO_YUE), (GotoPageType.GO_TO_PVP, PAGE_PVP),
            (GotoPageType.GO_TO_ACTIVITY, PAGE_ACTIVITY), (GotoPageType.GO_TO_MONTH_CARD, GoalRoutes.ShopPage),
            (GotoPageType.GO_TO_COTY_SHOP, GoalRoutes.ShopPage), (GotoPageType.GO_TO_ZG_SHOP, GoalRoutes.ShopPage),
            (GotoPageType.GO_TO_GUILD_SHOP, GoalRoutes.ShopPage), (GotoPageType.GO_TO_BIO_HERO, PAGE_BIO_HERO),
            (GotoPageType.GO_TO_BIO_COUNTRY, PAGE_BIO_INFO_UI), (GotoPageType.GO_TO_EQUIP, PAGE_WEAPON_ENTRANCE),
        ];
        foreach (var (link, page) in links)
        {
            Follow(link);
            Lesson.Follow(game, until: page);
            Lesson.BreakOff(game);
            game.Await(page);
            CloseAll();
        }

        // The same link opened the shop in the loop above. With an empty guild in the player's
        // data, it must show the notice instead.
        Player.LGData.LegionGuildInfo.Take(new NetMsg.GuildInfo());
        Follow(GotoPageType.GO_TO_GUILD_SHOP);
        game.See(Util._T("LOC_UI_GUILDDETAILINFO_FUNCTION_NOT_OPEN"));

        // Sends the event directly rather than tapping a link. The address matters only for links
        // to the web.
        static void Follow(GotoPageType link, string address = "") =>
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GO_TO_PAGE, new MenuHelper.GotoPageWrapper(link, address));
    }

    /// <summary>Lets the game lead the player to the gauntlet, a series of battles.</summary>
    private Pages.Adventures.CycleBattleUI FollowToGauntlet()
    {
        // Goes back to the first chapter, because its list holds the goal for these battles.
        Skip(chapters: 0);
        Tap(Rows<Pages.Goals.GoalRow>(OpenPanel().GoalWrapContent).Single(static row => row.Goal.Type == GoalType.CYCLE_BATTLE).GoButton);
        Lesson.Follow(game, until: PAGE_CYCLE_BATTLE);
        return game.Await<Pages.Adventures.CycleBattleUI>(PAGE_CYCLE_BATTLE);
    }

    /// <summary>
    /// The lesson pauses at the talk with the adviser, so it's followed in two parts. The second
    /// part may include a ride and ends on the page where a master can be asked.
    /// </summary>
    private void FollowToMaster()
    {
        Lesson.Follow(game, until: PAGE_DIALOG);
        Listen();
        Lesson.Follow(game);
        game.Await(PAGE_CITY_MANSION_ACTION);
    }

    /// <summary>
    /// Returns null when neither hint has a target. The "is var" pattern matches any value and only
    /// gives the component a name.
    /// </summary>
    private static Node? Lit() => PlayedGame.Find<GoalHighlight>(PAGE_MAIN) is var light ? (light.CircleHint.Target ?? light.QuadHint.Target)?.Node : null;

    /// <summary>
    /// Gives the player a temporary goal of the given kind, and taps this goal. The game then leads the player to the right page. The player's own
    /// goals aren't used, because many of them are already reached.
    /// </summary>
    /// <param name="byCard">True to tap the goal's card on the main screen. False to tap the goal's button in the list of goals.</param>
    private void Pursue(GoalType kind, bool byCard)
    {
        const int Fresh = 1000;
        var goals = GoalGoalsTable.Instance;
        var chapters = GoalChapterTable.Instance;
        // Keeps the real chapter so that it can be put back. Pursue therefore needs a current
        // chapter and fails after the last one is finished.
        var chapter = Player.GoalPlayerData.Chapter!.Row!;
        var like = goals.find(row => row.Type == kind)!;
        // Copies the texts, progress and award from an existing goal of this kind, so that the
        // card and the row can be drawn. The ID must be one that the table doesn't use.
        goals.add(new GoalGoalsData { ID = Fresh, Type = kind, Name = like.Name, Desc = like.Desc, Progress = like.Progress, AwardID = like.AwardID, Parameter = 1 });
        Swap(new GoalChapterData { ID = chapter.ID, Title = chapter.Title, SubTitle = chapter.SubTitle, Award = chapter.Award, Goals = [Fresh] });
        game.Settle();
        if (byCard)
        {
            PlayedGame.Tap(Card.Node);
        }
        else
        {
            // Inside a building, the door to the goals is visible and is used. Elsewhere, the
            // button on the main screen opens the same list.
            Tap(Scenes.FindComponent<GoalDoor>() is { Node.ActiveInTree: true } door ? door.GoalsButton : Line.ChapterButton);
            PlayedGame.Tap(Rows<Pages.Goals.GoalRow>(game.Await<Pages.Goals.GoalPanelUI>(Panel).GoalWrapContent).Single().GoButton.Node);
        }

        Swap(chapter);
        // The temporary row may be deleted only when the player's current goal no longer refers to
        // it. Until then, the client could still look it up.
        game.Until(static () => Player.GoalId != Fresh);
        goals.delete(static row => row.ID == Fresh);

        void Swap(GoalChapterData row)
        {
            // Removes the old row first, so that two chapters never share an ID. The refresh then
            // makes the client read its goals again.
            chapters.delete(other => other.ID == row.ID);
            chapters.add(row);
            Player.RefreshGoals();
        }
    }

    /// <summary>Presses the back key until all pages above the main screen are closed.</summary>
    private void CloseAll()
    {
        // Counts only pages on layers 2 to 5, so the main screen doesn't keep the loop going. If
        // six keys are not enough, the test fails and names the pages that are still open.
        for (var keys = 0; MenuManager.Instance.ShowPanels.Any(static page => page.Layer is >= 2 and <= 5); keys++)
        {
            Assert.True(keys < 6, string.Join(' ', MenuManager.Instance.ShowPanels.Select(static page => page.PageName)));
            PlayedGame.Escape();
            game.Settle();
        }

        // Removes the highlight on the main screen as well. Otherwise Lit could report the light
        // of the last goal for the next one.
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_REMOVE_GUIDE_EFFECT);
    }

    private void Stand(Place place)
    {
        var button = place switch { Place.World => Places.NewWorldBtn, Place.Camp => Places.NewCampBtn, _ => Places.CampButton };
        // A disabled button means that the player is already there, so a tap is needed only when
        // it's enabled. The wait below then holds for both cases.
        if (!button.Disabled)
            Tap(button);
        game.Until(() => button.Disabled);
        game.Settle();
        // The market can be entered only from the town, so the town has to be reached first.
        if (place == Place.Market)
            Enter(CityBuildingType.MARKET);
    }
}
