/*
 * Shows one private conversation at a time and sends text and voice to its partner. Init selects
 * the partner, and the lines are then rebuilt from the messages that Player stores. Sending adds
 * no line itself: a sent message appears only when the receive event brings it to TakeMessage,
 * which also sorts out messages of other conversations. Everything depends on the partner field,
 * which is null until the first Init.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Social;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.Voices;
using NetMsg;

namespace Hufu.Pages.Friends;

/// <summary>The conversation with another player. The player's own messages appear when the server sends them back.</summary>
public sealed class FriendChatContentUI : MessageList<PrivateChatMessage, TextMessageFrame>
{
    private const int TextWidth = 700;

    public TextMessageFrame LeftMessage;
    public TextMessageFrame RightMessage;
    public TextMessageFrame LeftVoiceMessage;
    public TextMessageFrame RightVoiceMessage;
    public Button ButtonSend;
    public VoiceButton ButtonVoice;
    public InputField InputText;
    public Image PartnerPaint;
    public Label PartnerName;
    public Label PartnerState;

    /// <summary>Shown if the other player is not a friend.</summary>
    public Node TipPrivate;

    private LocalFriendData? partner;

    protected override int MostLines => 5;

    public void Init(LocalFriendData friend)
    {
        // Must be computed before partner is overwritten. If the same player is passed again while
        // the page is following events, only the heading is updated, so a half-typed text and the
        // existing lines survive.
        var isSame = partner?.PlayerId == friend.PlayerId && IsFollowing;
        partner = friend;
        TipPrivate.Active = !Player.IsFriend(friend.PlayerId);
        PartnerName.Text = Util.GetNickName(friend.Name);
        PartnerState.Text = Util._T(friend.Online ? "LOC_GUILD_MEMBER_ONLINE" : "LOC_SOCIAL_OFFLINE");
        if (isSame)
            return;
        PartnerPaint.Texture = ResourceManager.getPlayerPaint((int)friend.IconId);
        InputText.Value = "";
        if (IsFollowing)
            Refresh();
    }

    protected override void OnWake()
    {
        ButtonSend.Click.Set(Send);
        InputText.Submitted.Set((_, _) => Send());
        // The id is copied into the returned delegate, so a recording still goes to the player for
        // whom the delegate was made, even if partner changes before it is sent.
        ButtonVoice.Addressee = () => partner is { PlayerId: var id }
            ? (file, seconds) => ChatManager.Instance.SendPrivateMessage(id, MsgType.Voice, file, seconds)
            : null;
        InputText.Placeholder = Util._T("LOC_UI_CHAT_INPUT_TIP");
        ButtonVoice.StandOn(InputText);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnReceivePrivateMessage, TakeMessage);
        on.Hear(Const.UIEvents.EVENT_ON_SPEECH_TEXT_FINISH, Arrange);
    }

    protected override void Refresh()
    {
        Clear();
        if (partner != null)
            Player.getPrivateMessage(partner.PlayerId)?.Messages.ForEach(Add);
    }

    /// <summary>
    /// The voice case for own messages has to precede the general one, which would otherwise match
    /// them too.
    /// </summary>
    protected override TextMessageFrame Choose(PrivateChatMessage message) => message switch
    {
        { IsSender: true, MessageType: MsgType.Voice } => RightVoiceMessage,
        { IsSender: true } => RightMessage,
        { MessageType: MsgType.Voice } => LeftVoiceMessage,
        _ => LeftMessage,
    };

    protected override void Fill(TextMessageFrame line, PrivateChatMessage message) => line.InitMessageFrame(
        message.IsSender ? Player.GetSelfFriendData() : message.info, message.MessageType == MsgType.Voice, message.Message, message.Length, TextWidth);

    /// <summary>
    /// Shows a new message if it belongs to this conversation. A message that the player has received in another conversation is counted as unread.
    /// </summary>
    private void TakeMessage(uint receiver, FriendInfo sender, PrivateChatMessage message)
    {
        // The other player is the receiver of an own message but the sender of a received one.
        // With partner 7, both a message sent to 7 and one from 7 match. Without a partner nothing
        // matches, so received messages count as unread.
        if ((message.IsSender ? receiver : sender.UserId) == partner?.PlayerId)
        {
            Add(message);
        }
        else if (!message.IsSender)
        {
            Player.AddUnreadNum(sender.UserId, 1);
            Player.SavePrivateMsg(sender.UserId);
        }
    }

    private void Send()
    {
        var text = InputText.Value;
        if (string.IsNullOrWhiteSpace(text) || partner == null)
            return;
        // Text for which the filter returns true is not sent, but the field is emptied in either
        // case.
        if (!Util.IsFilterShowChat(text))
            ChatManager.Instance.SendPrivateMessage(partner.PlayerId, MsgType.Char, text, text.Length);
        InputText.Value = "";
    }
}
