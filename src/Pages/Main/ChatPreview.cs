using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Social;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Main;

/// <summary>The newest lines of all channels, how many private ones are unread, and the switches of the country's voice room.</summary>
public sealed class ChatPreview : MessageList<ChatMessage, ChatPreviewRow>
{
    private static readonly Vector2 sizeOfSilence = new(92, 92);
    private static readonly Vector2 size = new(558, 136);
    private static readonly Vector2 sizeWithVoices = new(636, 136);

    public Button Bg;
    public ChatPreviewRow MessageTemplate;
    public Button NationMicButton;
    public Sprite NationMicMark;
    public Button NationSpeakerButton;
    public Sprite NationSpeakerMark;
    public Node Unread;
    public Label Count;

    private Sprite plate;

    protected override int MostLines => 5;

    protected override void OnWake()
    {
        plate = Bg.Node.Get<Sprite>()!;
        Door.Offer(Bg, PAGE_CHAT);
        Door.Offer(ScrollView, PAGE_CHAT);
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
        Clear();
        Player.MostRecentAllMessage(MostLines).ForEach(TakeLine);
        ShowUnread();
        var chat = ChatManager.Instance;
        var hasVoices = PlatformUtils.IsEnableChatVoice();
        var isMicOpen = chat.IsEnableNationMic && !PlatformUtils.IsKorea() && !PlatformUtils.IsVietnam();
        ShowSwitch(NationSpeakerButton, NationSpeakerMark, chat.IsEnableNationSpeaker ? "OpenSpeaker" : "CloseSpeaker",
            chat.IsEnableNationSpeaker ? "LOC_UI_CHATPREVIEWUI_LISTEN" : "LOC_UI_CHATPREVIEWUI_MUTE");
        ShowSwitch(NationMicButton, NationMicMark, isMicOpen ? "OpenMic" : "CloseMic",
            isMicOpen ? "LOC_UI_CHATPREVIEWUI_ANCHOR" : "LOC_UI_CHATPREVIEWUI_CLOSE_WHEAT");
        NationSpeakerButton.Node.Active = NationMicButton.Node.Active = hasVoices;
    }

    /// <summary>As long as nobody has spoken, only its icon is there.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (NationSpeakerButton.Node.Active)
            plate.Size = sizeWithVoices;
        else
            plate.Size = IsSilent ? sizeOfSilence : size;
    }

    protected override ChatPreviewRow Choose(ChatMessage message) => MessageTemplate;

    /// <summary>Older messages stay as long as they are seen in full.</summary>
    protected override void Fill(ChatPreviewRow line, ChatMessage message)
    {
        var room = ScrollView.Panel.ClipSize.Y;
        line.Show(message, room);
        foreach (var row in Lines.Reverse())
        {
            room -= row.Text.PrintedHeight;
            row.Node.Active = room >= 0;
        }
    }

    private static void ShowSwitch(Button button, Sprite mark, string sprite, string key)
    {
        mark.SpriteName = sprite;
        button.Text = Util._T(key);
    }

    private static void TellLocked() => Tip.Say("LOC_UI_COMMON_LOCKED");

    /// <summary>Lines of a siege are for those who are in one.</summary>
    private void TakeLine(ChatMessage line)
    {
        if (line.Channel != ChatType.ForceWarChat || ChatManager.Instance.IsInWar)
            Add(line);
    }

    /// <summary>The room is open as long as somebody may speak there.</summary>
    private void ShowRoom(List<UserBriefInfo> anchors) =>
        NationSpeakerButton.Node.Active = NationMicButton.Node.Active = anchors.Count > 0;

    private void ShowUnread()
    {
        var unread = Player.GetTotalUnreadNum();
        Unread.Active = unread > 0;
        Count.Text = unread > 99 ? "99+" : Util.GetNumber(unread);
    }
}
