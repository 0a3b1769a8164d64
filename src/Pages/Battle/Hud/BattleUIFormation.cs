using Hufu.Battle;
using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>The page on which the player places the legions. From here they can draw routes, start the fight at once, or retreat.</summary>
public sealed class BattleUIFormation : BattleUIBase
{
    private const int AUTO_COUNTDOWN_TIME = 10;

    /// <summary>Seconds for which the countdown shows 0 before the fight starts.</summary>
    private const float LastMoment = 0.1f;

    public Button FinishButton;
    public Button FastStartButton;
    public Button RetreatButton;
    public BattleUIForceInfo ForceInfo;
    public FormationManager Placing;
    public Label TimeLabel;

    /// <summary>Explains that units can be dragged to other positions.</summary>
    public Node Tip;
    public Label TipLabel;

    /// <summary>Raised when the player wants to draw routes.</summary>
    public event Action? onClick;

    public event Action? onFastStartClick;

    protected override string GuideName => PAGE_BATTLE_FORMATION_UI;

    public override void Show()
    {
        base.Show();
        if (Battle.Plan.IsAutoControl)
            StartTask(AutoCountdownStart());
    }

    protected override void Init()
    {
        FinishButton.Click.Set(OnStartClicked);
        FastStartButton.Click.Set(OnFastStartClicked);
        RetreatButton.Click.Set(Battle.OfferRetreat);
        RetreatButton.Node.Active = !Battle.Plan.IsTutorial;
        Tip.Active = !Battle.Plan.IsTutorial;
        FinishButton.Node.Active = !(TimeLabel.Node.Active = Battle.Plan.IsAutoControl);
        ForceInfo.Init(Battle);
        Placing.Init(Battle);
        Placing.Weighing += ShowCounters;
        ShowGuide(DATA_BATTLE_UI_FORMATION_START_BTN, FastStartButton);
        ShowGuide(DATA_BATTLE_UI_FORMATION_COMMAND_BTN, FinishButton);
    }

    private void ShowCounters(LegionControllerBase? weighed)
    {
        Battle.Stage.Legions.MarkEnemies(enemy => Counters.Edge(weighed, enemy));
        TipLabel.Text = Counters.Tip(weighed, "LOC_UI_BATTLE_FORMATION_TIP");
    }

    private IEnumerator<Wait> AutoCountdownStart()
    {
        for (var left = AUTO_COUNTDOWN_TIME; left >= 0; left--)
        {
            TimeLabel.Text = $"{left}";
            yield return Wait.Seconds(left > 0 ? 1 : LastMoment);
        }

        OnFastStartClicked();
    }

    private void OnStartClicked()
    {
        TellGuide(EVENT_BATTLE_UI_FORMATION_CLICK_COMMAND_BTN);
        onClick?.Invoke();
    }

    private void OnFastStartClicked()
    {
        TellGuide(EVENT_BATTLE_UI_FORMATION_CLICK_START_BTN);
        onFastStartClick?.Invoke();
    }
}
