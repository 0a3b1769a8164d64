/*
 * Connects the duel's controller to the widgets on screen. Init stores the controller, fills both
 * hero displays and subscribes to the controller's events. From then on, clicks go to the
 * controller as PushInput or Retreat, and its events come back to redraw the plan, show or hide
 * the buttons, fade the screen or show the result. The plan itself is kept in the controller, and
 * ShowInputs redraws it completely on each change.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Duel;

/// <summary>
/// The screen of a duel: both heroes, the plan for the five rounds with a button for each action, the rules, and finally the result.
/// </summary>
public sealed class VSUIPanel : GoSingleton<VSUIPanel>
{
    public Sprite BlackPage;
    public VSUIHero MyHero;
    public VSUIHero OpponentHero;
    public VSInputInfo[] RoundInput;
    public Node RoundHint;
    public Node ButtonRoot;
    public Button Input1Button;
    public Button Input2Button;
    public VSUltraButton UltraButton;
    public ProgressBar TimeProgress;
    public VSResult ResultPage;

    /// <summary>Nodes that are hidden when the result is shown.</summary>
    public Node[] VSSettlementFalseObj;
    public Button QuitReplayButton;
    public Button CounterButton;
    public Node CounterPanel;
    public Button CloseCounterButton;

    private VSController2? duel;
    private int mStartQi;

    public void Init(VSController2 controller)
    {
        duel = controller;
        // Must be read before the first round changes CurrentQP. ShowInputs counts from round 0,
        // so starting from a later value would count played rounds twice.
        mStartQi = controller.LeftHero.CurrentQP;
        MyHero.Init(duel.LeftHero);
        OpponentHero.Init(duel.RightHero);
        ButtonRoot.Active = false;
        QuitReplayButton.Node.Active = duel.IsReplay;
        ShowInputs(duel);
        BindButtons(duel);

        // The buttons stay hidden until the charge starts. In a replay the controller never
        // enables them.
        duel.OnInputEnabled += isOn => ButtonRoot.Active = isOn;
        duel.OnInputUpdated += () => ShowInputs(controller);
        duel.OnShowBlack += Fade;
        duel.OnShowResult += victory => ShowResult(controller, victory);
        Guiding.Show(Guide.TYPE_BATTLE_VS, Guide.DATA_BATTLE_VS_INPUT_BTN_1, Input1Button);
    }

    protected override void _init() => MenuManager.Instance.WaysBack.Add(GoBack);

    protected override void _release() => MenuManager.Existing?.WaysBack.Remove(GoBack);

    /// <summary>
    /// Shows 0 before Init. At 15.5 of 31 seconds the bar is half full, and the clamp keeps it full
    /// if the duel lasts longer.
    /// </summary>
    protected override void OnUpdate() => TimeProgress.Value = Math.Clamp((duel?.CurrentTime ?? 0) / VSController2.VS_TIME, 0, 1);

    private void BindButtons(VSController2 duel)
    {
        Input1Button.Click.Set(() =>
        {
            Guiding.Tell(Guide.TYPE_BATTLE_VS, Guide.EVENT_BATTLE_VS_CLICK_ATTACK_BTN);
            duel.PushInput(VSInputType.ATTACK);
        });
        Input2Button.Click.Set(() => duel.PushInput(VSInputType.DEFENCE));
        // PushInput doesn't check the gauge. SetEnabled deactivates this collider while the
        // planned gauge is too low.
        Events.Of(UltraButton.ColliderObject).Click.Set(() => duel.PushInput(VSInputType.ULTRA));
        ResultPage.ReturnButton.Click.Set(duel.Retreat);
        QuitReplayButton.Click.Set(duel.Retreat);
        CounterButton.Click.Set(ToggleRules);
        CloseCounterButton.Click.Set(ToggleRules);
    }

    /// <summary>Handles the back key: leaves a replay or the result page. During the player's own duel, offers to quit the game instead.</summary>
    private void GoBack()
    {
        // Open rules are closed first, so one press of the back key never also leaves the duel.
        if (CounterPanel.Active)
            ToggleRules();
        else if (QuitReplayButton.Node.ActiveInTree || ResultPage.ReturnButton.Node.ActiveInTree)
            duel!.Retreat();
        else
            MenuHelper.OfferToQuit();
    }

    private void ToggleRules() => CounterPanel.Active = !CounterPanel.Active;

    private void Fade(bool toBlack, float seconds)
    {
        // Otherwise an unfinished fade would compete with the new one for the same sprite.
        Tween.StopAll(BlackPage.Node);
        Tween.Fade(BlackPage, toBlack ? 1 : 0, seconds).InRealTime();
    }

    private void ShowInputs(VSController2 duel)
    {
        var gauge = mStartQi;
        for (var i = 0; i < RoundInput.Length; i++)
        {
            // GetInput reads the left hero's planned actions by index, so it mustn't be called for
            // rounds without one.
            if (i >= duel.CurrentInputRound)
            {
                RoundInput[i].Reset();
                continue;
            }

            var input = duel.GetInput(isLeft: true, i);
            RoundInput[i].Show(input, isDone: i < duel.CurrentRound);
            // Starting at 0, DEFENCE, ATTACK, DEFENCE gives 2, if MAX_QP allows it.
            gauge = input switch { VSInputType.ULTRA => gauge - VSHero2.ULTRA_QP, VSInputType.DEFENCE => Math.Min(gauge + 1, VSHero2.MAX_QP), _ => gauge };
        }

        MyHero.PlannedGauge = gauge;
        UltraButton.SetEnabled(gauge >= VSHero2.ULTRA_QP);
        // With all rounds planned, the index would be past the end of RoundInput.
        if (RoundHint.Active = duel.CurrentInputRound < RoundInput.Length)
            RoundHint.LocalPosition = RoundInput[duel.CurrentInputRound].Node.LocalPosition;
        MyHero.UpdateInputs(duel, isLeft: true);
        OpponentHero.UpdateInputs(duel, isLeft: false);
    }

    private void ShowResult(VSController2 duel, int victory)
    {
        foreach (var piece in VSSettlementFalseObj)
            piece.Active = false;
        // GoBack checks this panel before the return button.
        CounterPanel.Active = false;
        ResultPage.Show(duel, victory);
    }
}
