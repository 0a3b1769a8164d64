using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>A question that is answered with yes or no.</summary>
public class MessageBoxConfirmUI : MenuPanel
{
    private const string Clip = "message_box_in";

    /// <summary>Longer texts begin at the left.</summary>
    private const float LABEL_HIGHT = 56;

    public Node ColliderBackground;
    public Label MessageLabel;
    public Button YesButton;
    public Button NoButton;

    private Action<bool>? callback;
    private bool canCancel;

    public override bool tryBack()
    {
        Cancel();
        return true;
    }

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, Clip);
        setAnimationTransition(TRANSITION_HIDE, "@" + Clip);
        Events.Of(ColliderBackground).Click.Set(Cancel);
        YesButton.Click.Set(() => Answer(true));
        NoButton.Click.Set(() => Answer(false));
    }

    protected override void _prepare_()
    {
        if (InitialData is MenuHelper.MessageBoxConfirmDataWrapper data)
            Ask(data.Message, data.OkBtnLabel, data.CanCancel, data.Callback);
        else
            Log.Info("Page MessageBox display without value initial data");
        Audio.Play(Const.SoundEffect.WINDOW_POP);
    }

    protected void Ask(string message, string? yes, bool canCancel, Action<bool>? callback)
    {
        (this.canCancel, this.callback) = (canCancel, callback);
        MessageLabel.Text = message;
        MessageLabel.Align = MessageLabel.PrintedHeight > LABEL_HIGHT ? TextAlign.Left : TextAlign.Center;
        YesButton.Text = string.IsNullOrEmpty(yes) ? Util._T("LOC_UI_FONT_SANS_COMMON_OK_LABEL") : yes;
    }

    /// <summary>The first answer counts; taps while the box vanishes change nothing.</summary>
    protected virtual void Answer(bool isYes)
    {
        MenuManager.Instance.hidePage(PageName);
        var call = callback;
        callback = null;
        call?.Invoke(isYes);
    }

    private void Cancel()
    {
        if (canCancel)
            MenuManager.Instance.hidePage(PageName);
    }
}
