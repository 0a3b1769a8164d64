using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Blocks input while a request is waiting for its reply. After a moment it also shows an animation.</summary>
public sealed class WaitingUI : MenuPanel
{
    private const float QuietSeconds = 0.5f;
    private const float StepSeconds = 0.3f;

    public Node Circle;
    public Label HintLabel;

    private bool closesItself;
    private string[] steps = [];
    private int step;
    private float shownFor;
    private float stepFor;

    protected override void _prepare_()
    {
        var data = InitialData as MenuHelper.WaitingUIDataWrapper;
        closesItself = data?.isAutoClose ?? true;
        steps = StepsOf(Util._T("LOC_UI_WAITINGUI_WORDS"));
        shownFor = 0;
        Circle.Active = HintLabel.Node.Active = false;
        CancelLater(Reveal);
        if (data is { isShowCircle: false })
            return;
        ShowNextStep();
        CallLater(QuietSeconds, Reveal);
    }

    protected override void OnUpdate()
    {
        if (!IsShowed)
            return;
        if (HintLabel.Node.Active)
        {
            stepFor += Time.Delta;
            if (stepFor > StepSeconds)
                ShowNextStep();
            Turning.Turn(Circle);
        }

        shownFor += Time.Delta;
        if (closesItself && shownFor > OpenQuestions.LongestWait)
            MenuManager.Instance.hidePage(PageName);
    }

    private void Reveal() => Circle.Active = HintLabel.Node.Active = IsShowed;

    private void ShowNextStep()
    {
        stepFor = 0;
        step++;
        if (step >= steps.Length)
            step = 0;
        if (steps.Length > 0)
            HintLabel.Text = steps[step];
    }

    /// <summary>
    /// Splits the hint into the parts that appear one after another: words in languages with spaces, single characters in all others.
    /// </summary>
    private static string[] StepsOf(string hint) =>
        hint.Contains(' ') ? hint.Split(' ') : [.. hint.Select(static sign => sign.ToString())];
}
