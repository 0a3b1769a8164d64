/*
 * Plays whole battles through the client's pages and checks how they end. Each test opens a
 * battle, marches out and usually charges, then forces an outcome: a retreat, a weak team, a lost
 * link or a refused report. The result page is checked against the client's state, and in the
 * tutorial test also against the server's record. The steps must follow the order of the pages,
 * because each helper taps a button of the page that the previous one waited for.
 */
using Hufu.Battle;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Battle;
using Hufu.Pages.Battle;
using Hufu.Play.Tests.Guide;
using Hufu.Protocol;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Battle;

/// <summary>Tests lost battles, battles of the tutorial, and battles whose report doesn't reach the server.</summary>
public sealed class EndingTests : PlayedBattle
{
    [Fact]
    public void In_a_series_of_battles_the_enemy_keeps_his_losses()
    {
        var id = Meet(Champions, isContinuous: true);
        MarchOut();
        Charge();
        // Both conditions are needed for a meaningful comparison: a fallen legion on either side,
        // and an enemy hero who has lost health. Retreating earlier could leave all enemies
        // unhurt.
        game.Until(static () => Fight.Legions.All.Exists(static legion => !legion.IsAlive) && Fight.Legions.OpponentLegions.Exists(IsWounded));
        Retreat(FightPage.RetreatButton);
        game.Await(DefeatPage);
        PlayedGame.Step(15);
        PlayedGame.Keep("battle-defeat");
        var enemies = Fight.Legions.OpponentLegions;
        // Fallen enemies add nothing to the sum above the line, but their full strength still
        // counts below it. The page rounds up, so a share of 0.412 is shown as 42.
        var share = enemies.Sum(static enemy => enemy.IsAlive ? enemy.TotalHealth : 0) / enemies.Sum(static enemy => enemy.MaxSoldiersHealth + enemy.Hero.MaxHp);
        game.See(Game.Core.Util.Fill("LOC_UI_BATTLE_RESULT_MARGIN", MathF.Ceiling(share * 100)));
        // The shares are copied into a list now, since the next battle replaces the legions that
        // they are read from.
        var health = enemies.ConvertAll(static legion => legion.Hero.Hp / legion.Hero.MaxHp);
        GoHome(DefeatPage);
        Assert.False(Player.BattleResult);

        // The page is opened with the old id. Meet would open a new battle, with fresh enemies.
        MenuHelper.ShowBattleUI(id, isContinuedBattle: true);
        var icons = game.Await<BattleInfoUI>(InfoPage).Icons;
        PlayedGame.Keep("battle-enemy-wounded");
        foreach (var (icon, left) in icons.Zip(health))
        {
            // The slider shows the lost share, not the remaining one: a hero with 0.25 of his
            // health left has it at 0.75.
            Assert.Equal(1 - left, icon.HpSlider.Value, 0.001f);
            Assert.Equal(left == 0, icon.DeathTag.Active);
        }

        MarchOut();
        foreach (var (legion, left) in Fight.Legions.OpponentLegions.Zip(health))
            Assert.Equal(left, legion.Hero.Hp / legion.Hero.MaxHp, 0.01f);
        Retreat(FormationPage.RetreatButton);
        game.Await(DefeatPage);

        static bool IsWounded(LegionControllerBase legion) => legion.Hero.Hp < legion.Hero.MaxHp;
    }

    [Fact]
    public void A_battle_of_the_tutorial_is_explained_and_counts_as_won_when_lost()
    {
        // The team is cut down to a single hero of level 1 against five strong enemies, so that
        // the battle is lost without a retreat.
        Arrange(static player => player.Heroes.Last().Level = 1);
        for (var column = 0; column < PlayerData.FormationMemberNumber; column++)
            Player.FormationSetting[0, column] = column == 0 ? Player.Heroes[^1] : null;
        var id = Meet(Champions);
        Player.TutorialIdOfBattle = 5;
        MarchOut();
        Read("LOC_GUIDE_BATTLE_LEAD");
        Assert.False(FormationPage.RetreatButton.Node.Active);
        new FollowTheFinger(game).Until(static () => !MenuManager.Instance.isPageShowed("TutorialBattle"));
        Assert.False(FightPage.RetreatButton.Node.Active);
        game.Await(DefeatPage);
        // Although the defeat page is shown, the client's tutorial mark is back at 0 and the
        // server has settled this very battle, which a non-null Paid proves.
        Assert.Equal(0, Player.TutorialIdOfBattle);
        Assert.True(game.World.Look(SampleNames.Ruler, player => player.Get<Battles>().Last is { Paid: not null } last && last.Id == (ulong)id));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_broken_link_costs_neither_the_battle_nor_the_award(bool isDuringReport)
    {
        RideToBandits(Rabble);
        MarchOut();
        Charge();
        var battle = Battle;
        var coins = Player.NormalMoney;
        if (isDuringReport)
        {
            // In this case the fight runs to its end and its report stays unanswered, which brings
            // up the waiting page. The silence is lifted before the link breaks, so that a reply
            // can arrive afterwards. In the other case the link breaks right after the charge.
            game.World.Interference.Silence(MessageId.ReqBattleEnd);
            game.Until(static () => MenuManager.Instance.isPageShowed(PAGE_WAITING));
            Lockstep.AwaitRest();
            game.World.Interference.Silence(MessageId.ReqBattleEnd, isSilent: false);
        }

        game.LoseLink();
        game.Await(VictoryPage);
        // The same object must survive the reconnection, so the battle was neither reloaded nor
        // replaced.
        Assert.Same(battle, Battle);
        Assert.True(PlayedGame.Sees($"+{Player.NormalMoney - coins}"));
        GoHome(VictoryPage);
    }

    [Fact]
    public void A_victory_that_the_server_refuses_is_not_shown_as_one()
    {
        Meet(Rabble);
        MarchOut();
        Charge();
        // The weak enemies make a victory certain, so the defeat page below can only come from the
        // refusal. It must be arranged before the fight is decided, because the report follows
        // then.
        game.World.Interference.Refuse(MessageId.ReqBattleEnd, ErrorCode.BattleNotFound);

        // The fight is over, but the server hasn't replied to the report about it yet. During this time, the buttons must do nothing.
        game.Until(static () => Battle.IsDecided);
        Tap(FightPage.RouteButton);
        Tap(FightPage.CounterButton);
        PlayedGame.Escape();
        Assert.True(Battle.IsDecided);
        game.Await(PAGE_MESSAGEBOX);
        game.Await(DefeatPage);
    }

    [Fact]
    public void A_battle_without_opponents_is_won_at_once()
    {
        MenuHelper.ShowPvpFormationSettings(-5);
        Tap(game.Await<PvpFormationSettingUI>(TeamPage).StartButton);
        AwaitFormation();
        // Charge isn't used here, because it waits for a running fight. GoHome itself waits for
        // the victory page.
        Tap(FormationPage.FastStartButton);
        GoHome(VictoryPage);
    }
}
