/*
 * Opens a city's records from its card or from the strategic map and compares the labels with the
 * city's data on the server or in the client. The first test guards the card itself, which must
 * not swallow taps meant for the main screen. The test of the morning income reads the page twice,
 * with a day and a declaration of war in between, and so compares what was promised with what
 * arrived. The last test follows the way from the map through the records to the camera's new
 * place in the world.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Teams;
using Hufu.Game.World;
using Hufu.Pages.City;
using Hufu.Pages.Main;
using Hufu.Pages.Maps;
using Hufu.Pages.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.City;

/// <summary>Tests the page with a city's records, opened from the city's card or from the world map.</summary>
public sealed class RecordsTests : CityJourney
{
    private const string Records = PAGE_CITY_INFO;

    /// <summary>The city's card doesn't cover the buttons of the main screen, so they must work while it is open.</summary>
    [Fact]
    public void While_a_city_s_card_is_open_one_tap_still_presses_the_buttons_beside_it()
    {
        TapCity(Capital);
        var camp = PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn;
        InputQueue.Post(new HoverEvent(camp.Node.Position.AsVector2()));
        PlayedGame.Step();
        // The pointer may rest on a part inside the button, so the button is looked for among the
        // parents of what is hovered.
        Assert.Same(camp, UiInput.Hovered?.GetInParents<Button>());
        Tap(camp);
        game.Await(PAGE_CAMP);
        Assert.False(IsUp(Popup));
    }

    [Fact]
    public void The_tabs_show_the_city_its_wares_and_its_heroes()
    {
        Arrange(static ruler =>
        {
            var city = ruler.Realm.Land.City(Capital)!;
            city.Business = 1300;
            city.Military = 90_000;
            city.SoldiersWounded[0] = 70;
        });
        // Copied after the changes above, so that it includes the wounded and the new levels.
        var known = Look(static ruler => ruler.Realm.Land.City(Capital)!.Clone());
        PlayedGame.Step(180);
        Tap(TapCity(Capital).RecordsButton);
        var page = game.Await<CityInfoUI>(Records);
        Keep("records-city");
        Assert.False(page.WatchButton.Node.Active);
        // The wounded count as part of the city's soldiers: the first number is the fit men plus
        // 70 plus the reserve, and the second repeats the 70 alone.
        Assert.Equal((Util.GetNumber(known.Soldiers.Sum(static men => men) + 70 + known.Reserver), "70"), (page.Head.SoldierLabel.Text, page.Head.WoundedLabel.Text));
        // Trade of 1300 has just reached a new level, so its bar starts at 0 of 1100. Military
        // points far beyond the last level stop one short of a full bar, at 4999 of 5000.
        Assert.Equal(("0/1100", "4999/5000"), (page.CityInfo.Business.NumberLabel!.Text, page.CityInfo.Military.NumberLabel!.Text));

        Tap(page.Tabs[1]);
        Keep("records-wares");
        foreach (var item in WorldCityCityTable.Instance.findById(Capital)!.Specialties)
            Assert.True(PlayedGame.Sees($"{Util._T(ItemPropTable.Instance.findById(item)!.Name)} x26"));

        Tap(page.Tabs[2]);
        Keep("records-heroes");
        var heads = page.CityInfoHero.Node.AllBelow<TeamInfoIcon>();
        // The names must match in order as well, so the page has to list the heroes as the city's
        // record does.
        Assert.Equal(known.HeroClass.Select(static hero => Util._T(HeroHeroClassTable.Instance.findById((int)hero)!.Name1)), heads.Select(static head => head.NameLabel.Text));
        Back(Records);
    }

    [Fact]
    public void A_city_takes_in_each_morning_what_its_records_promised_and_is_at_war_from_the_declaration()
    {
        var page = Open();
        var (coins, grain, moreCoins, moreGrain) = Read();
        Assert.True(moreCoins > 0 && moreGrain > 0);
        Assert.Equal(Util._T("LOC_UI_CITY_STATE_PEACE"), page.Head.CityStateLabel.Text);
        Back(Records);

        // Trade doubles after the page has made its promise. The next morning still brings the
        // promised amount, and the doubling shows only in the promise after it: with 1000 coins
        // and 100 promised, the page then shows 1100 and 200.
        Arrange(static ruler =>
        {
            ruler.Realm.Land.City(Capital)!.Business *= 2;
            ruler.Realm.Land.City(RiverTown)!.Force = Enemy;
        });
        Pass(TimeSpan.FromDays(1));
        // The declaration brings up a message, which has to be closed before the card can be
        // tapped.
        game.World.Arrange(static realm => realm.Get<LocalServer.Sieges.Wars>().Declare(Capital, RiverTown, "Iron Tigers", 1, 600));
        game.Await(PAGE_MESSAGEBOX);
        Back(PAGE_MESSAGEBOX);
        // The returned page isn't needed: Read and the last check go on using the first page
        // object, which has to be the one that is shown again.
        Open();
        Keep("records-war");
        var later = Read();
        Assert.Equal((coins + moreCoins, 2 * moreCoins), (later.Coins, later.MoreCoins));
        // For grain the promise is just a lower limit; more may have come in.
        Assert.InRange(later.Grain, grain + moreGrain, int.MaxValue);
        Assert.Equal(Util._T("LOC_UI_CITY_STATE_WAR"), page.Head.CityStateLabel.Text);

        // Returns the city's coins and grain, and how much of each the city gets the next morning. Also checks the page's labels, which show the same
        // numbers in a short form.
        (int Coins, int Grain, int MoreCoins, int MoreGrain) Read()
        {
            var city = WorldData.Instance.GetCity(Capital, ignoreTime: true)!;
            var info = page.CityInfo;
            int[] numbers = [city.Money, city.Provisions, city.MoneyDelta, city.ProvisionsDelta];
            Label[] labels = [info.MoneyLabel, info.ProvisionsLabel, info.MoneySpeedLabel, info.ProvisionsSpeedLabel];
            Assert.Equal(numbers.Select(static number => Util.GetNumber(number)), labels.Select(static label => label.Text));
            return (city.Money, city.Provisions, city.MoneyDelta, city.ProvisionsDelta);
        }

        CityInfoUI Open()
        {
            PlayedGame.Step(180);
            // The card may still be open from the visit before. A tap on the city is needed only
            // if it isn't.
            Tap((IsUp(Popup) ? game.Await<CityOperationUI>(Popup) : TapCity(Capital)).RecordsButton);
            return game.Await<CityInfoUI>(Records);
        }
    }

    [Fact]
    public void The_city_s_records_lead_from_the_strategic_map_to_the_city_in_the_world()
    {
        Tap(PlayedGame.Find<MiniMapUI>(PAGE_MINI_MAP).MapButton);
        Tap(game.Await<WorldMapUI>(PAGE_WORLD_MAP).Signs.Find(RiverTown)!);
        var detail = game.Await<CityDetailUI>(PAGE_CITY_DETAIL);
        Keep("records-detail");
        Tap(detail.RecordsButton);
        Tap(game.Await<CityInfoUI>(Records).WatchButton);
        game.AwaitGone(PAGE_WORLD_MAP);
        PlayedGame.Step(60);
        // The city's place in the world is converted to interface coordinates and must lie within
        // 80 units of their origin, which shows that the camera has moved to the city.
        var seen = Camera.Main!.ToInterface(WorldManager.Instance!.GetCity(RiverTown)!.Node.Position);
        Assert.InRange(new Vector2(seen.X, seen.Y).Length(), 0, 80);
        Assert.False(IsUp(Records) || WorldCameraController.Instance!.IsAtTop);
    }
}
