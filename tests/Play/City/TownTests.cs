/*
 * Follows the player into a town, around in it and out again. A town has its own scene, camera,
 * light and music, laid over the world, so several tests note the world's state before entering
 * and compare it after leaving. Inside, the signs of the buildings must stay above their
 * buildings, free to be tapped and clear of hints, even while the town is panned. Other tests
 * enter by a quest, a banquet, a goal or an adventure, or leave by ways other than the gate, and
 * check that marks, effects and pages neither repeat nor stay behind.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Heroes;
using Hufu.Pages.City;
using Hufu.Pages.Main;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.City;

/// <summary>Tests entering a town, moving around in it and leaving it.</summary>
public sealed class TownTests : CityJourney
{
    /// <summary>
    /// Asks for the current camera at each use. It can't be read inside a building, where there is
    /// no main camera.
    /// </summary>
    private static Vector3 Eye => Camera.Main!.Node.Position;

    [Theory]
    [InlineData(Capital, "City1", Const.BGM.BGM_CITY_MIDDLE)]
    [InlineData(RiverTown, "City2", Const.BGM.BGM_CITY)]
    [InlineData(MountainPass, "City3", Const.BGM.BGM_CITY_SMALL)]
    public void A_town_lies_over_the_world_until_its_gate_leads_out(int city, string scene, string music)
    {
        // Camera, light and music are noted while the world is shown, because the end of the test
        // expects exactly these back.
        var worldCamera = Camera.Main;
        var news = new List<(WorldEventType, object?)>();
        foreach (var type in (WorldEventType[])[WorldEventType.WORLD_EVENT_ENTER_CITY, WorldEventType.WORLD_EVENT_LEAVE_CITY])
            WorldEventCenter.Instance.ListenToEvent(type, place => news.Add((type, place)));
        var sun = WorldLight.Current.ToSun;
        var worldMusic = MusicPlayer.Main.Current;

        var page = EnterCity(city);
        Assert.NotNull(Scenes.Find(scene));
        Assert.Equal((CityController.Instance!.CityCamera, music), (Camera.Main, MusicPlayer.Main.Current));
        Assert.NotEqual(sun, WorldLight.Current.ToSun);
        // The news line takes up room on the main screen, so the signs are checked in the tighter
        // case.
        Player.addLocalSystemMessage(NetMsg.ChatType.SystemChat, "The bridge is down!");
        PlayedGame.Step(120);
        Assert.True(PlayedGame.Find<TopTicker>(PAGE_MAIN).TopTip.Node.Active);
        Keep($"town-{scene}");

        // Each button is above its building and isn't covered by the main screen, not even by news.
        foreach (var (building, button) in CityController.Instance.City.Buildings.Zip(page.BuildingButton).Where(static pair => pair.Second.Active))
        {
            var seen = Camera.Main!.ToInterface(building.Node.Position);
            var place = new Vector2(button.Position.X, button.Position.Y);
            Assert.InRange(Vector2.Distance(new Vector2(seen.X, seen.Y), place), 0, 32);
            AssertFree(button);
        }

        var buttons = page.BuildingButton.Where(static button => button.Active).Select(RoomOf).ToList();
        var hint = ShowHints($"town-{scene}-news");
        Assert.DoesNotContain(buttons, hint.Overlaps);
        LeaveByTheGate();
        Assert.Null(Scenes.Find(scene));
        Assert.Equal((worldCamera, sun, worldMusic), (Camera.Main, WorldLight.Current.ToSun, MusicPlayer.Main.Current));
        // One entry and one departure, in this order and each with the city's id; an event sent
        // twice would fail here too.
        Assert.Equal([(WorldEventType.WORLD_EVENT_ENTER_CITY, city), (WorldEventType.WORLD_EVENT_LEAVE_CITY, city)], news);
    }

    [Fact]
    public void A_drag_pans_the_town_as_far_as_it_may_and_a_visit_ends_at_the_overview()
    {
        var page = EnterCity();
        var overview = Eye;
        var market = page.BuildingButton[(int)CityBuildingType.MARKET];
        var from = new Vector2(-200, 310);
        var shown = market.Position.X;
        // A drag that begins on a sign must not move the town, so the camera stays exactly where
        // it was.
        Pan(new Vector2(market.Position.X, market.Position.Y), 200);
        Assert.Equal(overview, Eye);

        Pan(from, 200);
        // The town follows the finger: 200 units to the right move the camera 16 to the left,
        // which is 0.08 for each unit.
        Assert.Equal(-16, Vector3.Dot(Eye - overview, Camera.Main!.Right), tolerance: 1);
        Assert.True(market.Position.X > shown + 100);
        // At that rate two more drags of 400 would bring the camera to 16 + 32 + 32 = 80 from the
        // overview. It is stopped at the edge, between 34 and 40.
        Pan(from, 400);
        Pan(from, 400);
        Assert.InRange(Vector3.Distance(Eye, overview), 34, 40);
        Keep("town-panned");
        AssertSeenAreFree();
        foreach (var way in (int[])[-400, 400])
        {
            // Five drags of 400 would add up to 160, far more than the way to the edge on the side
            // tried before, so the signs are checked at the end of the way.
            for (var i = 0; i < 5; i++)
                Pan(from, way);
            Keep($"town-panned{way}");
            AssertSeenAreFree();
        }

        // The camera is kept in a variable because Camera.Main is null inside the building. The
        // point half way to the market is worked out now, from the panned position in which the
        // visit begins.
        var camera = Camera.Main;
        var halfWay = (Eye + CityController.Instance!.City.Buildings[(int)CityBuildingType.MARKET].Node.Position) / 2;
        Tap(market.GetInChildren<Label>()!);
        Listen();
        game.Await(PAGE_CITY_MARKET_ENTRY);
        Assert.Null(Camera.Main);
        Assert.InRange(Vector3.Distance(halfWay, camera.Node.Position), 0, 0.01f);
        Back(PAGE_CITY_MARKET);
        AwaitTown();
        // The visit ends at the overview and not at the panned place from which it began.
        Assert.InRange(Vector3.Distance(overview, Eye), 0, 0.01f);

        void AssertSeenAreFree()
        {
            // A sign faded to half or less counts as hidden and needn't be free. Requiring more
            // than three seen signs keeps the check from passing with next to nothing to look at.
            var seen = page.BuildingButton.Where(static button => button.Active && button.Get<Widget>()!.Alpha > 0.5f).ToList();
            Assert.True(seen.Count > 3);
            seen.ForEach(AssertFree);
        }

        static void Pan(Vector2 from, float way)
        {
            PlayedGame.Drag(from, from + new Vector2(way, 0), frames: 10);
            PlayedGame.Step(45);
        }
    }

    [Fact]
    public void Rings_mark_where_a_quest_is_done_or_handed_in()
    {
        SetQuests(NetMsg.QuestState.AcceptQuest);
        var page = EnterCity();
        Assert.Equal([CityBuildingType.FARMLAND], Ringed(page));
        // The quest changes while the town is open, and the rings of the same page must follow
        // without a new entry.
        SetQuests(NetMsg.QuestState.FinishQuest);
        Assert.Equal([CityBuildingType.CITYHALL], Ringed(page));
        LeaveByTheGate();
        // The quest belongs to the capital, so another town shows no ring at all.
        Assert.Empty(Ringed(EnterCity(RiverTown)));

        // A button counts as ringed if it has the effect below it. Its index is taken as the
        // building type, so the buttons must stand in the order of the enum.
        static List<CityBuildingType> Ringed(CityUI page) =>
            [.. page.BuildingButton.Index().Where(static button => button.Item.GetInChildren<SfxAboveUI>() != null).Select(static button => (CityBuildingType)button.Index)];
    }

    [Fact]
    public void A_rank_with_a_banquet_has_its_fireworks_once()
    {
        var banquet = BanquetBanquetTable.Instance.find(static row => row.IsTitleRank)!;
        Arrange(ruler => ruler.Record.Rank = (uint)banquet.TitleRank);
        // The banquet is opened and its list pushed to the client before the town is entered, so
        // that the fireworks are due on arrival.
        Arrange(ruler =>
        {
            BanquetAnswers.Open(ruler, banquet.ID);
            ruler.Push(MessageId.ReqBanquetInfo, BanquetAnswers.Feasts(ruler));
        });
        var sky = EnterCity().HintParentPanel.Node;
        var fireworks = Assert.Single(sky.Children);
        PlayedGame.Step(30);
        Assert.True(fireworks.Active, "They are over before the player has seen the town.");
        Keep("town-fireworks");
        game.Until(() => !fireworks.Active);
        Enter(CityBuildingType.BARRACK);
        Back(PAGE_CITY_BARRACK);
        AwaitTown();
        // The same node, still inactive, shows that the return from a building neither starts the
        // fireworks again nor adds new ones.
        Assert.Same(fireworks, Assert.Single(sky.Children));
        Assert.False(fireworks.Active);
        LeaveByTheGate();
        Assert.Empty(sky.Children);
    }

    [Fact]
    public void The_way_to_a_goal_leads_from_the_world_into_the_right_building()
    {
        GoalRoutes.Go(GoalType.VISIT_HERO);
        // Waits for the page alone. AwaitTown would also wait for a resting camera, but here the
        // way goes straight on into the mansion.
        game.Until(static () => IsUp(Town));
        var button = game.Await<CityUI>(Town).BuildingButton[(int)CityBuildingType.MANSION];
        game.Await(PAGE_CITY_MANSION);
        Listen();
        var guests = game.Await<Pages.Court.CityMansionHeroesUI>(PAGE_CITY_MANSION_HEROES).Heroes.ToList();
        Assert.NotEmpty(guests);
        Assert.All(guests, static card => Assert.NotNull(card.Host.Person));
        // The goal's mark on the mansion must be gone once the player has arrived.
        Assert.Null(button.GetInChildren<SfxAboveUI>());
    }

    [Fact]
    public void An_adventure_that_has_led_into_the_city_begins_with_its_talk()
    {
        var adventure = Player.AdvDataNew.getEvents().First(static adventure => adventure.BaseData.SubType == NewAdvEventSubType.GOVERNANCE_FIEFDOMS);
        Player.AdvDataNew.TargetWAndEId = $"{adventure.WareId}/{adventure.EventId}";
        // With another city as the target, entering the capital must not start the talk; the same
        // entry does so once the target is the capital.
        Player.AdvDataNew.TargetCityId = RiverTown;
        EnterCity();
        Assert.False(IsUp(PAGE_DIALOG));
        LeaveByTheGate();
        Player.AdvDataNew.TargetCityId = Capital;
        EnterCity();
        AwaitItsPage();
        // Started directly this time, with the town already open, and the same page with the same
        // adventure must appear.
        Player.AdvDataNew.startAdvEventGovernanceCity(Capital);
        AwaitItsPage();

        void AwaitItsPage()
        {
            Listen();
            Assert.Same(adventure, game.Await<MenuPanel>(PAGE_ADV_GOVERNANCE_UI).InitialData);
            PlayedGame.Escape();
            game.Settle();
        }
    }

    [Fact]
    public void Whoever_leads_the_player_out_of_a_building_leaves_nothing_of_the_town_behind()
    {
        Enter(CityBuildingType.FARMLAND);
        game.Await(PAGE_CITY_FARMLAND_ENTRY);
        Util.EnterWorld(null);
        AwaitWorld();
        // The names of the pages in town begin with the town's own name, so one comparison covers
        // the town, its buildings and their desks.
        Assert.Empty(MenuManager.Instance.ShowPanels.Select(static page => page.PageName).Where(static name => name.StartsWith(Town)).ToList());
        Assert.Equal(WorldCameraController.Instance!.WorldCamera, Camera.Main);
        Assert.StartsWith(Const.BGM.BGM_WORLD, MusicPlayer.Main.Current);
        // Going in once more shows that the town can be entered again after this sudden exit.
        EnterHall();
    }

    [Fact]
    public void The_camp_opens_over_a_town_and_a_broken_link_in_its_hall_leaves_a_world_that_can_be_played()
    {
        EnterCity();
        var places = PlayedGame.Find<PlaceButtons>(PAGE_MAIN);
        Tap(places.NewCampBtn);
        // A place's button is disabled while the player is there, so waiting for that tells when
        // the change is complete.
        game.Until(() => places.NewCampBtn.Disabled);
        Tap(places.CampButton);
        game.Until(() => places.CampButton.Disabled);
        Assert.Equal(CityController.Instance!.CityCamera, Camera.Main);

        EnterHall();
        game.LoseLinkInWorld();
        Assert.Equal(WorldCameraController.Instance!.WorldCamera, Camera.Main);
        Assert.StartsWith(Const.BGM.BGM_WORLD, MusicPlayer.Main.Current);
        // The link broke inside the hall. Entering it again and leaving by the gate proves that
        // the world, the town and the hall still work.
        EnterHall();
        Back(PAGE_CITY_CITY_HALL);
        LeaveByTheGate();
    }

    /// <summary>
    /// Prefers the area that takes taps and falls back on the drawn one. Signs and hints are both
    /// measured in the coordinates of the town's page, which makes them comparable, so the page has
    /// to exist.
    /// </summary>
    private static Rect RoomOf(Node thing) =>
        Bounds.Of(thing.Get<HitArea>()?.Area ?? thing.Get<Widget>()!.Area, thing, PlayedGame.Find<CityUI>(Town).Node);

    /// <summary>Shows several hints, and returns the area where they appear.</summary>
    private Rect ShowHints(string picture)
    {
        // Five requests in a row put the queue under load; still, a single hint may be visible
        // when the areas are collected.
        foreach (var _ in Enumerable.Range(0, 5))
            MenuHelper.ShowHintPage(HintType.HINT_RESOURCE, Util._T("LOC_ACTIVITY_NOTHING"));
        game.Await(PAGE_HINT);
        PlayedGame.Step(30);
        PlayedGame.Keep(picture);
        var hints = PlayedGame.Find<Pages.Common.HintUI>(PAGE_HINT).Hints.Select(static hint => hint.Node).Where(static hint => hint.Active).Select(RoomOf).ToList();

        // In a town, hints are shown one at a time.
        var area = Assert.Single(hints);
        // Waits for the last hint to go, so that none is in the way of the next step.
        game.AwaitGone(PAGE_HINT);
        return area;
    }

    /// <summary>Checks that a building's sign can be tapped at both ends.</summary>
    private static void AssertFree(Node button)
    {
        var place = new Vector2(button.Position.X, button.Position.Y);
        // A sign reaches farther to the right of its position than to the left, hence 30 units one
        // way and 165 the other. Whatever covers either end would be hit in place of the button.
        Assert.Equal(button, HitTest.At(place with { X = place.X - 30 }));
        Assert.Equal(button, HitTest.At(place with { X = place.X + 165 }));
    }
}
