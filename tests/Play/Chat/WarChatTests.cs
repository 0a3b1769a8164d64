/*
 * Plays one siege from outside to inside and back, and checks that the chat page shows the siege's
 * tab just while the player is in it. The page is opened three times through OpenChat, which
 * compares the tab with the expected state. In between, one typed line is followed to the page, to
 * the player's stored messages and to the preview on the world screen.
 */
using Hufu.Engine;
using Hufu.Game.Social;
using Hufu.Pages.Chat;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Sieges;
using NetMsg;
using static Hufu.Pages.Chat.ChatUI;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Chat;

/// <summary>Tests the chat channel of a siege.</summary>
public sealed class WarChatTests : SiegeJourney
{
    [Fact]
    public void In_a_siege_one_talks_to_ones_own_side()
    {
        OpenChat(isInWar: false);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_CHAT);
        StageWar();
        EnterSiege();
        Assert.True(ChatManager.Instance.IsInWar);
        var page = OpenChat(isInWar: true);
        Assert.Equal(ChatType.ForceWarChat, page.CurrentChatType);
        PlayedGame.Tap(page.Input.Node);
        InputQueue.Post(new TextEvent("To the gate!"));
        InputQueue.Post(new KeyEvent("Return", IsDown: true));
        // The line on the page is the sign that the message has arrived, so the stored messages
        // and the preview are read after this wait.
        game.Until(() => page.MessagePanel.Lines.Any(static line => line.SenderMessage.Text == "To the gate!"));
        game.Settle();
        PlayedGame.Keep("chat-war");
        Assert.Equal("To the gate!", Player.GetChannelMessages(ChatType.ForceWarChat)[^1].Message);
        Assert.Contains(PlayedGame.Find<ChatPreview>(PAGE_CHAT_WORLD).Lines, static row => row.Text.Text.Contains("To the gate!"));

        PlayedGame.Tap(page.ButtonClose.Node);
        game.AwaitGone(PAGE_CHAT);
        LeaveSiege();
        Assert.False(ChatManager.Instance.IsInWar);
        OpenChat(isInWar: false);
    }

    private ChatUI OpenChat(bool isInWar)
    {
        PlayedGame.Tap(PlayedGame.Find<ChatPreview>(PAGE_CHAT_WORLD).Bg.Node);
        var page = game.Await<ChatUI>(PAGE_CHAT);
        Assert.Equal(isInWar, page.Tabs[(int)UIChannelType.NationWar].Node.Active);
        return page;
    }
}
