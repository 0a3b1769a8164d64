using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.Social;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Voices;

/// <summary>
/// Records a voice message while it is held down. Releasing it on the button sends the message, releasing it beside the button cancels it. Hidden in
/// builds without voice messages.
/// </summary>
public sealed class VoiceButton : Component
{
    private const int Recording = 0;
    private const int Cancelling = 2;

    private Vector2 finger;
    private bool isRecording;
    private bool isCancelled;

    public delegate void VoiceSender(string fileId, int seconds);

    /// <summary>Returns whether the player may speak. Checked each time the button is pressed or released.</summary>
    public Func<bool> MayTalk { get; set; } = static () => true;

    /// <summary>Returns the method that sends a recording to the open chat, or null if no chat is open.</summary>
    public Func<VoiceSender?>? Addressee { get; set; }

    /// <summary>
    /// Makes room for the button at the end of an input field. Does nothing in builds without voice messages, because the button is hidden there.
    /// </summary>
    public void StandOn(InputField field)
    {
        if (!PlatformUtils.IsEnableChatVoice())
            return;
        var width = Node.Get<Widget>()!.Width;
        var text = field.Label!;
        text.Width -= width;
        text.Node.LocalPosition -= new Vector3(width / 2, 0, 0);
    }

    protected override void OnWake()
    {
        Node.Active = PlatformUtils.IsEnableChatVoice();
        Events.Of(Node).Press.Set(Press);
        Events.Of(Node).Drag.Set(Drag);
    }

    protected override void OnDisable()
    {
        if (isRecording)
            End(isCancelled: true);
    }

    private static void Show(int kind)
    {
        MenuManager.Instance.hidePage(PAGE_CHAT_INDICATOR);
        MenuManager.Instance.showPage(PAGE_CHAT_INDICATOR, kind);
    }

    private void Press(bool isDown)
    {
        if (isRecording)
            End(isCancelled);
        else if (isDown && MayTalk())
            Begin();
    }

    private void Begin()
    {
        isRecording = true;
        isCancelled = false;
        finger = UiInput.LastTouch;
        Show(Recording);
        ChatManager.Instance.OnStartRecord.Raise();
        VoiceManager.Instance.StartRecordVoiceMessage();
    }

    private void Drag(Vector2 way)
    {
        finger += way;
        var isBeside = Vector2.Distance(finger, new Vector2(Node.Position.X, Node.Position.Y)) > Node.Get<Widget>()!.Width / 2;
        if (!isRecording || isBeside == isCancelled)
            return;
        isCancelled = isBeside;
        Show(isBeside ? Cancelling : Recording);
    }

    private void End(bool isCancelled)
    {
        isRecording = false;
        MenuManager.Instance.hidePage(PAGE_CHAT_INDICATOR);
        if (isCancelled || !MayTalk())
        {
            VoiceManager.Instance.CancelRecordVoiceMessage();
            return;
        }

        // Choose the chat now, because the player may open a different chat during the upload.
        var send = Addressee?.Invoke();
        VoiceManager.Instance.StopRecordVoiceMessage((error, fileId, seconds) =>
        {
            if (error.Length == 0)
                send?.Invoke(fileId, (int)seconds);
        });
    }
}
