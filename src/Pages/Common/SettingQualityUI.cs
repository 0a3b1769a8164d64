using Hufu.Engine;
using Hufu.Game.Settings;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Lets the player choose the graphics quality, which takes effect in the next scene.</summary>
public sealed class SettingQualityUI : PopupPage
{
    public Button CloseButton;
    public Button OkButton;

    /// <summary>One button for each quality level, lowest first.</summary>
    public UIButtonName[] QualityButtons;

    private QualityPlan chosen;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        OkButton.Click.Set(Confirm);
        UIButtonName.LetChoose(QualityButtons, plan => Select((QualityPlan)plan));
    }

    protected override void _prepare_() => Select(SettingManager.Instance.QualityPlanSetting);

    private void Select(QualityPlan plan)
    {
        chosen = plan;
        UIButtonName.MarkChosen(QualityButtons, (int)plan);
    }

    private void Confirm()
    {
        if (chosen != SettingManager.Instance.QualityPlanSetting)
            SettingManager.Instance.ChangeQualityPlan(chosen);
        Leave();
    }
}
