/*
 * Tests what the player can seek out on the world map: resource points, bands of outlaws and the
 * camps of invaders. The tests tap through the search, list and info pages like a player, but use
 * Arrange to change the local server's state and Look to read it where the pages can't. Time is
 * moved on with Pass or LetArrive instead of being waited for. Results are checked on both sides,
 * on the map's figures and in the player's data or the server's marches.
 */
using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.World;
using Hufu.Pages.Battle;
using Hufu.Pages.Main;
using Hufu.Pages.World;
using Shareproto;
using static Hufu.Game.World.WorldMonster;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.World;

/// <summary>Tests the search for resource points and enemies, and sending teams to them.</summary>
public sealed class HuntTests : WorldJourney
{
    private const string Info = PAGE_RESOURCE_MONSTERINFO;

    [Fact]
    public void The_list_of_points_is_filtered_and_a_row_leads_to_its_point()
    {
        var search = OpenSearch();
        Keep("world-search");
        Tap(search.ResourceListButton);
        var list = game.Await<ResourceListPanelUI>(PAGE_RESOURCE_LIST_UI);
        Keep("world-points");
        // The filter buttons are indexed by the value of the resource type.
        Tap(list.OpBtns[(int)Tables.ResourceType.RESOURCE_STONE]);
        var rows = Rows<ResourceListResource>(list.PointWrapContent);
        Assert.All(rows, static row => Assert.StartsWith(Util._T("LOC_UI_RESOURCE_STONE_NAME"), row.ResourceTypeLabel.Text));
        // False sorts before true and OrderBy keeps the order of equal rows, so this holds only if
        // the points with IsWorldResource come after all the others.
        Assert.Equal(rows.OrderBy(static row => row.IsWorldResource), rows);

        Tap(list.OpBtns[0]);
        Tap(Rows<ResourceListResource>(list.PointWrapContent)[0]);
        game.Await(PAGE_PLAYER_RESOURCE);
        Keep("world-point");
        Back(PAGE_PLAYER_RESOURCE);

        // Test what happens if the first resource point in the list is exhausted while the player looks at the list.
        Tap(OpenSearch().ResourceListButton);
        var next = Rows<ResourceListResource>(game.Await<ResourceListPanelUI>(PAGE_RESOURCE_LIST_UI).PointWrapContent)[0];
        // The point runs out one second from now and two seconds pass, so the row still on the
        // list leads to a point that is gone.
        Arrange(ruler => ruler.Get<ResourcePoints>().Find(next.Uid)!.LeftTime = ruler.Realm.Now + 1);
        Pass(TimeSpan.FromSeconds(2));
        Tap(next);
        game.See(Util._T("LOC_UI_FONT_SANS_RESOURCE_NO_FINT_TIP"));
    }

    [Fact]
    public void A_band_above_his_level_is_refused_and_a_victory_opens_it()
    {
        Tap(OpenSearch().MonsterListButton);
        var list = game.Await<ResourceMonster>(PAGE_RESOURCE_MONSTER);
        Keep("world-bands");
        Tap(list.AwardMarks);
        // The last row is a band whose level the player hasn't reached, the first row one that he
        // may attack.
        Tap(Rows<ResourceMonsterItem>(list.MonsterWrapContent)[^1].AttackButton);
        game.See(Util._T("LOC_UI_RESOURCEMONSTERITEM_LEVEL_NOT_ENOUGH"));
        Back(PAGE_MESSAGEBOX);
        Tap(Rows<ResourceMonsterItem>(list.MonsterWrapContent)[0].AttackButton);
        var info = game.Await<ResourceMonsterInfo>(Info);
        Keep("world-band");
        // Kept as a number, because the figure will be gone from the map when the band is looked
        // up again.
        var band = ((WorldMonster)info.InitialData!).DataUID;
        // Each team sent costs a warrant, and a team that finds no fight gives its own back. With
        // 10 at first, two teams leave 8, and after the victory of the first there are 9.
        var warrants = Player.GetPropByid((int)Outlaws.Warrant)!.Number;

        Tap(info.AttackButton);
        Send(0, 1);
        Assert.True(IsUp(Info));
        Back(Info);
        PlayedGame.Step(200);
        Keep("world-hunt");
        Assert.Equal(warrants - 2, Player.GetPropByid((int)Outlaws.Warrant)!.Number);
        LetArrive(0);
        Keep("world-hunt-fight");
        Pass(TimeSpan.FromSeconds(Outlaws.FightSeconds));
        TakeAward();
        Assert.Equal(warrants - 1, Player.GetPropByid((int)Outlaws.Warrant)!.Number);
        Assert.Null(Figure(MonsterType.RESOURCE_MONSTER, band));
        // The second team was still on its way to the same band. Its march must have ended
        // together with the band.
        Assert.Empty(Look(ruler => ruler.Get<Marches>().BoundFor(RunTargetType.RunToResourcesSoldier, band)));

        var search = OpenSearch();
        Tap(search.Kinds[1]);
        Tap(search.SearchButton);
        game.Await(Info);
        // The victory has raised the level that the search offers to 2. This reads the component
        // from the first visit, so it relies on the page keeping it when opened again.
        Assert.Equal("2", info.MonsterLevel.Text);
        Assert.DoesNotContain(WorldNamePanel.Instance!.Node.AllBelow<MonsterLabel>(), static label => label.Node.Active && label.Bg.Active);
        // The player does nothing here: the page has to close by itself in the hours that pass.
        Pass(TimeSpan.FromHours(3));
        Assert.False(IsUp(Info));
    }

    [Fact]
    public void He_leads_a_fight_himself_and_comes_back_to_the_marches_that_he_left()
    {
        var band = Player.ResourceMonsterData[0].ResourceSoldier.Enemyid;
        // Sets up three journeys before the battle: this team waits at the band, team 0 is on its
        // way to a border, and the player's own ride is paused. All three are looked at again
        // after the return.
        Arrange(ruler => ruler.Get<Marches>().Send(1, RunTargetType.RunToResourcesSoldier, band));
        LetArrive(1);
        Arrange(ruler => ruler.Get<Marches>().Send(0, RunTargetType.RunToBorder, 6));
        Tap(TapCity(2).GoToButton);
        Tap(game.Await<MoveInfoUI>(Ride).March.PauseButton);
        // Positions are noted before the battle, to compare the map after it with the map that the
        // player left.
        var resting = Avatar.Position;
        var carts = WorldManager.Instance!.Carts.OnTheRoad.Select(static cart => cart.Position).ToList();
        Tap(PlayedGame.Find<TeamRows>(PAGE_MAIN).Items[1].WarMark);
        Charge();
        var resources = game.Await<BattleResultWinUI>(PAGE_BATTLE_WIN_UI).PveInfoPanel.CommonAwardItemsRoot.Node.AllBelow<BattleResultCommonAwardUI>();
        Assert.Single(resources, static row => row.Name.Text == Util.sGetPropertyName(Tables.AwardItemType.COIN));
        var led = GamePlay.Instance!.Plan.Soldiers.Sum(static hero => hero.Current);
        var troop = Player.TeamSetting[1]!;
        // Turns the health that each legion has left into soldiers: a legion at half its health,
        // out of 1000 soldiers, counts as 500. The sum can be a fraction.
        var left = GamePlay.Instance.Fight.Legions.MyLegions.Zip(troop.TotalSoldiers, static (legion, all) => legion.SoldiersHealth / legion.MaxSoldiersHealth * all).Sum();
        // Allows for rounding, up to one soldier more per hero of the team, but never more
        // soldiers than were led into the fight.
        Assert.InRange(troop.GetCurrentSoldier(), left - 1, Math.Min(led, left + troop.Team.Length));
        PlayedGame.Tap(0, -460);
        game.UntilMainScreen();

        Assert.Null(Figure(MonsterType.RESOURCE_MONSTER, band));
        Assert.InRange(Vector3.Distance(resting, Avatar.Position), 0, 2);
        Assert.True(WorldWarTeamManager.Instance!.TeamList[0].Node.ActiveInTree);
        Assert.NotEmpty(carts);
        // Carts keep moving, so it is enough that one is within 60 units of an earlier place; the
        // resting player may have shifted by 2 at most.
        Assert.Contains(carts, before => WorldManager.Instance!.Carts.OnTheRoad.Any(cart => Vector3.Distance(cart.Position, before) < 60));
        Tap(game.Await<MoveInfoUI>(Ride).March.ResumeButton);
        game.Until(static () => Player.CurrentCityId == 2);
    }

    [Fact]
    public void Invaders_can_be_driven_from_a_camp_and_the_remaining_ones_damage_the_city()
    {
        // Skips to the moment when the invasion's camps appear. The time left is read from the
        // server's plan, so the test doesn't depend on when it starts.
        Pass(TimeSpan.FromSeconds(Look(ruler => ruler.Realm.Left(ruler.Realm.Get<Invasion>().Plan!.Refresh))));
        var camp = WorldMonsterManager.Instance!.Monsters.First(static figure => figure.Type == MonsterType.BARBARIANS_MONSTER);
        // The target city must be read now, while the camp's data is still there. It is needed
        // after the attack.
        var city = WorldData.Instance.GetBarbariansMonsterByPoint(camp.DataUID)!.LegionInfo.AttackCityId;
        TapOnMap(camp.Node);
        var page = game.Await<BarbariansInfoUI>(PAGE_BARBARIANS_MONSTER_INFO);
        Keep("world-invaders");
        Tap(page.AttackButton);
        Send(0);
        Keep("world-invasion");
        LetArrive(0);
        TakeAward();
        Assert.True(camp.IsDestroyed);

        Pass(TimeSpan.FromSeconds(Look(ruler => ruler.Realm.Left(ruler.Realm.Get<Invasion>().Plan!.Attack))));
        Assert.DoesNotContain(WorldMonsterManager.Instance.Monsters, static figure => figure.Type == MonsterType.BARBARIANS_MONSTER);
        // A missing fire counts as an empty one, so the assertion fails for both.
        Assert.NotEmpty(WorldManager.Instance!.GetCity((int)city)!.Fire ?? "");
    }

    [Fact]
    public void The_page_of_an_invaders_camp_that_is_gone_closes_by_itself()
    {
        const string Camp = PAGE_BARBARIANS_MONSTER_INFO;
        var hasStood = false;
        Game.Ui.MenuManager.Instance.showPage(Camp, new Game.Ui.MenuHelper.BarbariansInfoDataWrapper(ulong.MaxValue), _ => hasStood = true);
        // Wait until the page has really opened. Without this, AwaitGone could be satisfied before
        // the page was ever there.
        game.Until(() => hasStood);
        game.AwaitGone(Camp);
    }

    [Fact]
    public void A_tap_on_a_figure_in_front_of_a_city_lets_the_player_choose_between_them()
    {
        var band = Figure(MonsterType.RESOURCE_MONSTER, Player.ResourceMonsterData[0].ResourceSoldier.Enemyid)!;
        var city = WorldManager.Instance!.GetCity(Player.CampCityId)!;
        // Puts the band exactly on the city, so that one tap hits both and the game has to ask.
        band.Node.Position = city.Node.Position;
        TapOnMap(city.Node);
        var chooser = game.Await<MultipleOperationUI>(PAGE_WORLD_MULTIPEL_OPERATION);
        Keep("world-chooser");
        Tap(chooser.Choice[1]);
        game.Await(Info);
    }
}
