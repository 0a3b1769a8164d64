/*
 * Opens the team page for different kinds of battle and checks which teams it lets through, what
 * it says to the others and what it saves. The tests change the player on the local server with
 * Arrange, or the game's own copy through Player, and then tap the page's buttons. Results are
 * read in two places: on the page and in Player for the game's side, and through game.World.Look
 * for the server's side. Several tests depend on the difference, because a change made in the game
 * reaches the server only after a certain step.
 */
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Battle;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Battle;

/// <summary>Tests how the player chooses a team, and everything that prevents it from fighting.</summary>
public sealed class TeamPageTests : PlayedBattle
{
    [Fact]
    public void A_team_that_cannot_fight_is_refused_and_a_chosen_one_is_kept()
    {
        // Puts a single hero into the third team, which is chosen further down and must then be
        // found on the server.
        Player.FormationSetting[2, 0] = Player.Heroes[7];
        RideToBandits(Champions);
        var page = Engage();
        var full = page.Team.PowerNumber.Text;
        Tap(page.SkipBtn);
        Read("LOC_UI_PVPFORMATIONSETTINGUI_POWER_NOT_WNOUGH");

        // The second team has no heroes, so its power is 0. The page must count down from the first team's power to 0. Right after the tap, the
        // number must be somewhere in between.
        Tap(page.Team.Tabs[1]);
        Assert.DoesNotContain(page.Team.PowerNumber.Text, (string[])[full, "0"]);
        Tap(page.StartButton);
        Confirm("LOC_UI_FORMATION_SETTING_EMPTY");
        Assert.Equal("0", page.Team.PowerNumber.Text);
        PlayedGame.Keep("battle-team-empty");

        Tap(page.Team.Tabs[0]);
        // At level 1 the first team, which was full a moment ago, has more heroes than the player
        // may lead.
        Arrange(static player => player.Record.Level = 1);
        Tap(page.StartButton);
        Confirm("LOC_UI_FORMATION_SETTING_OVERLIMITNUM");
        Tap(page.Team.Tabs[2]);
        Tap(page.SkipBtn);
        Read("LOC_UI_PVPFORMATIONSETTINGUI_NEED_LEVEL10");

        // The server refuses the start, yet the check below must find team 2 as the current one
        // with its hero in the first place. The choice of the team therefore has to be saved apart
        // from the battle.
        game.World.Interference.Refuse(MessageId.ReqBattleStart, ErrorCode.PVEBattleAlreadyStart);
        Tap(page.StartButton);
        Confirm(Const.GetErrorCodeLoc((int)ErrorCode.PVEBattleAlreadyStart));
        Assert.Equal((2u, (ulong)Player.Heroes[7].UID), game.World.Look(SampleNames.Ruler, static player =>
            (player.Get<Formations>().Current, player.Get<Formations>().All[2].HeroId[0])));

        // 199 provisions are too few for this battle. Both story flags are set by hand, so that
        // the last check can show that leaving through the question clears them.
        Arrange(static player => player.Record.Stamina = 199);
        Player.IsBioHeroBattle = true;
        Player.IsBioHero = true;
        Tap(page.StartButton);
        Read("LOC_ERROR_CODE_BATTLE_NOT_ENOUGH_PROVISIONS");
        game.Tap("YesButton");
        game.AwaitGone(TeamPage);
        Assert.False(Player.IsBioHeroBattle || Player.IsBioHero);
    }

    [Fact]
    public void The_skip_button_is_enabled_only_while_the_chosen_team_may_skip()
    {
        MenuHelper.ShowBattleUI(Open(Rabble), EnterBattleType.BioHero);
        var page = Engage();
        // Returns to the first team at the end, to show that the button is also enabled again.
        foreach (var (team, maySkip) in ((int, bool)[])[(0, true), (1, false), (0, true)])
        {
            Tap(page.Team.Tabs[team]);
            Assert.Equal(maySkip, !page.SkipBtn.LooksDisabled);
        }

        // The first team is still chosen, so only the lower level can disable the button now, and
        // no tap is needed for that.
        Arrange(static player => player.Record.Level = 1);
        Assert.True(page.SkipBtn.LooksDisabled);
    }

    [Fact]
    public void The_second_team_fights_when_it_is_chosen_and_the_first_keeps_its_places()
    {
        // Places heroes 7, 8 and 9 in the first three columns of the second team.
        for (var column = 0; column < 3; column++)
            Player.ChangeFormationSetting(1, column, Player.Heroes[7 + column]);
        // Both teams are copied before the battle, so that the checks at the end compare with the
        // old places and not with the current ones.
        var first = Team(0);
        var second = Team(1);
        MenuHelper.ShowBattleUI(Open(Rabble), EnterBattleType.BioHero);
        var page = Engage();
        Tap(page.Team.Tabs[1]);
        Tap(page.StartButton);
        AwaitFormation();
        // Empty places are 0 in the copy and have no legion, so they are dropped before the
        // comparison. The order of the heroes counts too.
        Assert.Equal(second.Where(static hero => hero != 0), Fight.Legions.MyLegions.Select(static legion => (ulong)legion.HeroData.UID));
        Assert.Equal([first, second], [Team(0), Team(1)]);
        Assert.Equal([first, second], game.World.Look(SampleNames.Ruler, static ruler => ruler.Get<Formations>().All.Take(2).Select(static team => team.HeroId.ToArray()).ToArray()));

        // Reads the five places of a team as ids, with 0 for an empty place, which is also how the
        // server's list is compared.
        static ulong[] Team(int row) => [.. Enumerable.Range(0, 5).Select(column => (ulong)(Player.FormationSetting[row, column]?.UID ?? 0))];
    }

    [Fact]
    public void A_hero_taken_out_on_the_page_of_fates_does_not_fight()
    {
        RideToBandits(Rabble);
        var page = Engage();
        var full = page.Team.PowerNumber.Text;
        // The id has to be read now, because the place is empty after the deletion.
        var leader = Player.FormationSetting[0, 0]!.UID;
        Tap(page.Team.FateDetailBtn);
        var fates = game.Await<Hufu.Pages.Teams.FateDeatillInfoUI>(PAGE_FATE_DETAIL_UI);
        game.Settle();
        PlayedGame.Keep("battle-team-fates");
        Tap(fates.Tabs[0].DeleteBtn);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_FATE_DETAIL_UI);
        game.Until(() => page.Team.PowerNumber.Text != full);
        Assert.True(page.Team.HeroList[0].Empty.Active);

        Tap(page.StartButton);
        // Looks at the server's first team, since an empty place on the page alone doesn't show
        // that the change was sent.
        game.Until(() => game.World.Look(SampleNames.Ruler, player => !player.Get<Formations>().All[0].HeroId.Contains((ulong)leader)));
    }

    [Fact]
    public void A_hero_is_changed_on_the_troop_page()
    {
        RideToBandits(Rabble);
        var page = Engage();
        var full = page.Team.PowerNumber.Text;
        // With the full team there is no leader skill. Taking out the first hero must bring one
        // up, which the last check of the test confirms.
        Assert.True(page.Team.NoLeaderSkill.Active);
        Tap(page.Team.HeroList[0]);
        Tap(game.Await<Hufu.Pages.Teams.TroopSettingUI>(PAGE_TROOP_SETTING_UI).Members[0]);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_TROOP_SETTING_UI);
        game.Settle();
        // Shows any hint while the team page is open, only to check that it appears at the place
        // meant for hints above a window.
        MenuHelper.ShowHintPage(HintType.HINT_RESOURCE, Util._T("LOC_ACTIVITY_NOTHING"));
        var hints = game.Await<Hufu.Pages.Common.HintUI>(PAGE_HINT);
        PlayedGame.Keep("battle-team-changed");
        Assert.Equal(hints.AboveWindow.Position, Assert.Single(hints.Hints, static hint => hint.Node.Active).Node.Position);
        Assert.True(page.Team.HeroList[0].Empty.Active);
        Assert.NotEqual(full, page.Team.PowerNumber.Text);
        Assert.True(page.Team.LeaderSkillList[0].Node.Active);
    }

    [Fact]
    public void The_arena_saves_its_defenders_only_on_purpose()
    {
        MenuHelper.ShowPvpFormationSettings(0, EnterBattleType.PvpDefense);
        var page = game.Await<PvpFormationSettingUI>(TeamPage);
        Assert.False(page.SkipNode.Active);
        PlayedGame.Keep("arena-defenders");
        // Changes only the game's copy. Leaving with Escape must bring the hero back, while the
        // same change followed by the start button must reach the server, where 0 marks the empty
        // place.
        Player.ChangePvpFormationSetting(1, 4, null);
        PlayedGame.Escape();
        game.AwaitGone(TeamPage);
        Assert.NotNull(Player.PvpFormationSetting[1, 4]);
        MenuHelper.ShowPvpFormationSettings(0, EnterBattleType.PvpDefense);
        game.Await(TeamPage);
        Player.ChangePvpFormationSetting(1, 4, null);
        Tap(page.StartButton);
        game.AwaitGone(TeamPage);
        game.Settle();
        Assert.Equal(0ul, game.World.Look(SampleNames.Ruler, static player => player.Get<ArenaPlace>().Teams[1].Herouid[4]));
    }

    [Fact]
    public void An_opponent_in_the_arena_fights_with_all_that_his_ruler_has_earned()
    {
        var rival = new Shareproto.BattleEnemy { Heroid = (uint)Player.Heroes[1].BaseHeroData.ID, Level = 30, Formation = 7 };
        // No hero has the id 987654, so this enemy must be left out. Single below would throw if
        // both enemies were taken, and the positions must contain only the 7 of the rival.
        Player.BattleEnemies.AddRange([new Shareproto.BattleEnemy { Heroid = 987654 }, rival]);
        Player.BattleType = ServerBattleType.Arena;
        // The power without bonuses, measured before they are set. A second plan is built
        // afterwards for the comparison.
        var plain = new BattlePlan(Player).Opponents.Single().GetCurrentPower();

        // This buff gives the enemy hero a bonus of 3 %. The office of the enemy player, which is set in the next line, adds 1 %. The sum of 4 % is
        // checked below.
        Player.SetBattleEnemyBuffs([3]);
        Player.EnemyTitleId = 2;
        Player.EnemyAtlas = [2];
        var plan = new BattlePlan(Player);
        Assert.Equal([7], plan.OpponentPositions);
        Assert.Equal(0.04f, plan.Opponents[0].GetExternEffect(EffectEffectTable.Instance.findByID(2)!.EffectType, out _), 0.0001f);
        Assert.True(plan.Opponents[0].GetCurrentPower() > plain);
    }

    [Fact]
    public void A_timed_activity_admits_only_its_heroes_and_keeps_its_award_for_its_own_page()
    {
        var man = Player.FormationSetting[0, 4];
        var coins = Player.NormalMoney;
        // A woman takes the man's place, because this activity admits only men. The man is kept in
        // a variable and put back after the refusal.
        Player.FormationSetting[0, 4] = Player.Heroes.First(static hero => hero.Sex == SexType.FEMALE);
        MenuHelper.ShowBattleUI(Open(Rabble), EnterBattleType.LimitTimeBattle, actid: 1, diff: 1);
        var page = Engage();
        Read("LOC_LIMIT_EVENT_RULE_1");
        Assert.False(page.SkipNode.Active);
        Tap(page.StartButton);
        game.See(Util.Fill("LOC_UI_LIMIT_EVENT_NO_MANZU_1", Util._T("LOC_UI_FONT_COMMON_NAN")));
        PlayedGame.Keep("battle-team-activity");

        Player.ChangeFormationSetting(0, 4, man);
        Tap(page.StartButton);
        AwaitFormation();
        Charge();
        Assert.False(game.Await<BattleResultWinUI>(VictoryPage).PveInfoPanel.Node.Active);
        // The coins in the stored award must equal what the player has gained since the start:
        // from 1000 to 1250 coins, an item with 250 is expected.
        Assert.Contains(Player.LimitEventAward!.Items, item => item.Num == Player.NormalMoney - coins);
        GoHome(VictoryPage);
    }

    [Fact]
    public void An_award_that_arrives_before_a_battle_doesn_t_count_as_its_victory()
    {
        Meet(Champions, EnterBattleType.BioHero);
        Engage();
        Arrange(static player => player.Give(new Award { Items = { new NetMsg.AwardItem { Type = (uint)AwardItemType.COIN, Num = 5 } } }));
        game.Await(PAGE_BAG_USE_ITEM);
        // The award page has opened on top, the team page is still there, and no victory has been
        // recorded.
        Assert.Equal((true, false), (MenuManager.Instance.isPageShowed(TeamPage), Player.BattleResult));
    }

    [Fact]
    public void Leaving_a_story_s_battle_asks_first_and_skipping_it_goes_on_with_the_story()
    {
        // Marks the battle as part of a story, with its class and step, since no real story is
        // started here.
        Player.IsBioHeroBattle = true;
        Player.BattleBioHeroClass = 1001;
        Player.BattleBioHeroStep = 1;
        var id = Meet(Rabble, EnterBattleType.BioHero);
        game.Await(InfoPage);
        PlayedGame.Tap(-900, 0);
        PlayedGame.Escape();
        Read("LOC_UI_FONT_SANS_BIO_IS_CUREENT_LEAVE");
        game.Tap("YesButton");
        game.AwaitGone(InfoPage);
        Assert.False(Player.IsBioHeroBattle);

        // Stays null if the skipped battle doesn't raise the event, and the comparison with 1001
        // then fails.
        BiographyInputData? story = null;
        var hearing = new Following();
        hearing.Hear<Const.BioInputData>(Const.UIEvents.EVENT_BIO_JUMP_OVER_BATTLE, args => story = args.data);
        MenuHelper.ShowBattleUI(id, EnterBattleType.BioHero);
        Tap(Engage().SkipBtn);
        game.AwaitGone(TeamPage);
        // Gives an award page the time to open, so that its absence in the last check means
        // something.
        game.Settle();
        hearing.End();
        Assert.Equal((1001, true, false), (story?.HeroClass, Player.BattleResult, MenuManager.Instance.isPageShowed(PAGE_BAG_USE_ITEM)));
    }
}
