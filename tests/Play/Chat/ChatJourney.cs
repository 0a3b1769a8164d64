/*
 * Gives the chat tests a running game, shortcuts to the open chat pages and ways to speak or act
 * as another ruler. Such acts run on the server's side through Arrange, and the client shows their
 * effect after the game has run on, which is why Hear settles before it returns. The page
 * shortcuts search again at every use, so a test must open a page before it reads one.
 */
using Hufu.Engine;
using Hufu.Game.Social;
using Hufu.LocalServer;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Social;
using Hufu.Pages.Chat;
using Hufu.Pages.Main;
using NetMsg;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Chat;

/// <summary>Base of tests of the chat. Computer players write no messages on their own, only the test sends messages in their names.</summary>
public abstract class ChatJourney : IDisposable
{
    protected PlayedGame game { get; } = new PlayedRuler();

    protected static PlayerData Player => PlayerData.Instance;

    protected static ChatPreview Strip => PlayedGame.Find<ChatPreview>(PAGE_CHAT_WORLD);

    protected static ChatUI Page => PlayedGame.Find<ChatUI>(PAGE_CHAT);

    /// <summary>
    /// The last line of the channel now on display. It moves on with every new line, so keep a
    /// sender's id in a variable if it is needed later.
    /// </summary>
    protected static TextMessageFrame Newest => Page.MessagePanel.Lines[^1];

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Taps the field first so that the keys go to it. It runs one step and does not settle, so the
    /// caller must wait before it checks the server's answer.
    /// </summary>
    protected static void Write(InputField input, string text)
    {
        PlayedGame.Tap(input.Node);
        InputQueue.Post(new TextEvent(text));
        InputQueue.Post(new KeyEvent("Return", IsDown: true));
        InputQueue.Post(new KeyEvent("Return", IsDown: false));
        PlayedGame.Step();
    }

    private protected void Arrange(Action<Ruler> change) => game.World.Arrange(SampleNames.Ruler, change);

    /// <summary>
    /// Takes the first computer ruler who is present and not a friend. A stranger who has become a
    /// friend is therefore passed over next time.
    /// </summary>
    private protected static Ruler Stranger(Ruler ruler) =>
        ruler.Realm.Rulers.Computers.First(other => other.Get<Presence>().IsHere && !ruler.Get<Acquaintances>().Friends.Contains(other.Id));

    protected void HearStranger(string text, ChatType channel = ChatType.WorldChat) => Hear(Stranger, text, channel);

    private protected void Hear(Func<Ruler, Ruler> choose, string text, ChatType channel = ChatType.WorldChat)
    {
        Arrange(ruler => ChatAnswers.Say(choose(ruler), new ReqChat { ChatType = (uint)channel, Msg = text, Length = text.Length }));
        game.Settle();
    }

    protected ChatUI OpenChat()
    {
        PlayedGame.Tap(Strip.Bg.Node);
        return game.Await<ChatUI>(PAGE_CHAT);
    }

    /// <summary>Makes another member the guild's leader, lets the player leave, and returns the guild's id.</summary>
    protected ulong LeaveGuild()
    {
        var guild = Player.GuildId;
        Arrange(static ruler =>
        {
            // The heir must be appointed while the player is still a member. Later steps rely on
            // the abandoned guild having a leader, for example to send an invitation.
            var heir = Membership.GuildOf(ruler).Members.First(member => member != ruler);
            MemberAnswers.Appoint(ruler, new CSGuildChangeTitleReq { TargetId = heir.Id, ChangeTitle = (GuildTitleType)GuildPost.Leader });
            GuildAnswers.Leave(ruler);
        });
        game.Until(static () => Player.GuildId == 0);
        game.TakeAward();
        game.Settle();
        return guild;
    }
}
