using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Keeps touches away while a server is asked. Short waits show nothing.</summary>
public sealed class WaitingUI : MenuPanel
{
    private const float QuietSeconds = 0.5f;
    private const float LetterSeconds = 0.3f;
    private const float LongestWait = 10;

    public Node Circle;
    public Label HintLabel;

    private bool closesItself;
    private string hint = "";
    private int letter;
    private float shownFor;
    private float letterFor;

    protected override void _prepare_()
    {
        var data = InitialData as MenuHelper.WaitingUIDataWrapper;
        closesItself = data?.isAutoClose ?? true;
        hint = Util._T("LOC_UI_WAITINGUI_WORDS");
        shownFor = 0;
        Circle.Active = HintLabel.Node.Active = false;
        CancelLater(Reveal);
        if (data is { isShowCircle: false })
            return;
        ShowNextLetter();
        CallLater(QuietSeconds, Reveal);
    }

    protected override void OnUpdate()
    {
        if (!IsShowed)
            return;
        if (HintLabel.Node.Active)
        {
            letterFor += Time.Delta;
            if (letterFor > LetterSeconds)
                ShowNextLetter();
            Turning.Turn(Circle);
        }

        shownFor += Time.Delta;
        if (closesItself && shownFor > LongestWait)
            MenuManager.Instance.hidePage(PageName);
    }

    private void Reveal() => Circle.Active = HintLabel.Node.Active = IsShowed;

    private void ShowNextLetter()
    {
        letterFor = 0;
        letter++;
        if (letter >= hint.Length)
            letter = 0;
        if (hint.Length > 0)
            HintLabel.Text = hint[letter].ToString();
    }
}
