using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Heroes;
using Hufu.Pages.Battle;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Play.Tests.Battle;

/// <summary>Choosing a team, and all that keeps it from fighting.</summary>
public sealed class TeamPageTests : PlayedBattle
{
    [Fact]
    public void A_team_that_cannot_fight_is_refused_and_a_chosen_one_is_kept()
    {
        Player.FormationSetting[2, 0] = Player.Heroes[7];
        Meet(Champions);
        var page = Engage();
        var full = page.Team.PowerNumber.Text;
        Tap(page.SkipBtn);
        game.See("not strong enough");

        // The numbers still count down from the full team.
        Tap(page.Team.Tabs[1]);
        Assert.DoesNotContain(page.Team.PowerNumber.Text, (string[])[full, "0"]);
        Tap(page.StartButton);
        Confirm("nobody in the line-up");
        Assert.Equal("0", page.Team.PowerNumber.Text);
        PlayedGame.Keep("battle-team-empty");

        Tap(page.Team.Tabs[0]);
        Arrange(static player => player.Record.Level = 1);
        Tap(page.StartButton);
        Confirm("Too many heroes");
        Tap(page.Team.Tabs[2]);
        Tap(page.SkipBtn);
        game.See("opens at level 8");

        game.World.Interference.Refuse(MessageType.Type.ReqBattleStart, ErrorCode.PVEBattleAlreadyStart);
        Tap(page.StartButton);
        Confirm(Hufu.Game.Core.Const.GetErrorCodeLoc((int)ErrorCode.PVEBattleAlreadyStart));
        Assert.Equal((2u, (ulong)Player.Heroes[7].UID), game.World.Look(SampleNames.Ruler, static player =>
            (player.Get<Formations>().Current, player.Get<Formations>().All[2].HeroId[0])));

        Arrange(static player => player.Record.Stamina = 299);
        Tap(page.StartButton);
        game.See("not enough grain");
        game.Tap("YesButton");
        game.AwaitGone(TeamPage);
    }

    [Fact]
    public void A_hero_is_changed_on_the_troop_page()
    {
        Meet(Rabble);
        var page = Engage();
        var full = page.Team.PowerNumber.Text;
        Tap(page.Team.HeroList[1]);
        game.Await("PageTroopSetting");
        Player.ChangeFormationSetting(0, 1, null);
        Assert.True(page.Team.HeroList[1].Empty.Active);
        Assert.NotEqual(full, page.Team.PowerNumber.Text);
    }

    [Fact]
    public void A_story_is_only_left_on_purpose_and_goes_on_after_a_skip()
    {
        (Player.IsBioHeroBattle, Player.BattleBioHeroClass, Player.BattleBioHeroStep) = (true, 1001, 1);
        var id = Meet(Rabble, EnterBattleType.BioHero);
        game.Await(InfoPage);
        PlayedGame.Tap(-900, 0);
        PlayedGame.Escape();
        game.See("starts over");
        game.Tap("YesButton");
        game.AwaitGone(InfoPage);
        Assert.False(Player.IsBioHeroBattle);

        BiographyInputData? story = null;
        var hearing = new Following();
        hearing.Hear<Hufu.Game.Core.Const.BioInputData>("on_bio_jump_over_battle", args => story = args.data);
        MenuHelper.ShowBattleUI(id, EnterBattleType.BioHero);
        Tap(Engage().SkipBtn);
        game.AwaitGone(TeamPage);
        game.Settle();
        hearing.End();
        Assert.Equal((1001, true, false), (story?.HeroClass, Player.BattleResult, MenuManager.Instance.isPageShowed("PageBagUseItem")));
    }
}
