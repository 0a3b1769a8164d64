/*
 * Keeps a short list of recent messages up to date, together with the unread count and the voice
 * buttons. Refresh rebuilds everything from the current state, while the subscriptions made in
 * Follow bring in single changes. Messages from both paths go through TakeLine, so the siege
 * filter applies equally to old and new ones. The list inherited from MessageList gets its rows
 * through Choose and Fill.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Social;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Main;

/// <summary>Shows the newest messages of all channels, the number of unread private messages, and the buttons of the country's voice room.</summary>
public sealed class ChatPreview : MessageList<ChatMessage, ChatPreviewRow>
{
    private const int Width = 558;
    /// <summary>
    /// The background is wider when the platform supports voice chat, since the two voice buttons
    /// are shown then.
    /// </summary>
    private const int WidthWithVoices = 636;

    public Button Bg;
    public ChatPreviewRow MessageTemplate;
    public Button NationMicButton;
    public Sprite NationMicMark;
    public Button NationSpeakerButton;
    public Sprite NationSpeakerMark;
    public Node Unread;
    public Label Count;

    protected override int MostLines => 5;

    protected override void OnWake()
    {
        Door.Offer(Bg, PAGE_CHAT);
        Door.Offer(ScrollView, PAGE_CHAT);
        // Both voice buttons just tell the player that the feature is locked. Their sprites and
        // texts still reflect the state in ChatManager.
        NationMicButton.Click.Set(TellLocked);
        NationSpeakerButton.Click.Set(TellLocked);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnNewMessageCallback, TakeLine);
        on.Hear(Player.OnUnreadChange, ShowUnread);
        on.Hear(Player.OnNotifyNationAnchorList, ShowRoom);
    }

    protected override void Refresh()
    {
        // Without clearing first, the messages fetched below would be added a second time on each
        // refresh.
        Clear();
        // The filter in TakeLine runs after the messages are fetched, so fewer can appear: if two
        // of five are siege messages and the player is in no siege, three remain.
        Player.MostRecentAllMessage(MostLines).ForEach(TakeLine);
        ShowUnread();
        var chat = ChatManager.Instance;
        var hasVoices = PlatformUtils.IsEnableChatVoice();
        // In Korea and Vietnam the microphone is shown as closed even if ChatManager reports it as
        // enabled.
        var isMicOpen = chat.IsEnableNationMic && !PlatformUtils.IsKorea() && !PlatformUtils.IsVietnam();
        ShowSwitch(NationSpeakerButton, NationSpeakerMark, chat.IsEnableNationSpeaker ? "OpenSpeaker" : "CloseSpeaker",
            chat.IsEnableNationSpeaker ? "LOC_UI_CHATPREVIEWUI_LISTEN" : "LOC_UI_CHATPREVIEWUI_MUTE");
        ShowSwitch(NationMicButton, NationMicMark, isMicOpen ? "OpenMic" : "CloseMic",
            isMicOpen ? "LOC_UI_CHATPREVIEWUI_ANCHOR" : "LOC_UI_CHATPREVIEWUI_CLOSE_WHEAT");
        NationSpeakerButton.Node.Active = NationMicButton.Node.Active = hasVoices;
        Bg.Node.Get<Sprite>()!.Width = hasVoices ? WidthWithVoices : Width;
    }

    protected override ChatPreviewRow Choose(ChatMessage message) => MessageTemplate;

    protected override void Fill(ChatPreviewRow line, ChatMessage message) => line.Show(message);

    private static void ShowSwitch(Button button, Sprite mark, string sprite, string key)
    {
        mark.SpriteName = sprite;
        button.Text = Util._T(key);
    }

    private static void TellLocked() => Tip.Say("LOC_UI_COMMON_LOCKED");

    /// <summary>Adds a message. Siege messages appear only while the player is in a siege.</summary>
    private void TakeLine(ChatMessage line)
    {
        if (line.Channel != ChatType.ForceWarChat || ChatManager.Instance.IsInWar)
            Add(line);
    }

    /// <summary>
    /// Shows the buttons of the country's voice room if at least one player is allowed to speak there. Otherwise hides the buttons.
    /// </summary>
    private void ShowRoom(List<UserBriefInfo> anchors) =>
        NationSpeakerButton.Node.Active = NationMicButton.Node.Active = anchors.Count > 0;

    private void ShowUnread()
    {
        var unread = Player.GetTotalUnreadNum();
        Unread.Active = unread > 0;
        // 99 is still shown as a number, and 100 becomes "99+". At zero the text is set too, but
        // the mark is hidden.
        Count.Text = unread > 99 ? "99+" : Util.GetNumber(unread);
    }
}
