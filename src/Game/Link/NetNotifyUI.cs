using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Net;

/// <summary>The notice about the connection, above everything else. It can only be left by its button, when it has one.</summary>
public sealed class NetNotifyUI : MenuPanel
{
    private const string Clip = "message_box_in";

    public Label LabelContent;
    public Button ButtonOK;

    /// <summary>Shows the text in place of an older notice.</summary>
    /// <param name="callback">Runs when the player confirms; without it there is no button.</param>
    public static void Show(string content, Action? callback) =>
        MenuManager.Instance.hidePage(
            Const.Menu.PAGE_NET_NOTIFY,
            _ => MenuManager.Instance.showPage(Const.Menu.PAGE_NET_NOTIFY, new InputData(content, callback)));

    public static void Hide() => MenuManager.Instance.hidePage(Const.Menu.PAGE_NET_NOTIFY);

    /// <summary>While there is no button the link is on its way back.</summary>
    public override bool tryBack()
    {
        if (ButtonOK.Node.Active)
            Confirm();
        return true;
    }

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, Clip);
        setAnimationTransition(TRANSITION_HIDE, "@" + Clip);
        ButtonOK.Click.Set(Confirm);
    }

    protected override void _prepare_()
    {
        var data = InitialData as InputData;
        LabelContent.Text = data?.Content ?? "";
        ButtonOK.Node.Active = data?.Callback != null;
    }

    /// <summary>The way back may take the page manager's pages down, so the notice goes without it.</summary>
    private void Confirm()
    {
        (InitialData as InputData)?.Callback?.Invoke();
        Node.Destroy();
    }

    private sealed record InputData(string Content, Action? Callback);
}
