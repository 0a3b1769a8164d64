/*
 * Fills one chat line either with a player's message or with a system message, and sizes its
 * bubble to the text. Both entry methods store the width limit and then call Write, which measures
 * the label. A frame can be filled again, so callbacks that arrive late first check that their
 * message is still the one shown. Frames with a Speaker sprite are voice lines: tapping the bubble
 * starts or stops playback, and the sprite's colour is the only record of which state the frame is
 * in.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.Voices;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Social;

/// <summary>One line of a chat: a text or voice message with its sender, or a system message.</summary>
public sealed partial class TextMessageFrame : Component
{
    /// <summary>
    /// Smallest width of the label in a voice line, not counting the margins of the bubble.
    /// </summary>
    private const int VOICE_MIN_WIDTH = 240;
    private const float Padding = 20;

    /// <summary>Longer texts are cut off. They can only come from a modified client.</summary>
    private const int MostLetters = 300;

    private const string ColorOfName = "E5A94E";
    private const string ColorOfLinks = "7FD68E";

    private static readonly Color playing = new(52 / 255f, 110 / 255f, 218 / 255f, 1);
    private static readonly Color notPlaying = new(63 / 255f, 63 / 255f, 63 / 255f, 1);

    public Label SenderMessage;
    public Sprite TextBg;
    public Label? SenderName;
    public Label? Level;
    public Image? SenderIcon;
    public Sprite? TextCorner;
    public Sprite? TextIcon;
    public Sprite? Speaker;
    public Label? Duration;

    private readonly Following on = new();
    /// <summary>
    /// Kept in a field because Write needs it again when the text of a voice message arrives later.
    /// </summary>
    private int maxWidth;

    /// <summary>The sender. Null for system messages.</summary>
    public FriendInfo? UserInfo { get; private set; }

    /// <summary>Id of the recording. Empty for text messages.</summary>
    public string FileID { get; private set; } = "";

    public void InitMessageFrame(FriendInfo userInfo, bool isVoiceMsg, string message, int voiceDuration, int maxWidth)
    {
        UserInfo = userInfo;
        // For a voice message, the message parameter holds the id of the recording and not a text.
        FileID = isVoiceMsg ? message : "";
        this.maxWidth = maxWidth;
        ShowBubble((int)userInfo.PlatformId);
        SenderName?.Text = NameOf(userInfo);
        Level?.SetNumber(userInfo.Level);
        ResourceManager.getPlayerIcon((int)userInfo.Icon, icon =>
        {
            if (UserInfo == userInfo)
                SenderIcon.Alive()?.Texture = icon;
        });
        // The dot is a placeholder until the recording is converted to text, and it stays if the
        // conversion reports an error.
        Write(isVoiceMsg ? "." : message);
        if (!isVoiceMsg)
            return;
        Duration?.Text = $"{Math.Max(0, voiceDuration)}'";
        Speaker?.Color = notPlaying;
        VoiceManager.Instance.GetVoiceMessageText(message, (error, text) =>
        {
            if (string.IsNullOrEmpty(error) && FileID == message && !IsDestroyed)
                Write(text);
        });
    }

    /// <summary>Shows a message from the system.</summary>
    /// <param name="obj">Optional id of a guild, as a <c>ulong</c>. If there is such an id, the player can tap the message to ask to join the guild.
    /// Values of other types are ignored.</param>
    public void InitSystemMessage(string message, object? obj, int maxWidth)
    {
        this.maxWidth = maxWidth;
        // Clearing comes first, so that a reused line without a guild id doesn't keep the tap of
        // its previous message.
        var tap = Events.Of(TextBg).Click;
        tap.Clear();
        if (obj is ulong guild)
            tap.Set(() => AskToJoin(guild));
        Write(obj is ulong ? $"[{ColorOfLinks}]{message}" : message);
    }

    protected override void OnWake()
    {
        if (SenderIcon != null)
            Events.Of(SenderIcon).Click.Set(onClickIcon);
        if (Speaker == null)
            return;
        // Text lines have returned above, so only voice lines react to this tap and to the start
        // of a recording.
        Events.Of(TextBg).Click.Set(OnPlayVoice);
        on.Hear(ChatManager.Instance.OnStartRecord, stopPlayVoice);
    }

    protected override void OnDestroy() => on.End();

    private static string NameOf(FriendInfo user)
    {
        var name = $"[{ColorOfName}]{Util.GetNickName(user.Name)}[-]";
        return ForceForceTable.Instance.findById((int)user.Force) is { } force
            ? $"{name} {force.ChatColor}{Util.Fill("LOC_UI_COMMON_FRAME_NUMBER", Util._T(force.Name))}"
            : name;
    }

    /// <summary>Sets the look of the speech bubble, which depends on the sender's platform.</summary>
    private void ShowBubble(int platform)
    {
        // An unknown platform gets the look with id 0. If that is missing too, the bubble stays as
        // it is.
        var looks = PlayerPlatformDataTable.Instance;
        if ((looks.find(look => look.Id == platform) ?? looks.find(static look => look.Id == 0)) is not { } look)
            return;
        TextBg.SpriteName = look.ChatBg;
        TextCorner?.SpriteName = look.ChatCorner;
        TextIcon?.SpriteName = look.ChatIcon;
        TextIcon?.Node.Active = look.ChatIcon.Length > 0;
    }

    /// <summary>Shows the text and fits the size of the bubble to it.</summary>
    private void Write(string text)
    {
        // With maxWidth 400 and no speaker, start is 20 and room is 400. The label gets the full
        // room first, so that the line count shows whether the text wraps. One line of 120.3 units
        // then gives a label of 122 and a bubble of 162, while wrapped text gives 440.
        var start = Speaker == null ? Padding : Math.Abs(SenderMessage.Node.LocalPosition.X);
        var room = maxWidth + Padding - start;
        SenderMessage.Width = room;
        SenderMessage.Text = Util.OnOneLine(text, MostLetters);
        var width = SenderMessage.LineCount > 1 ? room : MathF.Ceiling(SenderMessage.PrintedWidth) + 1;
        SenderMessage.Width = Math.Max(width, Speaker == null ? 0 : VOICE_MIN_WIDTH);
        TextBg.Size = new Vector2(start + SenderMessage.Width + Padding, SenderMessage.PrintedHeight + Padding);
    }

    private void OnPlayVoice()
    {
        var voice = VoiceManager.Instance;
        // Stopping resets the colour here, because the engine reports only playback that reached
        // the end.
        if (Speaker!.Color == playing)
        {
            Speaker.Color = notPlaying;
            voice.StopPlayVoiceMessage();
            Log.Info("is playing voice");
            return;
        }

        Speaker.Color = playing;
        var file = FileID;
        voice.StartPlayVoiceMessage(file, _ =>
        {
            // By now the frame may show another recording, whose colour must not change.
            if (FileID == file)
                Speaker.Alive()?.Color = notPlaying;
        });
    }

    private void stopPlayVoice()
    {
        VoiceManager.Instance.StopPlayVoiceMessage();
        Speaker!.Color = notPlaying;
    }

    private void onClickIcon()
    {
        // System messages have no sender, so nothing opens for them or for user id 0.
        if (UserInfo is { UserId: not 0 } user)
            MenuHelper.ShowPlayerOperationPage(user.UserId);
    }

    private static void AskToJoin(ulong guild)
    {
        if (Player.GuildId != 0)
        {
            Tip.Say("LOC_CHAT_JION_GUILD_TIP");
            return;
        }

        // Nothing is sent until the player confirms. AutoJoin in the reply then decides whether
        // the tip reports joining or only an application.
        MenuHelper.Confirm(Util._T("LOC_UI_TEXTMESSAGEFRAME_JOIN_GUILD_ASK"), () =>
            Util.AskWhileWaiting(MessageId.CSJoinGuildReq, new CSJoinGuildReq { Id = guild }, static reply =>
                Tip.Say(reply.GetData<SCJoinGuildAck>() is { AutoJoin: true } ? "LOC_CHAT_JOINED_GUILD" : "LOC_UI_TEXTMESSAGEFRAME_APPLY_SUCCESS")));
    }
}
