/*
 * Plays through the chat page as a user does: lines arrive from other rulers, the test taps tabs
 * and fields, and then compares what the page shows. Most lines come through the server's own chat
 * rules, while invented invitations and strange texts are pushed straight to the client. Checks
 * follow a settle or a few steps, because the page changes only as frames run.
 */
using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.Social;
using Hufu.LocalServer.Guild;
using NetMsg;
using static Hufu.Pages.Chat.ChatUI;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Chat;

/// <summary>Tests who can write in which channel, and how messages are shown.</summary>
public sealed class ChatTests : ChatJourney
{
    /// <summary>
    /// Frames to let pass after a line so that the next one is not refused as too fast.
    /// </summary>
    private const int FramesBetweenLines = 160;

    /// <summary>
    /// Follows one unsent text through the channels, so the steps depend on each other. The text
    /// refused in the world channel is still in the field when the country's channel opens, and is
    /// sent there.
    /// </summary>
    [Fact]
    public void Each_chat_channel_shows_its_own_lines_and_applies_its_own_rules()
    {
        HearStranger("Who guards the pass?");
        var page = OpenChat();
        Assert.Equal("Who guards the pass?", Newest.SenderMessage.Text);
        // The word has six letters, so six asterisks are expected in its place.
        BadWordFilter.Instance.addBadWord("rascal");
        Write(page.Input, "We do, you rascal!");
        game.Settle();
        Assert.Equal(("We do, you ******!", "", (uint)Player.PlayerId), (Newest.SenderMessage.Text, page.Input.Value, Newest.UserInfo!.UserId));
        PlayedGame.Keep("chat-world");
        Write(page.Input, "And the bridge");
        // Compares the text up to its first placeholder, so the value filled in there does not
        // matter.
        game.See(Util._T("LOC_UI_CHATUI_SPEAK_TOO_FAST").Split('{')[0]);
        Assert.Equal("And the bridge", page.Input.Value);

        PlayedGame.Step(FramesBetweenLines);
        PlayedGame.Tap(page.Tabs[(int)UIChannelType.Force].Node);
        PlayedGame.Step();
        Assert.DoesNotContain(page.MessagePanel.Lines, static line => line.SenderMessage.Text == "Who guards the pass?");
        PlayedGame.Tap(page.ButtonSend.Node);
        game.Settle();
        Assert.Equal("And the bridge", Newest.SenderMessage.Text);
        Assert.Contains(Player.GetChannelMessages(ChatType.ForceChat), static line => line.Message == "And the bridge");

        PlayedGame.Tap(page.Tabs[(int)UIChannelType.System].Node);
        Assert.Equal((Util._T("LOC_UI_CHATUI_CURRENT_CHANNEL_NOT_ALLOW_CHAT"), false), (page.ChatTip.Text, page.Input.Node.Active));
        PlayedGame.Tap(page.Tabs[(int)UIChannelType.Union].Node);
        Assert.True(page.Input.Node.Active);
        // The guild's tab stays selected while the player leaves, so the same page must swap its
        // input field for the tip.
        LeaveGuild();
        Assert.Equal((Util._T("LOC_UI_CHATUI_JOIN_GUILD_CAN_SPEAL"), false), (page.ChatTip.Text, page.Input.Node.Active));
        // Level 4 is just below the required 5. The player also has no guild now, and the check
        // expects the tip about the level to win over the one about the guild.
        Arrange(static ruler => ruler.Record.Level = 4);
        game.Settle();
        PlayedGame.Keep("chat-refused");
        Assert.Equal(Util.Fill("LOC_UI_CHATUI_PLAYER_CAN_CHAT_IN_SPECIFIED_LEVEL", 5), page.ChatTip.Text);
        Assert.False(page.Tabs[(int)UIChannelType.NationWar].Node.Active);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_CHAT);
    }

    [Fact]
    public void Who_has_scrolled_back_is_left_alone_and_told_how_much_is_new()
    {
        // Twelve lines give the panel enough content to scroll.
        for (var i = 1; i <= 12; i++)
            HearStranger($"News number {i}");
        var panel = OpenChat().MessagePanel;
        var place = panel.ScrollView.Panel.FinalClip.Center;
        var middle = panel.Node.Position;
        PlayedGame.Drag(new Vector2(middle.X, middle.Y + 200), new Vector2(middle.X, middle.Y - 200));
        game.Settle();
        // Remembers where the fourth line stands. New lines are added at the end, so index 3 still
        // means the same line afterwards, and it may move by at most one unit.
        var read = panel.Lines[3].Node.Position.Y;
        HearStranger("One");
        HearStranger("Two");
        Assert.Equal((true, Util.Fill("LOC_UI_CHATMESSAGEPANELUI_HAVE_NEW_MSG", 2)), (panel.MessageTip.Node.Active, panel.MessageTip.Text));
        Assert.Equal(read, panel.Lines[3].Node.Position.Y, 1f);
        PlayedGame.Keep("chat-scrolled-back");
        PlayedGame.Tap(panel.MessageTip.Node);
        PlayedGame.Step(3);
        Assert.False(panel.IsLock || panel.MessageTip.Node.Active);
        // Y grows upwards, so this range is the lower half of the visible area, where the newest
        // line belongs after the jump.
        Assert.InRange(Newest.SenderMessage.Node.Position.Y, middle.Y - panel.ScrollView.Panel.ClipSize.Y / 2, middle.Y);
        Assert.NotEqual(place, panel.ScrollView.Panel.FinalClip.Center);
    }

    [Fact]
    public void An_invitation_to_a_guild_is_a_line_that_can_be_tapped()
    {
        // This invitation is invented and arrives while the player still has a guild, so tapping
        // it brings a tip and no question.
        Arrange(static ruler => ruler.Push(MessageId.SCNewGuildNtf, new SCNewGuildNtf { GuildId = 1, GuildName = "Others", UserName = "Somebody" }));
        game.Settle();
        var page = OpenChat();
        PlayedGame.Tap(page.Tabs[(int)UIChannelType.System].Node);
        PlayedGame.Step(3);
        TapBelowItsTop(Newest);
        game.See(Util._T("LOC_CHAT_JION_GUILD_TIP"));

        var guild = LeaveGuild();
        // The second invitation is a real one from the leader whom LeaveGuild appointed, so
        // accepting it brings the player back into the same guild.
        Arrange(ruler => GuildAnswers.Invite(ruler.Realm.Get<GuildRoll>().Find(guild)!.Leader, new CSGuildInviteReq { TargetUserId = ruler.Id }));
        game.Settle();
        PlayedGame.Keep("chat-invitation");
        TapBelowItsTop(Newest);
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        game.Tap("YesButton");
        game.Until(() => Player.GuildId == guild);
        game.See(Util._T("LOC_CHAT_JOINED_GUILD"));
    }

    /// <summary>Other clients may send messages with any content. However strange a message is, it must stay inside its bubble.</summary>
    [Fact]
    public void Strange_texts_of_other_players_are_shown_as_plain_text_inside_their_bubbles()
    {
        var page = OpenChat();
        // Covers placeholders and markup, a very long word, 400 line breaks, valid and invalid
        // colour codes, an empty text and half of a surrogate pair.
        string[] texts = ["{0} {1}|$name$\\n @System <b>bold</b>", new('W', 5000), string.Concat(Enumerable.Repeat("line\n", 400)), "[FF0000]red[-] and [ZZZZZZ]not", "", "\uD800"];
        foreach (var text in texts)
        {
            // Pushes the message directly instead of calling ChatAnswers.Say, so the text reaches
            // the client as it is. The sender's id 77 marks these lines for the checks below.
            Arrange(ruler => ruler.Push(MessageId.ReqChat, new ChatAck
            {
                ChatType = (uint)ChatType.WorldChat,
                Msg = text,
                FromInfo = new FriendInfo { UserId = 77, Name = text + "{0}[00FF00]", Icon = 1, Force = 99, Level = 999, PlatformId = 5 },
            }));
        }

        game.Settle();
        // The placeholders in these texts are meant to stay unfilled on the screen.
        game.Forgive("unfilled text");
        PlayedGame.Keep("chat-hostile");
        Assert.Equal(texts.Length, page.MessagePanel.Lines.Count(static line => line.UserInfo?.UserId == 77));
        Assert.All(page.MessagePanel.Lines, line =>
        {
            Assert.InRange(line.TextBg.Width, 1, 640);
            Assert.InRange(line.TextBg.Height, 1, 800);
        });
        // The first text must appear letter for letter, which shows that neither its placeholders
        // nor its tags were interpreted.
        Assert.Equal(texts[0], page.MessagePanel.Lines.First(static line => line.UserInfo?.UserId == 77).SenderMessage.Text);
    }

    private static void TapBelowItsTop(TextMessageFrame line)
    {
        var place = line.TextBg.Node.Position;
        PlayedGame.Tap(place.X, place.Y - 20);
    }
}
