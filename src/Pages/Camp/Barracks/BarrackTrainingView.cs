using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>
/// Shows the progress of the soldiers' training, with a button to finish it at once for gold. Only used with servers whose barracks train one group
/// of soldiers at a time. With other servers, <see cref="CampBarrackSoliderListUI"/> shows the training.
/// </summary>
public sealed class BarrackTrainingView : Component
{
    private const int Minute = 60;

    public Label TrainingNumber;
    public ProgressBar TrainingProgressBar;
    public Label TrainingTime;
    public Label ClearCost;
    public Button ClearButton;

    private static int Remaining => (int)Math.Max(0, (House.Barrack.State?.BuildingWorkLeftTime ?? 0) - House.Camp.GetPassedTime(CampType.BarrackCamp));

    protected override void OnWake() => ClearButton.Click.Set(OnClickClearButton);

    protected override void OnEnable() => TrainingNumber.Text = Util.Fill("LOC_UI_CAMP_BARRACK_TRAINING", House.Barrack.State?.OutputData ?? 0);

    protected override void OnUpdate()
    {
        if (House.Barrack.State is not { } state || Recruiting.Level is not { } level)
            return;
        float total = level.SoldiersTime * (state.OutputData / Recruiting.Unit);
        TrainingProgressBar.Value = (total - Remaining) / total;
        TrainingTime.SetClock(Remaining);
        ClearCost.SetNumber(Remaining / Minute);
        if (Remaining == 0 && Node.GetInParents<MenuPanel>()!.PageStatus == MenuPanel.Status.SHOW)
            ShowResult();
    }

    private static void ShowResult()
    {
        MenuManager.Instance.hidePage(Const.Menu.PAGE_CAMP_BARRACK_SOLDIERS);
        MenuManager.Instance.showPage(Const.Menu.PAGE_CAMP_BARRACK_SOLDIERS_RESULT);
    }

    private void OnClickClearButton()
    {
        if (!Good.HasGold(Remaining / Minute))
            return;
        this.Ask(MessageId.ReqClearCampBarrackCD, new ReqClearCampBarrackCD(), () =>
        {
            this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_CLICK_CLEAR_BTN);
            ShowResult();
        });
    }
}
