using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;

namespace Hufu.Pages.Login;

/// <summary>Sends the log to the operators when the player asks for help. Then shows a number with which the operators can find the log.</summary>
public sealed class UploadLogPanelUI : PopupPage
{
    public Node BGObj;
    public Node CallBackObj;
    public Toggle EssentialLogButton;
    public Toggle DetailLogButton;
    public Button UploadLogButton;
    public Button CloseButton;
    public Node BoxColliderButton;
    public Label CallBackLabel;

    protected override void _init_()
    {
        EssentialLogButton.Changed.Set(static isOn => LogSystem.EssentialSelected = isOn);
        DetailLogButton.Changed.Set(static isOn => LogSystem.DetailSelected = isOn);
        UploadLogButton.Click.Set(Upload);
        LeaveBy(CloseButton.Node, BoxColliderButton);
    }

    protected override void _prepare_()
    {
        EssentialLogButton.Value = LogSystem.EssentialSelected;
        DetailLogButton.Value = LogSystem.DetailSelected;
        ShowResult(false);
    }

    private void ShowResult(bool isOver)
    {
        BGObj.Active = !isOver;
        CallBackObj.Active = isOver;
    }

    private void Upload()
    {
        if (!LogSystem.EssentialSelected && !LogSystem.DetailSelected)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_FONT_SANS_LOG_NO_SELECTED"));
            return;
        }

        MenuHelper.ShowWaiting(autoClose: false);
        LogSystem.UploadLog(RemoteConfig.Instance.LogUploadUrl ?? "", Finish, isAutomatic: false);
    }

    private void Finish(string error, string logId)
    {
        MenuHelper.HideWaiting();
        CallBackLabel.Text = error.Length > 0 ? Util._T("LOC_UI_FONT_SANS_LOG_UPLOAD_FAILED") : TellWhere(logId);
        ShowResult(true);
    }

    /// <summary>
    /// Returns a message with the number that the operators need to find the uploaded log. If the servers run on the player's own machine, the
    /// message contains the path of the log file instead.
    /// </summary>
    private static string TellWhere(string logId) => OwnRealm.Current == null
        ? Util.Fill("LOC_UI_FONT_SANS_LOG_SUEESEE", logId)
        : Util.Fill("LOC_UI_LOG_IS_AT", LogSystem.GetLogPath);
}
