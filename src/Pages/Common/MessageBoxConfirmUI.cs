using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>A question that is answered with yes or no.</summary>
public sealed class MessageBoxConfirmUI : PopupPage
{
    private const string Clip = "message_box_in";

    /// <summary>Maximum height of a text that is centered. Taller texts are aligned to the left.</summary>
    private const float LABEL_HIGHT = 56;

    public Node ColliderBackground;
    public Label MessageLabel;
    public Button YesButton;
    public Button NoButton;

    private MenuHelper.MessageBoxConfirmDataWrapper? question;

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, Clip);
        setAnimationTransition(TRANSITION_HIDE, "@" + Clip);
        LeaveBy(ColliderBackground);
        YesButton.Click.Set(() => Answer(true));
        NoButton.Click.Set(() => Answer(false));
    }

    protected override void _prepare_()
    {
        question = InitialData as MenuHelper.MessageBoxConfirmDataWrapper;
        if (question == null)
            Log.Info("Page MessageBox display without value initial data");
        else
            Ask(question);
        Audio.Play(Const.SoundEffect.WINDOW_POP);
    }

    protected override void Leave()
    {
        if (question is not { CanCancel: false })
            base.Leave();
    }

    private void Ask(MenuHelper.MessageBoxConfirmDataWrapper asked)
    {
        MessageLabel.Text = asked.Message;
        MessageLabel.Align = MessageLabel.PrintedHeight > LABEL_HIGHT ? TextAlign.Left : TextAlign.Center;
        YesButton.Text = string.IsNullOrEmpty(asked.OkBtnLabel) ? Util._T("LOC_UI_FONT_SANS_COMMON_OK_LABEL") : asked.OkBtnLabel;
    }

    /// <summary>Closes the box and reports the answer. Further clicks while the box is closing have no effect.</summary>
    private void Answer(bool isYes)
    {
        base.Leave();
        var call = question?.Callback;
        question = null;
        call?.Invoke(isYes);
    }
}
