/*
 * Sends the entered code to the server and, if it is accepted, closes the page and announces the
 * transfer with an event.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Loginproto;

namespace Hufu.Pages.Login;

/// <summary>Transfers an account from an older server. The player enters the code they received there.</summary>
public sealed class CarryOnPanelUI : PopupPage
{
    public Node Bg;
    public InputField Code;
    public Button Ok;
    public Button Close;

    protected override void _init_()
    {
        LeaveBy(Bg, Close.Node);
        Ok.Click.Set(Send);
    }

    protected override void _prepare_() => Code.Value = "";

    private void Send()
    {
        if (Code.Value.Length == 0)
            return;
        MenuHelper.ShowWaiting();
        NetHelper.reqInheritAccount(Code.Value, answer =>
        {
            // Comes before the error check, so the indicator goes away whether the transfer worked
            // or not.
            MenuHelper.HideWaiting();
            // An error of the reply itself takes precedence over the one inside its data. Missing
            // data counts as code 0.
            var error = answer.Error != ErrorCode.NoError ? answer.Error : (ErrorCode)(answer.GetData<sc_inherit_account>()?.Error ?? 0);
            if (error != ErrorCode.NoError)
            {
                // The page stays open with the code still entered, so the player can correct it
                // and send it again.
                MenuHelper.ShowMessageBoxPage(Const.GetErrorCodeLoc((int)error));
                return;
            }

            Leave();
            MenuManager.Instance.sendEvent(GameInitializer.InheritedEvent);
        });
    }
}
