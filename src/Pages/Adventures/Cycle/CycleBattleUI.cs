/*
 * Lets the player browse difficulties locally and commits to one only when the start button is
 * clicked. The selection lives in this page, while progress, unlocked difficulties and remaining
 * resets come from the shared state in CycleRounds. A first start runs through two requests in a
 * row, one to choose the difficulty and one to fetch the enemy, before the round page opens. If a
 * gauntlet is already running, the start button goes straight to that page. A change of the shared
 * state redraws everything through UpdateUi.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Pages.Adventures.CycleRounds;

namespace Hufu.Pages.Adventures;

/// <summary>
/// The entrance to the gauntlet, a series of battles. Here the player chooses a difficulty and starts, continues or resets the gauntlet.
/// </summary>
public sealed class CycleBattleUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public CycleDifficulty[] DifficultyButtons;
    public Label CurrentRoundLabel;
    public Label ResetTimesLabel;
    public Button ResetButton;
    public Button StartButton;

    /// <summary>The selected difficulty, counted from 1.</summary>
    private int selected;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        // Places count from 0 but difficulties from 1, so the first card stands for difficulty 1.
        foreach (var (place, card) in DifficultyButtons.Index())
            Events.Of(card).Click.Set(() => OnClickDifficultyButton(place + 1));
        ResetButton.Click.Set(OnClickResetButton);
        StartButton.Click.Set(OnClickStartButton);
    }

    protected override void _prepare_() => UpdateUi();

    protected override void Follow(Following on) => on.Hear(Player.OnCycleBattleChanged, UpdateUi);

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_CYCLE_BATTLE_DIFFICULTY_BTN_1, DifficultyButtons[0]);
        this.ShowGuide(Const.TutorialChapter.CHAPTER_CYCLEBATTLE_PAGE_BUTTON, StartButton);
        this.TellGuide(Guide.EVENT_CYCLE_BATTLE_SHOW_END);
        this.TellGuide(Const.TutorialChapter.CHAPTER_CYCLEBATTLE_PAGE);
    }

    private static void Refuse(string key) => MenuHelper.ShowMessageBoxPage(Util._T(key));

    private void UpdateUi()
    {
        ResetTimesLabel.SetNumber(State.ResetTimes);
        foreach (var (place, card) in DifficultyButtons.Index())
            card.Show(place + 1);
        // Drops whatever the player was browsing and returns to the running difficulty, or to 1 if
        // none is running.
        UpdateSelect(Math.Max(1, State.CurrentDifficulty));
    }

    /// <summary>Selects a difficulty and shows its current round. If the difficulty is locked, the text about the round doesn't change.</summary>
    private void UpdateSelect(int difficulty)
    {
        selected = difficulty;
        foreach (var (place, card) in DifficultyButtons.Index())
            card.SelectedFrame.Active = place + 1 == difficulty;
        if (difficulty > Math.Max(1, State.MaxDifficulty))
            return;
        // Only the running difficulty has progress. If difficulty 2 is in round 7, its card shows
        // round 7 and an unlocked difficulty 1 shows round 1. A current round of 0 means that all
        // rounds are won.
        var round = difficulty == State.CurrentDifficulty ? State.CurrentRound : 1;
        CurrentRoundLabel.Text = round == 0 ? Util._T("LOC_UI_CYCLEBATTLEUI_CURRENT_LEVEL_ALL_PASS") : Util.Fill("LOC_UI_CYCLE_BATTLE_ROUND", round, TotalOf(difficulty));
    }

    private void OnClickDifficultyButton(int difficulty)
    {
        UpdateSelect(difficulty);
        if (difficulty == 1)
            this.TellGuide(Guide.EVENT_CYCLE_BATTLE_CLICK_DIFF_BTN_1);
    }

    private void OnClickResetButton()
    {
        if (State.ResetTimes < 1)
        {
            Refuse("LOC_UI_CYCLE_BATTLE_RESET_TIMES_USED_UP");
            return;
        }

        // Nothing is sent until the player confirms. The page is redrawn when the reply arrives.
        MenuHelper.Confirm(Util._T("LOC_UI_CYCLE_BATTLE_RESET_WARNING"), () => this.Ask(MessageId.ReqRefresshCycle, null, UpdateUi));
    }

    private void OnClickStartButton()
    {
        this.TellGuide(Const.TutorialChapter.CHAPTER_CYCLEBATTLE_PAGE_BUTTON);
        // The order of the checks decides which message appears. With difficulty 2 running and 2
        // as the highest unlocked, a click on start with 3 selected reports the lock, while 1 is
        // refused because another difficulty is running. Only the running difficulty gets as far
        // as the check for round 0.
        if (selected > State.MaxDifficulty)
            Refuse("LOC_UI_CYCLE_BATTLE_DIFFICULTY_LOCK");
        else if (State.CurrentDifficulty == 0)
            MenuManager.Instance.Ask(MessageId.ReqSelectCycleDiff, new ReqSelectCycleDiff { Difficulty = (uint)selected }, AskForEnemy);
        else if (selected != State.CurrentDifficulty)
            Refuse("LOC_UI_CYCLE_BATTLE_DIFFICULTY_SELECTED");
        else if (State.CurrentRound == 0)
            Refuse("LOC_UI_CYCLE_BATTLE_ROUND_END");
        else
            GoToRound();
    }

    /// <summary>
    /// Requests the enemy of the round. The reply is stored even if the player has left the page, because the round can't be fought without it.
    /// </summary>
    private void AskForEnemy() => MenuManager.Instance.Ask(MessageId.ReqCycleBattleInfo, null, (CycleBattleInfoAck enemy) =>
    {
        // Must come before GoToRound, because the round page reads this state as soon as it opens.
        // The check of IsShowed keeps that page from popping up after the player has left.
        State.UpdateCycleBattleInfo(enemy);
        if (IsShowed)
            GoToRound();
    });

    private void GoToRound()
    {
        Leave();
        MenuManager.Instance.showPage(Const.Menu.PAGE_CYCLE_BATTLE_ROUND);
    }
}
