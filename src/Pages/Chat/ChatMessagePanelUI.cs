using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Social;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Chat;

/// <summary>
/// The newest lines of a channel. If the player has scrolled back, new lines don't move the view. A button then shows how many new lines there are.
/// </summary>
public sealed class ChatMessagePanelUI : MessageList<ChatMessage, TextMessageFrame>
{
    private const int TextWidth = 440;

    /// <summary>If the player has scrolled back from the newest line by more than this distance, new lines don't move the view.</summary>
    private const float Slack = 30;

    public TextMessageFrame LeftFrame;
    public TextMessageFrame RightFrame;
    public TextMessageFrame LeftVoiceFrame;
    public TextMessageFrame RightVoiceFrame;
    public TextMessageFrame SystemFrame;
    public Button MessageTip;

    private int unread;

    /// <summary>Whether the player has scrolled back to older messages. New messages then don't move the list.</summary>
    public bool IsLock
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                return;
            unread = 0;
            MessageTip.Node.Active = false;
            ScrollToNewest();
        }
    }

    protected override int MostLines => ChatUI.ShownLines;

    protected override bool KeepsPlace => IsLock;

    /// <summary>Replaces all lines with those of another channel.</summary>
    public void Show(IEnumerable<ChatMessage> lines)
    {
        IsLock = false;
        Clear();
        foreach (var line in lines)
            Add(line);
    }

    public void OnReceiveMessage(ChatMessage line)
    {
        Add(line);
        if (line.Info.UserId == Player.PlayerId)
            IsLock = false;
        if (!IsLock)
            return;
        unread++;
        MessageTip.Text = Util.Fill("LOC_UI_CHATMESSAGEPANELUI_HAVE_NEW_MSG", unread);
        MessageTip.Node.Active = true;
    }

    protected override void OnWake()
    {
        MessageTip.Click.Set(() => IsLock = false);
        ScrollView.DragStarted.Add(() => IsLock = true);
    }

    protected override void Follow(Following on) => on.Hear(Const.UIEvents.EVENT_ON_SPEECH_TEXT_FINISH, Arrange);

    protected override void OnUpdate()
    {
        // Check whether the player has scrolled back to older messages. The DragStarted event isn't enough for this, because the mouse wheel doesn't
        // raise it.
        if (!ScrollView.IsMoving)
            IsLock = ScrolledBack > Slack;
        base.OnUpdate();
    }

    protected override TextMessageFrame Choose(ChatMessage message)
    {
        if (message.IsOfSystem)
            return SystemFrame;
        if (message.Info.UserId == Player.PlayerId)
            return message.IsVoiceMsg ? RightVoiceFrame : RightFrame;
        return message.IsVoiceMsg ? LeftVoiceFrame : LeftFrame;
    }

    protected override void Fill(TextMessageFrame line, ChatMessage message)
    {
        if (message.IsOfSystem)
            line.InitSystemMessage(message.Message, message.obj, TextWidth);
        else
            line.InitMessageFrame(message.Info, message.IsVoiceMsg, message.Message, message.Length, TextWidth);
    }
}
