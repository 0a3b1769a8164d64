/*
 * Plays attacks in the arena and compares the result pages with the player's rank, attempts and
 * awards. Challenge leads from an opponent's card over the information page to the team page,
 * where a test either starts the fight or skips it. One test leaves Challenge out and uses the
 * card's own start button, which goes straight to the formation. Ranks are set with PlaceInArena,
 * and an open arena learns of a new rank only through a refresh.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Pages.Arena;
using Hufu.Pages.Battle;
using Hufu.Play.Tests.Battle;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Arena;

/// <summary>Tests attacks in the arena that are fought, given up or skipped.</summary>
public sealed class ArenaFightTests : PlayedBattle
{
    [Fact]
    public void A_win_swaps_the_ranks_and_pays_for_the_best_one_and_a_loss_only_costs_the_attempt()
    {
        Arrange(static ruler => ruler.PlaceInArena(900));
        var arena = game.EnterArena();
        var rival = arena.Opponents.Cards[0].Info;
        var gold = Player.BindSpecialMoney;
        var team = Challenge(arena.Opponents.Cards[0]);
        // At rank 900 the first opponent stands higher, so skipping is refused with a message. The
        // team page stays open, and the fight is started from it.
        Tap(team.SkipBtn);
        Read("LOC_UI_PVPFORMATIONSETTINGUI_NEED_BIG");
        Tap(team.StartButton);
        AwaitFormation();
        Assert.False(FormationPage.FinishButton.Node.Active);
        // The sequences are compared in order, so the enemies must also keep the places that they
        // have in the rival's troop.
        Assert.Equal(rival.Troop.General.Select(static hero => (int)hero.Heroid), Player.BattleEnemies.Select(static hero => (int)hero.Heroid));
        PlayedGame.Keep("arena-field");
        game.Until(static () => FightPage.IsShowed);
        PlayedGame.Step(240);
        PlayedGame.Keep("arena-fight");
        // An arena fight runs by itself: skills are cast automatically, and the button for
        // planning routes is hidden.
        Assert.Equal((true, false), (FightPage.SkillPanel.AutoSkillEnabled, FightPage.RouteButton.Node.Active));

        var result = game.Await<BattleResultWinUI>(VictoryPage).PvpInfoPanel;
        PlayedGame.Keep("arena-won");
        Assert.Equal(("900", $"{rival.Rank}", $"{Player.BindSpecialMoney - gold}"), (result.PvpOldRank.Text, result.PvpNewRank.Text, result.PvpAwardValue.Text));
        GoHome(VictoryPage);
        arena = game.AwaitArena();
        // The winner takes the rival's rank, and one of five attempts is used up, which leaves
        // four.
        Assert.Equal(((int)rival.Rank, 4, 2), (Player.PvpRank, Player.PvpTime, Player.PvpActive));

        Tap(Challenge(arena.Opponents.Cards[1]).StartButton);
        AwaitFormation();
        Retreat(FormationPage.RetreatButton);
        GoHome(DefeatPage);
        game.AwaitArena();
        // Giving up before the fight has begun counts as a defeat: the attempts fall from four to
        // three, but the rank that was just won stays.
        Assert.Equal(((int)rival.Rank, 3), (Player.PvpRank, Player.PvpTime));
    }

    [Fact]
    public void A_lower_opponent_is_skipped_but_not_by_somebody_without_a_rank()
    {
        var arena = game.EnterArena();
        // Rank 0 stands for a player without a rank. The arena is already open, so the refresh on
        // the next line is needed to bring the change to the page.
        Arrange(static ruler => ruler.PlaceInArena(0));
        Player.RefreshPvpInfo();
        game.See(Util._T("LOC_UI_RANK_LIST_NOTRANKLIST"));
        Tap(Challenge(arena.Opponents.Cards[2]).SkipBtn);
        Read("LOC_UI_PVPFORMATIONSETTINGUI_NEED_BIG");
        PlayedGame.Escape();
        game.AwaitGone(TeamPage);
        Tap(arena.CloseBtn);

        Arrange(static ruler => ruler.PlaceInArena(3000));
        arena = game.EnterArena();
        var medals = Player.PvpMedal;
        // The last card lies outside the visible part of the row, so the row is scrolled before
        // the card is tapped.
        PlayedGame.Tap(arena.Opponents.ArrowRight);
        PlayedGame.Step(20);
        Tap(Challenge(arena.Opponents.Cards[^1]).SkipBtn);
        game.Await(PAGE_BAG_USE_ITEM);
        // A skipped win over a lower opponent leaves the rank at 3000, costs one attempt and pays
        // ten medals.
        Assert.Equal((3000, 4, medals + 10), (Player.PvpRank, Player.PvpTime, Player.PvpMedal));
    }

    [Fact]
    public void A_card_starts_its_fight_directly_if_the_attackers_are_fit()
    {
        var card = game.EnterArena().Opponents.Cards[0];
        // The heroes are copied into an array first, because Field overwrites these very slots and
        // the second call puts them back.
        var attackers = Enumerable.Range(0, PlayerData.FormationMemberNumber).Select(static column => Player.PvpFormationSetting[0, column]).ToArray();
        Field(static _ => null);
        Confirm("LOC_UI_FORMATION_SETTING_EMPTY");

        Field(column => attackers[column]);
        AwaitFormation();
        Assert.Equal((card.NameLabel.Text, true, 4), (Player.OpponentName, Player.IsAutoControl, Player.PvpTime));
        Assert.Equal(card.Info.Troop.General.Select(static hero => hero.Heroid), Player.BattleEnemies.Select(static hero => hero.Heroid));

        void Field(Func<int, LocalHeroData?> hero)
        {
            // Row 0 of the setting holds the attackers. All its columns are written before the
            // card is started, since the start checks whether anybody is there to fight.
            for (var column = 0; column < attackers.Length; column++)
                Player.PvpFormationSetting[0, column] = hero(column);
            card.OnClickStartButton();
        }
    }

    private PvpFormationSettingUI Challenge(PvpEnemyEntry card)
    {
        Tap(card.FightBtn);
        var info = game.Await<PvpEnemyInfoUI>(PAGE_PVP_ENEMY_INFO);
        Assert.EndsWith($" {info.PowerLabel.Text}", card.ScoreLabel.Text);
        PlayedGame.Keep("arena-opponent");
        Tap(info.StartButton);
        return game.Await<PvpFormationSettingUI>(TeamPage);
    }
}
