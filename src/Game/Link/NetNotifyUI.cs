using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Net;

/// <summary>A message about the connection, shown above everything else. The player can only close it with its button, if there is one.</summary>
public sealed class NetNotifyUI : MenuPanel
{
    private const string Clip = "message_box_in";

    public Label LabelContent;
    public Button ButtonOK;

    /// <summary>Shows a message and replaces an older one.</summary>
    /// <param name="callback">Called when the player confirms. If null, there is no button.</param>
    public static void Show(string content, Action? callback) =>
        MenuManager.Instance.hidePage(
            Const.Menu.PAGE_NET_NOTIFY,
            _ => MenuManager.Instance.showPage(Const.Menu.PAGE_NET_NOTIFY, new InputData(content, callback)));

    public static void Hide() => MenuManager.Instance.hidePage(Const.Menu.PAGE_NET_NOTIFY);

    /// <summary>Makes the back key work like the message's button. If the message has no button, the key does nothing.</summary>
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

    private void Confirm()
    {
        (InitialData as InputData)?.Callback?.Invoke();
        Node.Destroy();
    }

    private sealed record InputData(string Content, Action? Callback);
}
