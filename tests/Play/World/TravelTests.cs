/*
 * Follows the avatar, the teams and strangers across the map and checks which pages open, stay
 * shut or keep clear of each other meanwhile. The camera mode links several tests: a dragged map
 * keeps the arrival card shut, while a camera that follows the player lets it open. IsMapDragged
 * performs the drag that it checks, so its place in a test matters. Arrange changes the ruler's
 * state without taps, and the client has to catch up. View and MiniMap look up their objects at
 * each use, so they also fit after a restart.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer;
using Hufu.LocalServer.World;
using Hufu.Pages.Adventures;
using Hufu.Pages.Main;
using Hufu.Pages.Maps;
using Hufu.Pages.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.World;

/// <summary>Tests journeys of the player's figure and teams, taps on other travellers, and the cards of cities.</summary>
public sealed class TravelTests : WorldJourney
{
    /// <summary>
    /// Ids in the city table. The tests rely on the sample data here: Hanzhong has to offer
    /// DefenceButton, so it must be on the player's side.
    /// </summary>
    private const int Hanzhong = 6, Changsha = 11, Jiange = 29;
    private const string Map = PAGE_WORLD_MAP;

    private static WorldCameraController View => WorldCameraController.Instance!;

    private static MiniMapUI MiniMap => PlayedGame.Find<MiniMapUI>(PAGE_MINI_MAP);

    [Fact]
    public void No_card_opens_for_a_player_who_has_dragged_the_map_away_and_the_next_one_leads_in_and_out()
    {
        Tap(TapCity(Jiange).GoToButton);
        game.Await(Ride);
        Tap(MiniMap.PlayerButton);
        // This assertion is also a step of the test: it drags the map away, and without it the
        // card would open on arrival.
        Assert.True(IsMapDragged());
        game.Until(static () => Player.CurrentCityId == Jiange);
        // Gives a card time to appear, so that its absence below means something.
        game.Settle();
        Assert.Equal((false, false), (IsUp(Popup), IsUp(Ride)));

        // He now stands in a city, so the same button leads to that city's card.
        Tap(MiniMap.PlayerButton);
        Tap(game.Await<CityOperationUI>(Popup).EnterButton);
        game.Await(PAGE_CITY);
        // The waiting page would still be in the way of the next tap.
        game.Until(static () => !IsUp(PAGE_WAITING));
        Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewWorldBtn);
        // NewWorldBtn is disabled once the world is the current place, so both conditions together
        // mean that the way out is complete.
        game.Until(static () => !IsUp(PAGE_CITY) && PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewWorldBtn.Disabled);
        PlayedGame.Step(60);
        // A drag that moves the camera shows that the map takes touches again after the visit.
        Assert.True(IsMapDragged());
    }

    [Fact]
    public void No_card_opens_over_the_gauntlet_for_a_rider_who_arrives_while_the_player_goes_back()
    {
        MenuManager.Instance.showPage(PAGE_CYCLE_BATTLE_ROUND);
        var round = game.Await<CycleBattleRoundUI>(PAGE_CYCLE_BATTLE_ROUND);
        PlayedGame.Tap(round.CloseButton.Node);
        // Catches the moment when the round page is gone but PAGE_CYCLE_BATTLE is still to be
        // awaited. The arrival has to fall into this gap.
        game.Until(() => !MenuManager.Instance.ShowPanels.Contains(round));
        // Following the player is the mode in which arrival opens the card. In drag mode the test
        // would pass for the wrong reason.
        View.WorldCameraMode = CameraMode.FOLLOW_PLAYER;
        // A ride from a city to itself has no distance to cover, so he arrives without a journey.
        Avatar.GotoCity(Player.CurrentCityId, Player.CurrentCityId);
        game.Await(PAGE_CYCLE_BATTLE);
        game.Settle();
        Assert.False(IsUp(Popup));
    }

    [Fact]
    public void The_strip_on_the_strategic_map_rests_the_ride_and_takes_it_up()
    {
        Tap(TapCity(Changsha).GoToButton);
        game.Await(Ride);
        var strip = OpenMap();
        Keep("world-strip");
        Assert.Equal(Util.CityName(Changsha), strip.Target.Text);
        Tap(strip.PauseButton);
        Keep("world-strip-rest");
        Assert.Equal((true, true), (Avatar.IsPause, strip.ResumeButton.Node.ActiveInTree));
        Back(Map);
        // Leaves the camera in drag mode, so the FOLLOW_PLAYER expected below can only come from
        // taking up the ride again.
        Assert.True(IsMapDragged());

        Tap(OpenMap().ResumeButton);
        Back(Map);
        Assert.Equal((1, CameraMode.FOLLOW_PLAYER, false), (View.CameraLevel, View.WorldCameraMode, Avatar.IsPause));
        game.Await(Popup);

        MarchPanel OpenMap()
        {
            Tap(MiniMap.MapButton);
            var page = game.Await<WorldMapUI>(Map);
            // The strip must be shown and the camera at its widest level before the caller taps,
            // since either may still be changing when the page appears.
            game.Until(() => page.MoveInfo.IsShowed && View.WidestLevel == View.CameraLevel);
            return page.MoveInfo.Background;
        }
    }

    [Fact]
    public void Two_fingers_that_close_open_the_strategic_map()
    {
        // The fingers start at x = -300 and 300 and move 15 towards each other per frame. At frame
        // 12 they are at -120 and 120, so the gap shrinks from 600 to 240. Both events are posted
        // before the step, so that one frame sees both fingers.
        for (var frame = 0; frame <= 12; frame++)
        {
            var phase = PlayedGame.PhaseOf(frame, last: 12);
            InputQueue.Post(new TouchEvent(0, phase, new Vector2(-300 + frame * 15, -200)));
            InputQueue.Post(new TouchEvent(1, phase, new Vector2(300 - frame * 15, -200)));
            PlayedGame.Step();
        }

        game.Await(Map);
    }

    [Fact]
    public void After_a_restart_the_figure_rides_on_and_the_team_arrives_when_its_countdown_said()
    {
        Tap(TapCity(Hanzhong).DefenceButton);
        Send(0);
        // The moment of arrival on the real clock. Clock plus remaining seconds must give the same
        // sum after the restart, within 2 seconds.
        var due = Time.RealNow + SecondsToGo();
        Tap(TapCity(Changsha).GoToButton);
        game.Await(Ride);
        PlayedGame.Step(150);
        var left = Avatar.Position;

        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        Assert.Equal(Util.CityName(Changsha), game.Await<MoveInfoUI>(Ride).March.Target.Text);
        var goal = WorldPathManager.PlaceOfCity(Changsha)!.Value;
        // He must be nearer to the goal than when the first session ended. A ride that began again
        // or stood still would fail.
        Assert.True(Vector3.Distance(Avatar.Position, goal) < Vector3.Distance(left, goal));
        Assert.Equal(due, Time.RealNow + SecondsToGo(), tolerance: 2);
        Assert.True(WorldWarTeamManager.Instance!.TeamList[0].IsMoving);
        Keep("world-restarted");

        game.Until(static () => Player.TeamMoveData[0]!.IsArrive);
        Assert.Equal(due, Time.RealNow, tolerance: 2);
        Assert.NotNull(WorldWarTeamManager.Instance.Node.Find("Stay0"));
        // The figure's own ride must have ended by the time the team arrives.
        Assert.Equal(Changsha, Player.CurrentCityId);

        static int SecondsToGo()
        {
            Util.GetTeamArriveTime(0, Player.TeamMoveData[0]!.MoveTime, out var seconds, out _);
            return seconds;
        }
    }

    [Fact]
    public void A_tap_on_a_rider_tells_who_he_is()
    {
        // The rider has to stand still, because TapOnMap lets 20 steps pass between moving the
        // camera and tapping.
        var rider = StopInTheOpen<FriendInfo>();
        TapOnMap(rider.Node);
        game.Await(PAGE_PLAYER_INFO_UI);
        Keep("world-stranger");
        Assert.True(PlayedGame.Sees($"{((FriendInfo)rider.UserData!).UserId}"));
        Back(PAGE_PLAYER_INFO_UI);
    }

    [Fact]
    public void A_tap_on_a_foreign_team_tells_whose_it_is_and_where_it_marches()
    {
        var marcher = StopInTheOpen<OnlineWorldTeamData>();
        var team = (OnlineWorldTeamData)marcher.UserData!;
        TapOnMap(marcher.Node);
        var page = game.Await<MarchingTeamUI>(PAGE_TEAM_INFO_UI);
        Keep("world-stranger-team");
        Assert.Equal((Util.GetNickName(team.UserInfo.Name), $"{team.CurrentSoldiers}/{team.TotalSoldiers}"), (page.Title.Text, page.SoldiersLabel.Text));
        Assert.NotEmpty(team.Heroes);
        Assert.True(team.Power > 0);
        Back(PAGE_TEAM_INFO_UI);
    }

    [Fact]
    public void The_land_is_loaded_in_the_same_frame_in_which_the_camera_jumps()
    {
        View.FocusToPosition(WorldPathManager.PlaceOfCity(Changsha)!.Value);
        // Only one step: a second one would hide that the land came a frame late.
        PlayedGame.Step();
        Assert.Contains(TerrainStreamManager.Instance.Node.Children, static block => block.Active && Vector3.Distance(block.Position, View.SeenGround()) < 400);
        Assert.True(TerrainStreamManager.Instance.IsAllBlockLoaded);
    }

    [Fact]
    public void News_of_the_teams_leave_the_card_of_a_city_free()
    {
        var card = TapCity(Hanzhong);
        // Sends all five teams at once, so that their return below gives five hints, the most this
        // test puts beside the card.
        Arrange(static ruler => Array.ForEach([0, 1, 2, 3, 4], team => ruler.Get<Marches>().Send(team, RunTargetType.RunToBorder, Hanzhong)));
        PlayedGame.Step(90);
        Arrange(static ruler => ruler.Get<Marches>().SendHome(RunTargetType.RunToBorder, Hanzhong));
        game.Await(PAGE_HINT);
        Keep("world-news");
        var hints = PlayedGame.Find<Pages.Common.HintUI>(PAGE_HINT).Hints.Where(static hint => hint.Node.Active).Select(static hint => Room(hint.Node)).ToList();
        Assert.Equal(5, hints.Count);
        // Inactive buttons cover nothing and are left out. Each visible one is compared with every
        // hint.
        Assert.All(card.Buttons.Node.Children.Where(static button => button.Active), button => Assert.DoesNotContain(hints, hint => hint.Overlaps(Room(button))));

        // Prefers the size of the touch area and falls back to the widget's width and height where
        // a node has none.
        static Rect Room(Node node) => Rect.Around(node.Position.AsVector2(), node.Get<HitArea>()?.Size ?? new Vector2(node.Get<Widget>()!.Width, node.Get<Widget>()!.Height));
    }

    [Fact]
    public void The_card_of_a_foreign_city_that_falls_offers_its_defence()
    {
        const int Neighbour = 18;
        var card = TapCity(Neighbour);
        Assert.Equal((true, false), (card.AttackButton.Node.Active, card.DefenceButton.Node.Active));
        var place = card.Buttons.Node.Position;
        // The city changes hands while its card is open. Nothing is tapped afterwards, so the card
        // must change its buttons by itself, and the row of buttons must stay in place.
        Arrange(static ruler => ruler.Realm.Land.City(Neighbour)!.Force = ruler.Record.Force);
        Assert.Equal((false, true), (card.AttackButton.Node.Active, card.DefenceButton.Node.Active));
        Assert.Equal(place, card.Buttons.Node.Position);
    }

    /// <summary>
    /// Usually the camera moves to the city before its card opens. The tutorial can open the card without moving the camera, so the city may be at the
    /// top of the screen.
    /// </summary>
    [Fact]
    public void The_card_of_a_city_leaves_the_goods_the_buttons_and_the_news_free()
    {
        Tap(MiniMap.PlayerButton);
        var card = game.Await<CityOperationUI>(Popup);
        Keep("world-city");
        AssertCoversNothing();
        Back(Popup);

        var place = WorldPathManager.PlaceOfCity(Hanzhong)!.Value;
        // Aims the camera 150 units short of the city, which puts the city in the upper part of
        // the screen. The range check below confirms this before the card is opened.
        View.FocusToPosition(place - Vector3.UnitZ * 150);
        PlayedGame.Step(30);
        Assert.InRange(Camera.Main!.ToInterface(place).Y, 200, 540);
        // Opened directly, as TapCity would move the camera to the city first. The card variable
        // from above still refers to the page.
        MenuManager.Instance.showPage(Popup, new MenuHelper.DataWrapper<int, bool>(Hanzhong, false));
        game.Await(Popup);
        Keep("world-city-at-top");
        AssertCoversNothing();

        void AssertCoversNothing()
        {
            var screen = MenuManager.Instance.Node;
            var covered = Bounds.Below(card.InfoRoot, screen);
            var main = PlayedGame.Find<MenuPanel>(PAGE_MAIN).Node;
            Node[] others =
            [
                Assert.Single(MiniMap.Node.AllBelow<CurrencyUpdate>()).Node,
                Assert.Single(main.AllBelow<TopTicker>()).TopTip.Node,
                .. MiniMap.Node.AllBelow<MainButton>().Concat(main.AllBelow<MainButton>()).Select(static button => button.Node),
            ];
            // An inactive element is measured with its inactive children, so the space it would
            // take when shown must be free as well.
            Assert.All(others, other => Assert.False(Bounds.Below(other, screen, includeInactive: !other.Active).Overlaps(covered), other.Name));
        }
    }

    [Fact]
    public void Who_enters_while_a_team_marches_home_is_not_told_of_it_as_news()
    {
        Arrange(static ruler => ruler.Get<Marches>().Send(0, RunTargetType.RunToBorder, Hanzhong));
        // The team needs some way behind it, or it would be home before the player enters.
        Pass(TimeSpan.FromSeconds(20));
        Arrange(static ruler => ruler.Get<Marches>().SendHome(0));
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        PlayedGame.Step(60);
        // Makes sure of the situation itself: if the team had already arrived, the missing message
        // would prove nothing.
        Assert.True(WorldWarTeamManager.Instance!.TeamList[0].IsMoving);
        var leader = Util._T(Player.GetTeamInfoById(0)!.Leader!.BaseHeroData.Name1);
        Assert.DoesNotContain(Player.GetChannelMessages(ChatType.SystemChat), line => line.Message.Contains(leader));
    }

    /// <summary>
    /// Stops a moving traveller and returns it. Chooses the one that is farthest away from all cities, so that no city can hide it.
    /// </summary>
    /// <typeparam name="TData">Type of the traveller's data, which determines the kind of traveller.</typeparam>
    private static WorldAgent StopInTheOpen<TData>()
    {
        // PlaceOfCity can give null, and OfType drops such cities.
        var cities = WorldCityCityTable.Instance.filter(static _ => true).Select(static city => WorldPathManager.PlaceOfCity(city.ID)).OfType<Vector3>().ToList();
        // Each traveller counts with the distance to its nearest city, and the largest wins: of
        // two with 10 and 40, the second is taken. If nobody of this kind is moving, the result is
        // null and the next statement fails.
        var traveller = WorldStrangers.Instance!.Node.AllBelow<WorldAgent>().Where(static agent => agent is { IsMoving: true, UserData: TData })
            .MaxBy(agent => cities.Min(city => Vector3.Distance(city, agent.Node.Position)))!;
        traveller.IsPause = true;
        return traveller;
    }

    /// <summary>
    /// Drags 400 to the left and reports whether the camera went over to drag mode and moved more
    /// than 20 along X. The margin keeps a slight drift from counting as a drag.
    /// </summary>
    private static bool IsMapDragged()
    {
        var before = View.Node.Position;
        PlayedGame.Drag(new Vector2(200, -250), new Vector2(-200, -250));
        PlayedGame.Step(10);
        return View.WorldCameraMode == CameraMode.DRAG_MODE && View.Node.Position.X > before.X + 20;
    }
}
