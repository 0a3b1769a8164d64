using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Social;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.Voices;
using NetMsg;

namespace Hufu.Pages.Chat;

/// <summary>Shows the chat channels and an input line. The player's own messages appear when the server sends them back.</summary>
public sealed class ChatUI : PopupPage
{
    /// <summary>Number of lines shown for each channel.</summary>
    public const int ShownLines = 20;

    private const double MAX_SENDMESSAGE_LAG = 5;

    /// <summary>Maximum number of characters in a message, for languages with Latin letters. They need many more characters than Chinese.</summary>
    private const int LatinLetters = 300;
    private const int Letters = 30;

    /// <summary>The channels in the order of the tabs.</summary>
    private static readonly ChatType[] channels = [ChatType.WorldChat, ChatType.ForceChat, ChatType.UnionChat, ChatType.SystemChat, ChatType.ForceWarChat];

    public Node BackCollider;
    public Button ButtonClose;
    public InputField Input;
    public Button ButtonSend;
    public VoiceButton ButtonRecord;

    /// <summary>The country's voice room. Shown while at least one player is allowed to speak there.</summary>
    public Node NationPanel;

    public UIButtonName[] Tabs;

    /// <summary>Explains why the player can't write in this channel.</summary>
    public Label ChatTip;

    public ChatMessagePanelUI MessagePanel;

    private double lastCommitMessageTime = double.MinValue;

    public enum UIChannelType
    {
        World,
        Force,
        Union,
        System,
        NationWar,
    }

    /// <summary>Lets scripts replace the text to be sent. If the result is null, nothing is sent.</summary>
    public static Func<ChatUI, string, string?>? OnProcessSendText { get; set; }

    public ChatType CurrentChatType { get; private set; }

    public static UIChannelType GetUIChannelType(ChatType channel) => (UIChannelType)Math.Max(0, Array.IndexOf(channels, channel));

    /// <summary>Shows a channel with its newest lines.</summary>
    public void ChangeChannel(ChatType channel, bool force = false)
    {
        if (CurrentChatType == channel && !force)
            return;
        CurrentChatType = channel;
        UIButtonName.MarkChosen(Tabs, (int)GetUIChannelType(channel));
        CheckTalkState();
        MessagePanel.Show(Player.MostRecentMessage(channel, ShownLines));
    }

    protected override void _init_()
    {
        LeaveBy(BackCollider, ButtonClose.Node);
        ButtonSend.Click.Set(Send);
        ButtonRecord.MayTalk = () => Obstacle().Length == 0;
        ButtonRecord.Addressee = () =>
        {
            var channel = CurrentChatType;
            return (file, seconds) => ChatManager.Instance.SendChannelMessage(channel, MsgType.Voice, file, seconds);
        };
        ButtonRecord.StandOn(Input);
        Input.Submitted.Set((_, _) => Send());
        Input.Limit = BuildConfig.Instance.Lang is LocalizationManager.Language.VIETNAM or LocalizationManager.Language.ENGLISH ? LatinLetters : Letters;
        Input.Placeholder = Util.Fill("LOC_UI_FONT_CAHT_ONCLICK_INPUT_TITLE", Input.Limit);
        UIButtonName.LetChoose(Tabs, tab => ChangeChannel(channels[tab]));
        var isInWar = ChatManager.Instance.IsInWar;
        Tabs[(int)UIChannelType.NationWar].Node.Active = isInWar;
        CurrentChatType = isInWar ? ChatType.ForceWarChat : ChatType.WorldChat;
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnNewMessageCallback, TakeLine);
        on.Hear([Player.OnPlayerLevelChanged, Player.OnGuildChanged], CheckTalkState);
        on.Hear(Player.OnNotifyNationAnchorList, ShowRoom);
        ShowRoom();
        ChangeChannel(CurrentChatType, force: true);
    }

    protected override void _submit_() => Input.Value = "";

    private void TakeLine(ChatMessage line)
    {
        if (line.IsIn(CurrentChatType))
            MessagePanel.OnReceiveMessage(line);
    }

    private void ShowRoom() => NationPanel.Active = Player.AnchorsInfo.Count > 0;

    /// <summary>Returns the reason why the player can't write in this channel; empty if they can.</summary>
    private string Obstacle()
    {
        if (CurrentChatType == ChatType.SystemChat)
            return Util._T("LOC_UI_CHATUI_CURRENT_CHANNEL_NOT_ALLOW_CHAT");
        if (ChatManager.LevelRule is { Length: > 0 } rule)
            return rule;
        if (CurrentChatType == ChatType.UnionChat && Player.GuildId == 0)
            return Util._T("LOC_UI_CHATUI_JOIN_GUILD_CAN_SPEAL");
        return "";
    }

    private void CheckTalkState()
    {
        var obstacle = Obstacle();
        ChatTip.Text = obstacle;
        ChatTip.Node.Active = obstacle.Length > 0;
        Input.Node.Active = ButtonSend.Node.Active = obstacle.Length == 0;
        ButtonRecord.Node.Get<Sprite>()!.Gray = obstacle.Length > 0;
        if (PlatformUtils.IsKorea() || PlatformUtils.IsVietnam())
            ButtonRecord.Node.Active = false;
    }

    private void Send()
    {
        if (ProcessSendText(Input.Value) is not { } text)
            return;
        BadWordFilter.Instance.filter(text, '*', out var masked);
        ChatManager.Instance.SendChannelMessage(CurrentChatType, MsgType.Char, masked, masked.Length);
        Input.Value = "";
    }

    /// <summary>Returns the text to send; null if nothing can be sent now.</summary>
    private string? ProcessSendText(string text)
    {
        if (OnProcessSendText != null)
            return OnProcessSendText(this, text);
        if (string.IsNullOrWhiteSpace(text))
            return null;
        var wait = MAX_SENDMESSAGE_LAG - (Time.RealNow - lastCommitMessageTime);
        if (wait > 0)
        {
            Tip.Say("LOC_UI_CHATUI_SPEAK_TOO_FAST", Math.Ceiling(wait));
            return null;
        }

        lastCommitMessageTime = Time.RealNow;
        return text;
    }
}
