/*
 * Shows the text from its initial data, which is either a MessageBoxDataWrapper or another object
 * whose ToString supplies the message. The background and both buttons close the page in the same
 * way, so the callback that _submit_ invokes can't tell which one was used.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Common;

/// <summary>A message with one button. Shows all errors reported by the servers, and most short messages.</summary>
public sealed class MessageBoxUI : PopupPage
{
    public Node ColliderBackground;
    public Label MessageLabel;
    public Label TitleLabel;
    public Button Ok;
    public Button Close;

    private MenuHelper.MessageBoxDataWrapper? data;

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "message_box_in");
        LeaveBy(ColliderBackground, Close.Node, Ok.Node);
    }

    protected override void _prepare_()
    {
        data = InitialData as MenuHelper.MessageBoxDataWrapper;
        if (InitialData == null)
        {
            Log.Info("Page MessageBox display without value initial data");
        }
        else
        {
            MessageLabel.Text = $"[D4CFAA]{data?.Message ?? InitialData.ToString()}[-]";
            TitleLabel.Text = string.IsNullOrEmpty(data?.Title) ? Util._T("LOC_MESSAGEBOXUI_TITLE") : data.Title;
        }

        // Compared with false because data is null for a plain object; the sound then plays too.
        // Only a wrapper that forbids it keeps the box silent.
        if (data?.AllowSoundEffect != false)
            Audio.Play(Const.SoundEffect.ERROR_TIP);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_MESSAGE_BOX_OK_BTN, Ok);
        this.TellGuide(EVENT_MESSAGE_BOX_SHOW_END);
    }

    protected override void _submit_()
    {
        data?.Callback?.Invoke();
        this.TellGuide(EVENT_MESSAGE_BOX_HIDE);
    }
}
