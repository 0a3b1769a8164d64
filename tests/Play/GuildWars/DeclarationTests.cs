/*
 * Plays a guild's war declaration through the game's own pages and compares what they show with
 * the player's data and the local server. A test first shapes the server's state with Arrange or
 * reads it with Look, then taps its way from the guild's page or a city's popup to the city list,
 * the map and the final confirmation. FindFront fills the shared field front with a start and a
 * target, so it must run before a test reads that field. OpenGuild, OpenMap and Declare cover the
 * stretches of this path that several tests share, while Target, Start and IconOf find a city on
 * the open map.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Guild;
using Hufu.Pages.GuildWars;
using Hufu.Pages.Main;
using Hufu.Pages.Wars;
using Hufu.Play.Tests.World;
using Hufu.Protocol;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.GuildWars;

/// <summary>Tests how a guild declares a war, from visiting a foreign city to the notice on the main screen.</summary>
public sealed class DeclarationTests : WorldJourney
{
    private const string Cities = PAGE_GUILD_CITY_LIST;
    private const string Map = PAGE_GUILD_DECLAR_WAR;
    private const string Last = PAGE_DECLARE_WAR;
    private const string Question = PAGE_MESSAGEBOX_CONFIRM;
    private const string Notice = PAGE_MESSAGEBOX;
    private const string Hub = PAGE_GUILD_MY_INFO;
    private const string Award = PAGE_BAG_USE_ITEM;
    /// <summary>
    /// This city serves as a target that is no capital, so a refusal that follows comes from
    /// something else, such as missing summons or the player's post.
    /// </summary>
    private const int Tianshui = 18;
    private const int Chengdu = 5;

    /// <summary>
    /// From is the city where the attack starts and To is the city it aims at. xUnit creates a new
    /// instance for each test, so both are 0 until the test itself calls FindFront.
    /// </summary>
    private (int From, int To) front;

    /// <summary>
    /// Follows the longest route: a vote, two refused starts, an accepted one, the declaration, and
    /// then the traces it leaves in the city list, the city's popup and the main screen.
    /// </summary>
    [Fact]
    public void A_leader_votes_chooses_both_cities_and_declares_war()
    {
        FindFront();
        var popup = TapCity(front.To);
        Tap(popup.DeclareWarButton);
        Tap(game.Await<DeclareWorldWarUI>(PAGE_DECLARE_WORLD_WAR).CitiesButton);
        var list = game.Await<GuildCityListUI>(Cities);
        Keep("guildwar-cities");
        Tap(list.DeclareWarBtn);

        var map = game.Await<GuildDeclareWar>(Map);
        Keep("guildwar-map");
        var target = Target(map, front.To);
        Tap(target);
        Keep("guildwar-target");
        Tap(map.StartBtn);
        Keep("guildwar-vote");
        // Read before the vote, because the vote spends one. The same number later checks the
        // server's store after the declaration.
        var summons = Player.LGData.LegionGuildInfo.SummonsNum;
        Tap(map.VotePanel.VoteBtn);
        Assert.Equal((summons - 1, "1"), (Player.LGData.LegionGuildInfo.SummonsNum, target.TicketNum.Text));
        // Closes the vote panel, and the game must settle before the map beneath it can be tapped
        // again.
        PlayedGame.Escape();
        game.Settle();
        Tap(target);
        Tap(map.NextBtn);
        Keep("guildwar-starts");
        // The map marks possible starts by opacity: the icon of a city that can attack the target
        // is less transparent than that of Chengdu, which can't.
        Assert.True(IconOf(map, front.From).Alpha > IconOf(map, Chengdu).Alpha);
        // The grid can hold inactive rows, so these are filtered out. ToList keeps the row
        // objects, which lets a later check look at the same first row after further taps.
        var starts = map.StartGrid.Node.Children.Select(static row => row.Get<GuildDeclareTargetItem>()).Where(static row => row is { Node.Active: true }).ToList();
        // A masked row stands for a city that can't be the start. Tapping it must not bring up the
        // button that leads on.
        Tap(starts.First(static row => row!.Mask.Active)!);
        Assert.False(map.NextBtn.Node.Active);
        Keep("guildwar-refused");

        // An attack can't start in Chengdu, because this city doesn't border on the target.
        Tap(Start(map, Chengdu));
        Assert.Equal((Util._T("LOC_DECLARE_TOO_FAR"), false, true), (map.CityState.Text, map.NextBtn.Node.Active, Start(map, Chengdu).Mask.Active));
        // The refusal of Chengdu masks Chengdu's row but leaves the first row open, so the player
        // can still choose another start.
        Assert.False(starts[0]!.Mask.Active);
        Tap(Start(map, front.From));
        Keep("guildwar-route");
        Tap(map.NextBtn);
        Declare();
        // Declare waits for the last page to go, but not for the map. The map must have closed as
        // well, which leaves the city list on top.
        Assert.False(IsUp(Map));
        // Compares just the last character of the label, so the wording before the number doesn't
        // matter. Single also fails if the start city is listed twice or not at all.
        Assert.Equal("1", Rows<GuildWorldWarPrepare>(list.WorldWarPrepareWrapContent).Single(row => row.CityId == front.From).NumberLabel.Text[^1..]);
        // Asks the server instead of the page. The store is one lower than before the vote, so the
        // declaration itself has cost no summons.
        Assert.Equal(summons - 1, (int)Look(static ruler => Membership.GuildOf(ruler).Stores.Summons));

        // Another notice turns up once the city list is left. It has to be closed first, or it
        // would cover the city that is tapped next.
        Back(Cities);
        game.Await(Notice);
        game.Tap("Ok");
        game.AwaitGone(Notice);
        popup = TapCity(front.To);
        Assert.Contains(Util.CityName(front.From), popup.War.Words.Text, StringComparison.Ordinal);
        Keep("guildwar-city");
        Back(Popup);

        // The tip on the main screen is up while the new war hasn't been looked at. Opening the
        // war from the list that the tip leads to takes it down again.
        var tip = PlayedGame.Find<GuildWorldwarTip>(PAGE_MAIN);
        Assert.True(tip.Panel.Active);
        Keep("guildwar-tip");
        Tap(tip.Panel);
        var wars = game.Await<WorldWarListUI>(PAGE_WORLD_WAR_LIST);
        Keep("guildwar-list");
        Tap(Rows<WorldWarReportItem>(wars.WarWrapContent)[0].OpenButton);
        game.Await(PAGE_WORLD_WAR);
        Back(PAGE_WORLD_WAR);
        Assert.False(tip.Panel.Active);
        // Starts the game anew and enters it again. The tip must stay hidden, so the fact that the
        // war was seen has to outlast the running game. The tip is looked up afresh because the
        // main page has been built again.
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        Assert.False(PlayedGame.Find<GuildWorldwarTip>(PAGE_MAIN).Panel.Active);
    }

    [Fact]
    public void The_map_moves_and_refuses_capitals_empty_hands_and_empty_stores()
    {
        const int Jianye = 9;
        // Prepares one cause for each refusal that follows. The guild's force gets a city next to
        // Jianye, so Jianye is within reach and is refused as a capital, not for its distance.
        Arrange(static ruler =>
        {
            var land = ruler.Realm.Land;
            var guild = Membership.GuildOf(ruler);
            land.City((uint)land.Row(Jianye)!.NeighbourCitys[0])!.Force = guild.Force;
            // Spends the summons one by one until none are left, so that the vote further down
            // fails for lack of them.
            while (guild.Stores.Summons > 0)
                guild.Stores.SpendSummons();
            // City 5 keeps a reserve of just 10 and city 6 provisions of just 10. Each thus lacks
            // one thing, and the page must name the right one: soldiers for city 5, grain for city
            // 6.
            land.City(5)!.Reserver = 10;
            land.City(5)!.Nowstate = 1;
            land.City(6)!.Provisions = 10;
            land.City(6)!.Nowstate = 1;
        });
        var map = OpenMap();
        // A posted event waits in the queue, so the game has to step on before the zoom can be
        // checked.
        InputQueue.Post(new WheelEvent(5, Vector2.Zero));
        PlayedGame.Step(2);
        Assert.True(map.BackgroundTransform.Zoom > 1);
        PlayedGame.Drag(new Vector2(100, 0), new Vector2(0, -60));
        Assert.NotEqual(Vector3.Zero, map.BackgroundTransform.Node.LocalPosition);
        Keep("guildwar-zoomed");

        Tap(Target(map, Jianye));
        // The vote and the way to the next step must both refuse a capital, and for the same
        // reason.
        Refused(map.StartBtn.Node, "LOC_UI_CHAT_TIPS_CAPITAL_NOT_OCCUPY");
        Refused(map.NextBtn.Node, "LOC_UI_CHAT_TIPS_CAPITAL_NOT_OCCUPY");
        Tap(Target(map, Tianshui));
        Tap(map.StartBtn);
        Refused(map.VotePanel.VoteBtn.Node, "LOC_UI_FONT_SERIF_MAIN_VOTE_FAIL_NUM");
        PlayedGame.Escape();
        game.Settle();
        Tap(map.NextBtn);
        foreach (var (city, lack) in new[] { (5, "LOC_UI_GUILDDECLAREWAR_CITY_NOT_ENOUGH_SOLIDER"), (6, "LOC_UI_GUILDDECLAREWAR_CITY_NOT_ENOUGH_GRAIN_GRASS") })
        {
            Tap(Start(map, city));
            Assert.Equal(Util._T(lack), map.CityState.Text);
        }

        Keep("guildwar-short");
    }

    /// <summary>
    /// Lets the player get as far as the last tap on the map before somebody else's war takes the
    /// same two cities.
    /// </summary>
    [Fact]
    public void A_war_that_others_declare_meanwhile_takes_its_cities_from_the_map()
    {
        FindFront();
        var map = OpenMap();
        Tap(Target(map, front.To));
        Tap(map.NextBtn);
        Tap(Start(map, front.From));
        Assert.True(map.NextBtn.Node.Active);
        // Declares the war directly on the server, under another guild's name, while the player's
        // map is still open with this very pair chosen.
        Arrange(ruler => ruler.Realm.Get<Wars>().Declare((uint)front.From, (uint)front.To, "Iron Tigers"));
        // Waits without touching the map, so the mask can appear only if the map follows the
        // server's news by itself.
        game.Until(() => Target(map, front.To).Mask.Active);
        game.Settle();
        game.Await(Notice);
        game.Tap("Ok");
        game.AwaitGone(Notice);
        Keep("guildwar-meanwhile");
        // The choice made earlier no longer counts: the way on is closed and the target is masked,
        // and the button that starts a vote is back.
        Assert.Equal(
            (Util._T("LOC_UI_GUILDDECLAREWAR_CITY_HAS_READY_ATTCKED"), false, true, true),
            (map.CityState.Text, map.NextBtn.Node.Active, map.StartBtn.Node.Active, Target(map, front.To).Mask.Active));
    }

    [Fact]
    public void The_guild_s_pages_lead_to_its_cities_into_a_war_and_to_its_page()
    {
        FindFront();
        // Swapping instead of just setting the post keeps a leader in the guild, whom the second
        // half of the test swaps back with.
        Arrange(static ruler => SwapPosts(ruler, GuildPost.Elite));
        var details = OpenGuild();
        // An award page lies over the guild's page when it is first opened. The later openings in
        // this test don't have to close one.
        Back(Award);
        Tap(details.Cities.Open);
        var list = game.Await<GuildCityListUI>(Cities);
        Refused(list.DeclareWarBtn.Node, "LOC_UI_GUILDCITYLISTUI_ONLY_GUILD_HEADER");
        Assert.False(IsUp(Map));
        Back(Cities);
        Back(Hub);

        Arrange(static ruler => SwapPosts(ruler, GuildPost.Leader));
        // The pages were closed before the post changed, so this opening shows them as the leader
        // sees them.
        details = OpenGuild();
        Assert.True(details.NoWar.Active);
        Tap(details.SetWar);
        Keep("guildwar-how");
        Tap(game.Await<DeclareWorldWarUI>(PAGE_DECLARE_WORLD_WAR).CitiesButton);
        Tap(game.Await<GuildCityListUI>(Cities).DeclareWarBtn);
        var map = game.Await<GuildDeclareWar>(Map);
        Tap(Target(map, front.To));
        Tap(map.NextBtn);
        Tap(Start(map, front.From));
        Tap(map.NextBtn);
        Declare();
        Back(Cities);
        // The guild's page stayed open beneath the others, so its list must have taken up the new
        // war without being reopened. Single makes sure that it is listed once.
        var war = Rows<GuildDetailWarItem>(details.WorldWarWrapContent).Single();
        Assert.Equal((Util.CityName(front.From), Util._T("LOC_UI_GUILDDETAILWARITEM_COLLECTING")), (war.City.Text, war.WarState.Text));
        Keep("guildwar-details");
        Tap(war.Btn);
        game.Await(PAGE_WORLD_WAR);
        game.AwaitGone(Hub);
        Back(PAGE_WORLD_WAR);

        Tap(OpenGuild().Cities.Open);
        // Picks a city other than the one where the player stands, because only then is there a
        // journey to confirm.
        Tap(Rows<GuildWorldWarPrepare>(game.Await<GuildCityListUI>(Cities).WorldWarPrepareWrapContent).First(static row => row.CityId != Player.CurrentCityId).GotoCity);
        game.Await(Question);
        Keep("guildwar-travel");
        game.Tap("YesButton");
        game.AwaitGone(Hub);
        game.Until(static () => Avatar.IsMoving);
        Assert.False(IsUp(Cities));
    }

    [Fact]
    public void Without_a_fixed_start_the_page_offers_the_cities_and_refuses_great_targets_and_members()
    {
        // The target is raised to level 20, which is what makes the page refuse the war even after
        // a start has been chosen.
        const int Luoyang = 1;
        Arrange(static ruler =>
        {
            var city = ruler.Realm.Land.City(Luoyang)!;
            city.Level = 20;
            city.Nowstate++;
        });
        // Opens the page directly, with 0 in place of a start city. The light button stays hidden
        // until the chooser has supplied a start.
        MenuManager.Instance.showPage(Last, new MenuHelper.DataWrapper<int, int, bool>(Luoyang, 0, false));
        var page = game.Await<DeclareWarUI>(Last);
        Assert.Equal((true, false), (page.DeclareDark.Active, page.DeclareLight.Node.Active));
        Tap(page.ChooseStartCityButton);
        var chooser = game.Await<DeclareWarChooseUI>(PAGE_DECLARE_WAR_CHOOSE);
        Keep("guildwar-chooser");
        var rows = Rows<DeclareWorldWarPrepare>(chooser.WorldWarPrepareWrapContent);
        Assert.Contains(rows, static row => row.NotEnough.Active);
        var ready = rows.First(static row => row.ChooseButton.Node.Active);
        var name = ready.CityName.Text;
        Tap(ready.ChooseButton);
        Assert.Equal((name, true), (page.StartCityName.Text, page.DeclareLight.Node.Active));
        Tap(page.DeclareLight);
        // Gives a question time to appear. Without this wait the next check could pass merely
        // because it came too early.
        game.Settle();
        Assert.False(IsUp(Question));

        // Changes the player's own post alone. The page is then opened for Tianshui with start 6,
        // so neither Luoyang's level nor a missing start can hide the refusal that is due to the
        // post.
        Arrange(static ruler => ruler.Get<Membership>().Post = GuildPost.Elite);
        Back(Last);
        MenuManager.Instance.showPage(Last, new MenuHelper.DataWrapper<int, int, bool>(Tianshui, 6, true));
        Tap(game.Await<DeclareWarUI>(Last).DeclareLight);
        game.See(Util._T("LOC_UI_DECLAREWARUI_START_WORLD_WAR_NEED_GUILD_HEADER"));
    }

    /// <summary>
    /// Children without the component yield null, and the pattern drops these together with hidden
    /// icons. First throws if the city has no visible icon, which fails the test at once.
    /// </summary>
    private static Widget IconOf(GuildDeclareWar map, int city) =>
        map.CityNameRoot.Children.Select(static sign => sign.Get<GuildDeclarCityIcon>()).First(icon => icon is { Node.Active: true } && icon.Sign.CityId == city)!.Node.Get<Widget>()!;

    private static AttackableCity Target(GuildDeclareWar map, int city) =>
        map.TarGrid.Node.Children.Select(static row => row.Get<AttackableCity>()).First(row => row is { Node.Active: true } && row.City.BaseCityData!.ID == city)!;

    private static GuildDeclareTargetItem Start(GuildDeclareWar map, int city) =>
        map.StartGrid.Node.Children.Select(static row => row.Get<GuildDeclareTargetItem>()).First(row => row is { Node.Active: true } && row.BaseData.BaseCityData!.ID == city)!;

    /// <summary>Finds two neighbouring cities between which the player's guild can start a war.</summary>
    private void FindFront() => front = Look(static ruler =>
    {
        var realm = ruler.Realm;
        var guild = Membership.GuildOf(ruler);
        // Pairs each city that holds enough preparation with each of its neighbours and takes the
        // first pair that the server's own rule allows. If city 3 had the neighbours 4 and 7, the
        // pairs would be (3, 4) and (3, 7). First throws if no pair is allowed.
        return guild.Stores.Preparation.Where(static city => city.Value >= GuildStores.Token)
            .SelectMany(city => realm.Land.Row(city.Key)!.NeighbourCitys.Select(next => ((int)city.Key, next)))
            .First(way => realm.Get<Wars>().Obstacle((uint)way.Item1, (uint)way.next, Wars.BetweenCities) == ErrorCode.NoError);
    });

    /// <summary>Gives the player a post in the guild. The member who held this post gets the player's old post.</summary>
    private static void SwapPosts(Ruler ruler, GuildPost post)
    {
        var own = ruler.Get<Membership>();
        // Takes the first holder and fails if there is none. Both old posts are read before either
        // is written, so the number of holders of each post stays the same.
        var other = Membership.GuildOf(ruler).Holders(post).First().Get<Membership>();
        (own.Post, other.Post) = (other.Post, own.Post);
    }

    /// <summary>
    /// Starts from a button of the main screen, so pages that cover this button must be closed
    /// before the call.
    /// </summary>
    private GuildDetailInfo OpenGuild()
    {
        Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).Features.BottomButtons[4]);
        return game.Await<GuildDetailInfo>(PAGE_GUILD_DETAIL_INFO);
    }

    /// <summary>Opens the guild's page, and from there the map on which the player declares a war.</summary>
    private GuildDeclareWar OpenMap()
    {
        // Expects the award page to come up, so it suits a test that hasn't opened the guild's
        // page before.
        var details = OpenGuild();
        Back(Award);
        Tap(details.SetWar);
        Tap(game.Await<DeclareWorldWarUI>(PAGE_DECLARE_WORLD_WAR).CitiesButton);
        Tap(game.Await<GuildCityListUI>(Cities).DeclareWarBtn);
        return game.Await<GuildDeclareWar>(Map);
    }

    /// <summary>Confirms the declaration and checks the notices about it.</summary>
    private void Declare()
    {
        // Call this right after the tap that leads on from the map, because it waits for the last
        // page first. It returns when the notices and that page are gone.
        var page = game.Await<DeclareWarUI>(Last);
        Keep("guildwar-declare");
        Tap(page.DeclareLight);
        game.Await(Question);
        game.Tap("YesButton");

        // Two notices appear. The first one goes to all players of the country. The second one confirms the declaration to the player who made it.
        game.See(Util.Fill("LOC_WORLD_WAR_PREPARE", ForceLook.Name(PlayerData.Instance.ForceId), Util._T($"LOC_FORCE_NAME_{StagedWars.Lords}")));
        game.Tap("Ok");
        game.See(Util._T("LOC_UI_DECLAREWARUI_DECLARD_WAR_SICCESS"));
        game.Tap("Ok");
        game.AwaitGone(Notice);
        game.AwaitGone(Last);
    }
}
