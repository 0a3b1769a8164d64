/*
 * Draws the player's place in the gauntlet from the shared state in CycleRounds and keeps no copy
 * of its own. UpdateUI redraws the whole page when it opens, when the sweep page reports that it
 * has closed, and when the battle info changes. The start button hides the page, enters the world
 * and then sends the player to the enemy, while the sweep button opens another page on top of the
 * same state. Leaving by the close button leads back to the choice of difficulty.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Pages.Adventures.CycleRounds;

namespace Hufu.Pages.Adventures;

/// <summary>
/// Shows the player's current round in the gauntlet, a series of battles. On this page the player sets out to the next enemy, or wins easy rounds
/// without a battle.
/// </summary>
public sealed class CycleBattleRoundUI : PopupPage
{
    public Button CloseButton;
    public CycleRoundNode LastNode;
    public CycleRoundNode CurrentNode;
    public CycleRoundNode NextNode;
    public Label CurrentEnemyName;
    public Label CurrentEnemyPosition;
    public PrizeRow Prizes;
    public Button StartButton;
    public Button SweepBattle;
    public Label SweepBattleTips;
    public Node CurrentDefeate;

    private static WorldMonster? Enemy => WorldMonsterManager.Instance?.CycleEnemy;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        StartButton.Click.Set(OnClickStartButton);
        SweepBattle.Click.Set(OnClickSweepButton);
    }

    protected override void _prepare_() => UpdateUI();

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_CLOSE_CYCLEBATTLESWEEP, UpdateUI);
        on.Hear(Player.OnCycleBattleInfoChanged, UpdateUI);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_CYCLE_BATTLE_ROAD_START_BTN, StartButton);
        this.ShowGuide(Guide.DATA_CYCLE_BATTLE_ROAD_BACK_BTN, CloseButton);
        this.ShowGuide(Const.TutorialChapter.CHAPTER_CYCLEBATTLE_ROUND_PAGE, StartButton);
        this.TellGuide(Guide.EVENT_CYCLE_BATTLE_ROAD_SHOW_END);
        this.TellGuide(Const.TutorialChapter.CHAPTER_CYCLEBATTLE_ROUND_PAGE);
    }

    /// <summary>
    /// Runs for the close button only. The start button hides the page directly, so the difficulty
    /// page doesn't open on the way into the world.
    /// </summary>
    protected override void Leave()
    {
        this.TellGuide(Guide.EVENT_CYCLE_BATTLE_ROAD_CLICK_BACK_BTN);
        base.Leave();
        MenuManager.Instance.showPage(Const.Menu.PAGE_CYCLE_BATTLE);
    }

    private static void OnClickSweepButton()
    {
        if (CanSweep)
            MenuManager.Instance.showPage(Const.Menu.PAGE_CYCLE_BATTLE_SWEEP);
        else
            Tip.Say("LOC_UI_CYCLEBATTLEROUNDUI_CURRENT_MOP_UP_ROUND_HAS_RECORDS_NEED_RESET");
    }

    private void UpdateUI()
    {
        // Round 0 means that every round of the current difficulty has been won.
        var isCleared = State.CurrentRound == 0;
        StartButton.Node.Active = SweepBattle.Node.Active = SweepBattleTips.Node.Active = !isCleared;
        CurrentDefeate.Active = isCleared;
        // A cleared gauntlet has no current round, so the last one is shown in its place, in grey.
        var round = isCleared ? Total : State.CurrentRound;
        if (Row(State.CurrentDifficulty, round) is not { } row)
            return;
        // A node hides itself when its number is out of range. In round 1 the left node gets 0 and
        // disappears; after the last round the right node gets Total + 1 and disappears.
        LastNode.Show(round - 1, isBeaten: true);
        CurrentNode.Show(round, isBeaten: isCleared);
        NextNode.Show(round + 1, isBeaten: false);
        CurrentEnemyName.Text = Team(State.CurrentDifficulty, round) is { } team ? Util._T(team.Name) : "";
        CurrentEnemyPosition.Text = Util.AreaOfRoad(State.EnemyPath);
        Prizes.Show(row.NormalAward, round);
        // Disabled only if no round at all can be skipped. At the highest difficulty with a best
        // round of 20, the limit is 14: in round 15 the button still works, but a click only shows
        // the tip about a reset. With a best round of 6 the limit is 0 and the button is disabled.
        SweepBattle.Disabled = SweepLimit < 1;
        if (CanSweep)
            SweepBattleTips.Text = Util.Fill("LOC_UI_CYCLEBATTLEROUNDUI_CAN_MOP_UP_TO_LAYER", SweepLimit);
        else
            SweepBattleTips.Text = Util._T(SweepLimit < 1 ? "LOC_UI_CYCLEBATTLEROUNDUI_MOPPING_UP_NOT_ENOUGH_ROUNDS" : "LOC_UI_CYCLEBATTLEROUNDUI_PLEASE_RESET");
    }

    private void OnClickStartButton()
    {
        // Difficulty 0 means that none has been chosen yet, and round 0 that all are won. In both
        // cases there is no enemy to ride to.
        if (State.CurrentDifficulty == 0 || State.CurrentRound == 0)
            return;
        if (Enemy == null)
        {
            Log.Warning("invalid cycle battle event, can't find monster.");
            return;
        }

        this.TellGuide(Guide.EVENT_CYCLE_BATTLE_ROAD_CLICK_START_BTN);
        this.TellGuide(Const.TutorialChapter.CHAPTER_CYCLEBATTLE_ROUND_PAGE);
        MenuManager.Instance.hidePage(PageName, _ => Util.EnterWorld(RideOut));
    }

    private void RideOut()
    {
        this.TellGuide(Guide.EVENT_CYCLE_BATTLE_ROAD_ENTER_WORLD);
        // Enemy asks the manager anew on each use, so the monster found at the click may be gone
        // once the world has been entered. Then the player just stays where they are.
        if (Enemy is { } enemy)
            WorldManager.Player?.GotoMonster(enemy.MonsterId);
    }
}
