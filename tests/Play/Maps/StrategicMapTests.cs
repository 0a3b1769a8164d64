/*
 * Plays the strategic map through posted taps, drags, wheel turns and typed text, then compares
 * what the map shows with WorldData. Most steps go through Open, which taps the mini map and waits
 * for the page, and through helpers inherited from WorldJourney. Signs are found by city number,
 * and their positions count from the middle of the screen, so a length near zero means that the
 * map is centered on that city. One test needs no page: it builds the map of a campaign from a
 * layout text and listens for the stages it opens.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.World;
using Hufu.Pages.Main;
using Hufu.Pages.Maps;
using Hufu.Pages.World;
using Hufu.Play.Tests.World;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Maps;

public sealed class StrategicMapTests : WorldJourney
{
    private const string Map = PAGE_WORLD_MAP;
    private const int Luoyang = 1;
    private const int Chengdu = 5;
    private const int Xiangyang = 8;
    private const int Nanhai = 24;

    private static WorldCameraController WorldCamera => WorldCameraController.Instance!;

    [Fact]
    public void The_small_map_opens_the_realm_which_is_zoomed_dragged_and_left_again()
    {
        // Kept from before the map opens, because the end of the test compares it with the level
        // after the map has closed.
        var level = WorldCamera.CameraLevel;
        // The war has to exist before the map opens, and it must be the only one, because
        // Assert.Single below fails on a second.
        game.World.DeclareWar(by: 3);
        var page = Open();
        var view = page.BackgroundTransform;
        Keep("map-realm");
        Assert.Null(Camera.Main);
        var war = Assert.Single(WorldData.Instance.WorldWars.Values);
        // City1 attacks and City2 is attacked: the war's line starts at the attacker's sign, while
        // only the attacked city's own mark is active.
        Assert.Equal(page.Signs.Find(war.City1)!.Node.LocalPosition, Assert.Single(page.Signs.Wars.Marks).PathLine.Node.LocalPosition);
        Assert.Equal([war.City2], WorldData.Instance.Cities.Keys.Where(city => page.Signs.Find(city)!.Mark.Active));

        // At the starting zoom a drag must leave the view where it is.
        PlayedGame.Drag(new Vector2(-300, 0), new Vector2(-100, 100));
        Assert.Equal(Vector3.Zero, view.Node.LocalPosition);
        var sign = page.Signs.Find(Luoyang)!;
        var place = sign.Node.Position;
        // Five steps enlarge the map 2.5 times, but the name only doubles from 16 to 32, so names
        // grow more slowly than the land.
        Wheel(5, place.AsVector2());
        Assert.Equal((2.5f, 32f), (MathF.Round(view.Zoom, 2), sign.Name.FontSize));
        Assert.True(Vector3.Distance(place, sign.Node.Position) < 1, "What the mouse points at stays under it.");
        Keep("map-near");
        PlayedGame.Drag(new Vector2(-300, 0), new Vector2(-500, 0));
        // The drag goes 200 to the left. The sign may lag behind it, but must follow at least half
        // the way.
        Assert.InRange(sign.Node.Position.X - place.X, -210, -100);
        // Far more steps than needed, so this checks that zooming out stops at 1 and that the view
        // returns to the middle even though the mouse points elsewhere.
        Wheel(-30, new Vector2(700, 300));
        Assert.Equal((1f, 16f, Vector3.Zero), (view.Zoom, sign.Name.FontSize, view.Node.LocalPosition));

        // Covers both sides of the war and a city at peace, for which the text is empty and the
        // whole war line must be inactive.
        foreach (var (city, words) in new[]
        {
            (war.City2, Util.Fill("LOC_WORLD_CITY_ATTACKED", Util.CityName(war.City1))),
            (war.City1, Util.Fill("LOC_WORLD_CITY_ATTACKS", Util.CityName(war.City2))),
            (Luoyang, ""),
        })
        {
            Tap(page.Signs.Find(city)!);
            var detail = game.Await<CityDetailUI>(PAGE_CITY_DETAIL);
            Keep($"map-city-{city}");
            Assert.Equal((words, words.Length > 0), (detail.War.Words.Text, detail.War.Node.Active));
            Back(PAGE_CITY_DETAIL);
        }

        Tap(page.SelectTabs[1]);
        Tap(page.ForceList.ToggleButton);
        Keep("map-forces");
        // The third tab is locked, so tapping it may only bring up the message. The view of the
        // forces chosen with the second tab has to stay.
        Tap(page.SelectTabs[2]);
        game.See(Util._T("LOC_UI_COMMON_LOCKED"));
        Assert.Equal((true, false), (page.Signs.CityForceRoot.Active, page.Signs.CityNameRoot.Active));

        PlayedGame.Escape();
        game.AwaitGone(Map);
        Assert.Equal((level, WorldCamera.WorldCamera), (WorldCamera.CameraLevel, Camera.Main));
    }

    [Fact]
    public void Zooming_out_of_the_world_opens_the_map_there_and_a_city_on_it_can_be_ridden_to()
    {
        // Turns the wheel by one step and one frame per try, because the number of steps depends
        // on the camera's level at the start.
        game.Until(() =>
        {
            Wheel(-1, new Vector2(0, -300));
            return IsUp(Map);
        });
        var page = game.Await<WorldMapUI>(Map);
        Assert.Equal(MapView.SCALE_MAX, page.BackgroundTransform.Zoom);
        Assert.InRange(page.Signs.Find(Chengdu)!.Node.Position.Length(), 0, 40);
        // Nobody travels yet, so the march panel is hidden. It is expected below, once the ride
        // has begun.
        Assert.False(page.MoveInfo.IsShowed);

        Tap(page.Signs.Find(20)!);
        Tap(game.Await<CityDetailUI>(PAGE_CITY_DETAIL).GoButton);
        game.AwaitGone(Map);
        game.Until(() => Avatar.IsMoving);
        Assert.False(WorldCamera.IsAtTop);

        page = Open();
        game.Until(() => page.MoveInfo.IsShowed);
        Keep("map-march");
        Tap(page.CloseButton);
        game.AwaitGone(Map);
        Assert.Equal(CameraMode.FOLLOW_PLAYER, WorldCamera.WorldCameraMode);

        // A label on the small map names the city that is nearest to the player. While the player travels, the label must change and must never be
        // empty. The icon that marks the player's position must not cover the names of the cities on the map.
        var small = PlayedGame.Find<MiniMapUIMap>(PAGE_MINI_MAP);
        // A square of 26 raised by 13, so it reaches from the marked point up to 26 above it and
        // 13 to either side.
        var figure = Rect.Around(small.MapTexture.Node.Parent!.Position.AsVector2() + new Vector2(0, 13), new Vector2(26));
        var places = new HashSet<string>();
        // Watches for at most 30 times 20 frames, and stops early if the player arrives.
        for (var moment = 0; moment < 30 && Avatar.IsMoving; moment++)
        {
            PlayedGame.Step(20);
            places.Add(small.CurrentCityName.Text);
            // Only names that can be seen count: an inactive or fully transparent one may lie
            // under the figure.
            Assert.DoesNotContain(
                small.CityNameRoot.AllBelow<MiniMapCity>().Select(static city => city.CityName).Where(static name => name is { Node.ActiveInTree: true, Alpha: > 0 }),
                name => Rect.Around(name.Node.Position.AsVector2(), new Vector2(name.PrintedWidth, name.FontSize)).Overlaps(figure));
        }

        // The set keeps each different name once, so two entries prove a change, and an empty
        // label at any sample would remain in it as "".
        Assert.True(places.Count > 1, "He has come nowhere.");
        Assert.DoesNotContain("", places);
    }

    [Fact]
    public void No_city_s_name_on_the_strategic_map_is_half_hidden_by_a_button()
    {
        var page = Open();
        Wheel(2, Vector2.Zero);
        Tap(page.CityList.ToggleButton);
        PlayedGame.Step(20);
        Keep("map-list-and-names");
        CitySign[] signs = [.. page.Signs.CityNameRoot.AllBelow<CitySign>().Where(static sign => sign.Node.ActiveInTree)];
        // All areas are measured relative to the page's node, which makes them comparable with
        // those of the signs.
        Rect[] covers =
        [
            .. page.Controls.AllBelow<Button>().Where(static button => button.Node.ActiveInTree).Select(button => Bounds.Of(button.Node.Get<Widget>()!, page.Node)),
            Bounds.Of(page.CityList.Sheet.Get<Widget>()!, page.Node),
        ];
        var covered = signs.Where(sign => covers.Any(AreaOf(sign).Overlaps)).ToList();
        // Assert.All passes on an empty list, so without this line the test could succeed without
        // checking any name.
        Assert.NotEmpty(covered);
        Assert.All(covered, static sign => Assert.Equal(0, sign.Name.Alpha));
        // Shows that names in free places stay visible, as hiding all of them would also satisfy
        // the check above.
        Assert.Equal(1, page.Signs.Find(Luoyang)!.Name.Alpha);

        // Takes the size from the printed text and only the center from the label, so empty room
        // inside the label doesn't count as covered.
        Rect AreaOf(CitySign sign) => Rect.Around(Bounds.Of(sign.Name, page.Node).Center, new Vector2(sign.Name.PrintedWidth, sign.Name.FontSize));
    }

    [Fact]
    public void The_list_of_cities_is_sorted_searched_and_unfolded()
    {
        var page = Open();
        var list = page.CityList;
        Tap(list.ToggleButton);
        Keep("map-cities");
        Assert.Equal(WorldData.Instance.Cities.Count, Listed().Count);
        Tap(list.SelectTabs[2]);
        // OrderByDescending is stable: cities of equal level keep the order of the list, so only a
        // wrong order of levels fails here.
        Assert.Equal(Listed().OrderByDescending(static city => WorldData.Instance.Cities[city].Level), Listed());
        Tap(list.SelectTabs[0]);

        Assert.Equal([Nanhai], Search(Util.CityName(Nanhai)));
        Tap(list.Items.First().Row);
        Assert.InRange(page.Signs.Find(Nanhai)!.Node.Position.Length(), 0, 0.1f);
        // A hero's name finds cities too: this one must list exactly the cities of force 6. Both
        // sides are sorted because their order doesn't matter here.
        Assert.Equal(WorldData.Instance.GetCityIDByForceID(6).Order(), Search(Util.sGetHeroNameByClass(17)).Order());
        Assert.Empty(Search("?"));

        Tap(list.SelectTabs[1]);
        // The last search left the list empty, so this also checks that the tab of the player's
        // own cities fills it again.
        Assert.Equal(WorldData.Instance.GetCityIDByForceID(Player.ForceId), Listed());
        var home = list.Items.First();
        var next = list.Items.ElementAt(1);
        // Measured before the first city unfolds. Y falls toward the bottom, so the next row must
        // end up with a smaller value.
        var before = next.Node.Position.Y;
        Tap(home.Row);
        game.Until(() => home.HaveHeroPanel.Active);
        Keep("map-heroes");
        Assert.Equal(WorldData.Instance.Cities[Chengdu].Heroes.Count, home.Grid.Node.Children.Count(static row => row.Active));
        Assert.True(next.Node.Position.Y < before - 30, "The next city makes room.");

        List<int> Listed() => [.. list.Items.Select(static item => item.Row.CityId)];

        // Selects the old text first, so that the typed text replaces it instead of being
        // appended, and lets the game settle before reading the rows.
        List<int> Search(string text)
        {
            Tap(list.SearchInput);
            list.SearchInput.SelectAll();
            InputQueue.Post(new TextEvent(text));
            game.Settle();
            return Listed();
        }
    }

    [Fact]
    public void A_city_that_falls_changes_its_land_and_the_count_while_the_player_watches()
    {
        var page = Open();
        Tap(page.ForceList.ToggleButton);
        var cities = WorldData.Instance.GetCityIDByForceID(Player.ForceId).Count;
        var small = PlayedGame.Find<MiniMapUIMap>(PAGE_MINI_MAP);
        // On the mini map this city's land has no color before it falls, while on the large map it
        // has one that differs from the player's.
        Assert.Equal(0u, Wash(small.MapForce, Xiangyang));
        Assert.NotEqual(Wash(page.Signs.ForceMap, Chengdu), Wash(page.Signs.ForceMap, Xiangyang));

        // The highest possible damage makes a single strike enough to take the city.
        Arrange(static ruler => CityWalls.Strike(ruler, Xiangyang, uint.MaxValue));
        game.Until(() => page.Signs.Find(Xiangyang)!.Icon.Color == ForceLook.Tint(Player.ForceId));
        // Chengdu already belongs to the player, so equal colors mean that the land has changed
        // hands, whatever the color is.
        Assert.Equal(Wash(page.Signs.ForceMap, Chengdu), Wash(page.Signs.ForceMap, Xiangyang));
        Assert.Equal(Wash(small.MapForce, Chengdu), Wash(small.MapForce, Xiangyang));
        Assert.Contains(Rows<CityListForce>(page.ForceList.CityWrapContent), row => row.CityNum.Text == $"{Verdict.Good}{cities + 1}");

        // Handing the city to force 4 must clear its land on the mini map again.
        Arrange(static ruler => ruler.Realm.Land.City(Xiangyang)!.Force = 4);
        game.Until(() => Wash(small.MapForce, Xiangyang) == 0);
    }

    [Fact]
    public void On_the_map_of_a_campaign_only_the_running_stage_opens()
    {
        var sheet = LayoutBuilder.Build(LayoutParser.Parse("test", "page Campaign depth=5000\n  campaign-map Map"), new Node("Test"));
        var map = sheet.GetInChildren<WorldMapComponent>()!;
        var opened = new List<int>();
        var on = new Following();
        on.Hear<Const.ActivitySiegeOpen>(Const.UIEvents.EVENT_ACTIVITY_OPEN_STAGE, stage => opened.Add(stage.Id));
        // CurrentStage is an index into this list: 1 selects city 6, on which the map centers.
        // Stage 0 is over and gray, and stage 2 is still to come.
        map.TotalStageCity = [7, 6, 2];
        map.CurrentStage = 1;
        map.ShowPanel();
        map.RefreshCity();
        Keep("map-campaign");
        Assert.InRange(map.Find(6)!.Node.Position.Length(), 0, 0.1f);
        Assert.Equal([true, false, false], map.TargetStageIcon.Select(static marker => marker.Gray));
        foreach (var marker in map.TargetStageIcon)
            Tap(marker);
        Tap(map.Find(6)!);
        // Of the three markers only the running one reports its stage. The tap on its city reports
        // it once more, which makes two entries.
        Assert.Equal([1, 1], opened);
        on.End();
        sheet.DestroyNow();
    }

    private static void Wheel(float steps, Vector2 at)
    {
        // The event only waits in the queue until a frame runs, hence the step.
        InputQueue.Post(new WheelEvent(steps, at));
        PlayedGame.Step();
    }

    /// <summary>Returns the color that a map shows at a city's position, or 0 if the city's land isn't colored.</summary>
    private static uint Wash(WorldMapForce map, int city)
    {
        var picture = map.Texture.Texture!;
        var place = WorldPathManager.PlaceOfCity(city)!.Value / WorldLayout.Current.Size;
        // Z grows upward but rows count from the top, hence 1 - Z. In a picture of 200 by 100, a
        // place at (0.25, 0.75) is column 50 of row 25, so pixel 5050, which starts at byte 20200.
        return BitConverter.ToUInt32(picture.Pixels!, ((int)((1 - place.Z) * picture.Height) * picture.Width + (int)(place.X * picture.Width)) * 4);
    }

    private WorldMapUI Open()
    {
        Tap(PlayedGame.Find<MiniMapUI>(PAGE_MINI_MAP).MapButton);
        return game.Await<WorldMapUI>(Map);
    }
}
