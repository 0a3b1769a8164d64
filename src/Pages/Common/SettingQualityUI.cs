using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Offers how finely the world is drawn. The choice counts from the next scene on.</summary>
public sealed class SettingQualityUI : MenuPanel
{
    public Button CloseButton;
    public Button OkButton;

    /// <summary>One a plan, the lowest first.</summary>
    public UIButtonName[] QualityButtons;

    private QualityPlan chosen;

    public override bool tryBack()
    {
        Hide();
        return true;
    }

    protected override void _init_()
    {
        CloseButton.Click.Set(Hide);
        OkButton.Click.Set(Confirm);
        for (var i = 0; i < QualityButtons.Length; i++)
        {
            var plan = (QualityPlan)i;
            Events.Of(QualityButtons[i]).Click.Set(() => Select(plan));
        }
    }

    protected override void _prepare_() => Select(SettingManager.Instance.QualityPlanSetting);

    private void Select(QualityPlan plan)
    {
        chosen = plan;
        for (var i = 0; i < QualityButtons.Length; i++)
            QualityButtons[i].SetSelectedState(i == (int)plan);
    }

    private void Confirm()
    {
        if (chosen != SettingManager.Instance.QualityPlanSetting)
            SettingManager.Instance.ChangeQualityPlan(chosen);
        Hide();
    }

    private void Hide() => MenuManager.Instance.hidePage(PageName);
}
