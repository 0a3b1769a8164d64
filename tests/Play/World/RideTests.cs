/*
 * Drives rides, a siege and a move of the camp by taps on the world map, and compares the city
 * card's buttons, the client's player data and the ruler's record. Most target cities are picked
 * from the city table at run time through Neighbour and City, so they depend on the sample ruler's
 * borders. The usual path runs from TapCity, which returns the card, through one of its buttons to
 * a page that is awaited, and the assertions follow that wait. The card object stays in use across
 * a ride, so its buttons can be read again after arrival.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.World;
using Hufu.Pages.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.World;

/// <summary>Tests riding between cities, and the card that opens when the player taps a city.</summary>
public sealed class RideTests : WorldJourney
{
    /// <summary>
    /// The comparison reads from the left: (city.Force == Player.ForceId) == isOwn, so false
    /// selects cities of any other force. The camp city is left out, and of the cities on the own
    /// border the one nearest to the camp wins. Without a match MinBy gives null, and the caller
    /// fails at BaseCityData.
    /// </summary>
    private static LocalCityData Neighbour(bool isOwn) => WorldCityCityTable.Instance.filter(static _ => true).Select(static row => City(row.ID))
        .Where(city => city.Force == Player.ForceId == isOwn && city.BaseCityData!.ID != Player.CampCityId && WorldData.Instance.BordersOnOwn(city))
        .MinBy(static city => Util.GetCityCityDistance(Player.CampCityId, city.BaseCityData!.ID))!;

    private static LocalCityData City(int id) => WorldData.Instance.GetCity(id, ignoreTime: true)!;

    [Fact]
    public void He_rides_to_a_city_and_rests_on_the_way()
    {
        Keep("world-rest");
        var goal = Neighbour(isOwn: false).BaseCityData!.ID;
        var popup = TapCity(goal);
        Keep("world-popup");
        Assert.Equal((false, true, false), (popup.EnterButton.Node.Active, popup.AttackButton.Node.Active, popup.DefenceButton.Node.Active));
        Tap(popup.GoToButton);
        var ride = game.Await<MoveInfoUI>(Ride);
        Keep("world-ride");
        Assert.Equal(Util.CityName(goal), ride.March.Target.Text);

        Tap(ride.March.PauseButton);
        // Taken after the pause tap and compared exactly below, so the slightest movement while he
        // rests fails the test.
        var resting = Avatar.Position;
        Keep("world-ride-rest");
        Assert.Equal((resting, true), (Avatar.Position, ride.CampCityButton.Node.Active));
        Tap(ride.March.ResumeButton);
        // Nothing taps the city here. Arrival itself brings the card back, so this wait is also
        // the wait for the end of the ride.
        game.Await(Popup);
        Assert.Equal((goal, goal, false), (Player.CurrentCityId, Look(ruler => ruler.Record.CityId), IsUp(Ride)));
        Assert.False(ride.March.Node.ActiveInTree);
        Assert.Equal((true, false), (popup.EnterButton.Node.Active, popup.GoToButton.Node.Active));
    }

    [Fact]
    public void Who_chooses_another_city_on_the_way_to_a_goal_is_let_into_that_one()
    {
        // One city is his own and the other foreign, so the two can't be the same and the change
        // of target is real.
        var left = Neighbour(isOwn: true).BaseCityData!.ID;
        var goal = Neighbour(isOwn: false).BaseCityData!.ID;
        GoalRoutes.Go(GoalType.VISIT_HERO, left);
        Assert.Equal(Util.CityName(left), game.Await<MoveInfoUI>(Ride).March.Target.Text);
        Tap(TapCity(goal).GoToButton);
        // The card is opened again during the ride. He is not in the city yet, so it must still
        // offer the ride and not the entrance.
        var popup = TapCity(goal);
        Assert.Equal((false, true), (popup.EnterButton.Node.Active, popup.GoToButton.Node.Active));
        game.Until(() => Player.CurrentCityId == goal);
        // The wait above ends as soon as the data names the city. The ride page and the card's
        // buttons need time to follow.
        game.Settle();
        Assert.Equal((goal, false), (Player.CurrentCityId, IsUp(Ride)));
        Assert.Equal((true, false), (popup.EnterButton.Node.Active, popup.GoToButton.Node.Active));
    }

    [Fact]
    public void A_ride_is_turned_home_and_goes_on_after_the_link_was_lost()
    {
        Tap(TapCity(Neighbour(isOwn: false).BaseCityData!.ID).GoToButton);
        var ride = game.Await<MoveInfoUI>(Ride);
        // Gives him some distance from the camp, so that there is a way back on which the link can
        // be lost.
        PlayedGame.Step(60);
        Tap(ride.March.PauseButton);
        Tap(ride.CampCityButton);
        // The ride must already lead home before the link breaks. Otherwise the test wouldn't show
        // that this ride survives.
        game.Until(() => ride.March.Target.Text == Util.CityName(Player.CampCityId));
        game.LoseLinkInWorld();
        // No further tap follows the lost link, so he reaches the camp only if the ride goes on by
        // itself.
        game.Until(static () => Player.CurrentCityId == Player.CampCityId);
    }

    [Fact]
    public void Only_a_neighbour_is_attacked_and_its_walls_burn_as_they_fall()
    {
        var far = WorldCityCityTable.Instance.find(static row => City(row.ID).Force != Player.ForceId && !WorldData.Instance.BordersOnOwn(City(row.ID)))!;
        Refused(TapCity(far.ID).AttackButton.Node, "LOC_UI_CITYOPERATIONUI_ONLE_CAN_ATTACK_NEARBY_CITY");
        Back(Popup);

        var goal = WorldCityCityTable.Instance.find(static row =>
            City(row.ID) is { Level: >= 4 } city && city.Force != Player.ForceId && WorldData.Instance.BordersOnOwn(city) && (int)row.CityType != 1)!.ID;
        Tap(TapCity(goal).AttackButton);
        game.See(Util._T("LOC_UI_CITYOPERATIONUI_SIEGE_CITY_ASK"));
        game.Tap("YesButton");
        Send(0);
        // Exactly one team, number 0, must be on its way to this city.
        Assert.Equal([0], Look(ruler => ruler.Get<Marches>().BoundFor(RunTargetType.RunToBorder, (ulong)goal)));

        var city = WorldManager.Instance!.GetCity(goal)!;
        var fires = new List<string?>();
        Assert.False(city.IsAttacked);
        for (var blow = 0; blow < 3; blow++)
        {
            // The fire is read before each blow, thus after 0, 1 and 2 blows. With 0.32 of
            // CityWalls.Most a blow, the samples belong to 0, 0.32 and 0.64, and the three blows
            // add up to 0.96, just under the whole.
            fires.Add(city.Fire);
            Keep($"world-fire{blow}");
            Arrange(ruler => CityWalls.Strike(ruler, (uint)goal, (uint)(CityWalls.Most(ruler.Realm, ruler.Realm.Land.City((uint)goal)!) * 0.32)));
        }

        Assert.Distinct(fires);
        // Until now the team was only marching, which is why IsAttacked was false above. It may
        // turn true only with the arrival.
        LetArrive(0);
        PlayedGame.Step(60);
        Keep("world-siege");
        Assert.True(city.IsAttacked);
    }

    [Fact]
    public void A_tap_on_a_label_of_the_map_opens_the_page_of_what_it_names()
    {
        var hero = Player.HeroChallengeData.HeroChallengeEvents.Values.First();
        var figure = WorldMonsterManager.Instance!.GetWorldMonster(WorldMonster.MonsterType.HERO_CHALLENGE, hero.Id)!;
        var band = Player.ResourceMonsterData[0];
        var point = WorldResourceManager.Instance!.GetPlayerResource(Player.Resources.Keys.First())!;
        (Node Thing, string Text, float Above, string Page)[] labels =
        [
            (WorldManager.Instance!.GetCity(Player.CampCityId)!.Node, Util.CityName(Player.CampCityId), 0, Popup),
            (figure.Node, Util._T(HeroHeroClassTable.Instance.findById(hero.HeroClass)!.Name1), 48, PAGE_WORLD_HERO_CHALLENGE),
            (Figure(WorldMonster.MonsterType.RESOURCE_MONSTER, band.ResourceSoldier.Enemyid)!.Node, band.Title, 0, PAGE_RESOURCE_MONSTERINFO),
            (point.Node, Util.GetResourceNameByType((int)Player.Resources[point.ResourceId].Info.Type), 0, PAGE_PLAYER_RESOURCE),
        ];
        // Above shifts the tap upwards from the label's position: 48 for the hero's figure, 0 for
        // the others.
        foreach (var (thing, text, above, page) in labels)
        {
            Util.MoveToTargetPosition(thing.Position);
            PlayedGame.Step(20);
            // Several labels can carry the same text, such as two points of one resource, so the
            // nearest to the object is taken. If no label has the text, MinBy throws, because
            // Vector3 is a value type.
            var at = WorldNamePanel.Instance!.Node.AllBelow<Label>().Where(label => label.Text == text)
                .Select(static label => label.Node.Position).MinBy(place => Vector3.Distance(place, thing.Position));
            var seen = Camera.Main!.ToInterface(at);
            PlayedGame.Tap(seen.X, seen.Y + above);
            ChooseFigure(thing);
            game.Await(page);
            Back(page);
        }
    }

    [Fact]
    public void Others_travel_the_roads_and_a_near_look_shows_who_stays_in_a_city()
    {
        // Searches from the scene's roots, so agents are found wherever they hang. Their UserData
        // then tells riders from teams.
        var travellers = WorldManager.Instance!.Node.Scene.Roots.SelectMany(static root => root.AllBelow<WorldAgent>()).Where(static agent => agent.IsMoving).ToList();
        Assert.NotEmpty(WorldManager.Instance.Carts.OnTheRoad);
        Assert.Contains(travellers, static agent => agent.UserData is FriendInfo);
        Assert.Contains(travellers, static agent => agent.UserData is OnlineWorldTeamData);

        var camera = WorldCameraController.Instance!;
        camera.moveToBottom(triggerBySelf: true);
        PlayedGame.Step(90);
        Keep("world-near");
        var guest = City(Player.CampCityId).Heroes[0];
        Assert.True(PlayedGame.Sees(Util._T(HeroHeroClassTable.Instance.findById(guest)!.Name1)));
    }

    [Fact]
    public void The_camp_moves_to_a_city_of_his_country_once_a_day()
    {
        // Kept because CampCityId changes with the move, and the way back needs the old city.
        var home = Player.CampCityId;
        var goal = Neighbour(isOwn: true).BaseCityData!.ID;
        var popup = TapCity(goal);
        Keep("world-popup-own");
        Assert.Equal((false, true, true), (popup.AttackButton.Node.Active, popup.DefenceButton.Node.Active, popup.XunchaButton.Node.Active));
        Tap(popup.CityInfoButton);
        var detail = game.Await<CityDetailUI>(PAGE_CITY_DETAIL);
        Keep("world-city");
        Tap(detail.MoveButton);
        game.Tap("YesButton");
        game.Await(PAGE_CHANGE_CAMP_CITY_SUCCESS);
        Back(PAGE_CHANGE_CAMP_CITY_SUCCESS);
        Assert.Equal(goal, Player.CampCityId);

        Tap(TapCity(home).CityInfoButton);
        // No confirmation is tapped this time: the refusal must follow the button directly and
        // leave the camp where it is.
        Tap(game.Await<CityDetailUI>(PAGE_CITY_DETAIL).MoveButton);
        game.See(Const.GetErrorCodeLoc((int)Protocol.ErrorCode.ChangeCampCity));
        Assert.Equal(goal, Player.CampCityId);
    }
}
