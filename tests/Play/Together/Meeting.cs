/*
 * Lets two players meet through chat, friendship and a guild until one of them declares war. The
 * methods share no memory: each waits with Until for a message or state that the other side
 * causes. The order is call, answer, friend request, acceptance, guild invitation, thanks and war.
 * A step that is removed or moved on one side leaves the other waiting. TogetherTests sets both
 * environment variables and starts the two methods.
 */
using Hufu.Engine;
using Hufu.Game.Social;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Chat;
using Hufu.Pages.Friends;
using Hufu.Pages.Guild;
using Hufu.Pages.GuildWars;
using Hufu.Pages.Main;
using NetMsg;
using static Hufu.Pages.Chat.ChatFriendPopupUI;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Together;

/// <summary>
/// Contains the actions of the two players in <see cref="TogetherTests"/>. Each test method controls one player. Both methods run at the same time,
/// each in its own process.
/// </summary>
public sealed class Meeting
{
    /// <summary>Name of the environment variable with the servers' address.</summary>
    public const string Address = "HUFU_MEETING";

    /// <summary>Name of the environment variable with the two cities between which a war is possible.</summary>
    public const string Front = "HUFU_FRONT";

    /// <summary>
    /// Both sides wait for exactly these texts, so they serve as signals as well as chat lines.
    /// </summary>
    private const string Call = "Who rides with Vanguard?";
    private const string Answer = "I do!";
    private const string Thanks = "Glad to be here";

    private static PlayerData Player => PlayerData.Instance;

    private static ChatUI Chat => PlayedGame.Find<ChatUI>(PAGE_CHAT);

    /// <summary>
    /// An explicit test is left out of a normal run. TogetherTests asks for it by name.
    /// </summary>
    [Fact(Explicit = true)]
    public void The_leader_invites_the_guest_and_declares_war()
    {
        using var game = Enter(SampleNames.Ruler);
        PlayedGame.Tap(PlayedGame.Find<ChatPreview>(PAGE_CHAT_WORLD).Bg.Node);
        game.Await(PAGE_CHAT);
        // Repeats the message until the other player answers.
        game.Until(() =>
        {
            // Looks before writing, so that no further call is sent once the answer is there.
            if (Player.GetChannelMessages(ChatType.WorldChat).Any(static line => line.Message == Answer))
                return true;
            Write(Call);
            PlayedGame.Step(200);
            return false;
        });
        // The wait above looks at the player's data, but Line searches the lines on the panel,
        // which need a moment to appear.
        PlayedGame.Step(5);
        var guest = Line(Answer).UserInfo!.UserId;
        PlayedGame.Tap(Line(Answer).SenderIcon!.Node);
        Press(game, BtnType.AddFriend);
        // The friendship exists only after the guest has accepted, so this waits for the other
        // process.
        game.Until(() => Player.IsFriend(guest));
        Press(game, BtnType.InviteGuild);
        // The guest writes this in the guild's channel, which proves that the guest is a member.
        // Only then can the war be announced to both.
        game.Until(static () => Player.GetChannelMessages(ChatType.UnionChat).Any(static line => line.Message == Thanks));
        DeclareWar(game);
    }

    [Fact(Explicit = true)]
    public void The_guest_joins_the_guild_and_hears_of_the_war()
    {
        using var game = Enter(SampleNames.Guided);
        game.Until(static () => Player.GetChannelMessages(ChatType.WorldChat).Any(static line => line.Message == Call));
        PlayedGame.Tap(PlayedGame.Find<ChatPreview>(PAGE_CHAT_WORLD).Bg.Node);
        game.Await(PAGE_CHAT);
        Write(Answer);

        // The leader sends the request after reading the answer, so it cannot come earlier.
        game.Until(static () => Player.IsReceiveFriendReq);
        game.Tap("ButtonClose");
        game.AwaitGone(PAGE_CHAT);
        PlayedGame.Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).RightButtons[1].Node);
        game.Await(PAGE_FRIEND);
        PlayedGame.Tap(PlayedGame.Find<FriendPanel>(PAGE_FRIEND).ReqListBtn.Node);
        game.Tap("AcceptBtn");
        game.Until(static () => Player.Friends.Any(static friend => friend.Online));

        // The invitation is a system message with an object attached. Plain system messages have
        // none and are passed over.
        game.Until(static () => Player.GetChannelMessages(ChatType.SystemChat).Any(static line => line.obj != null));
        PlayedGame.Escape();
        game.AwaitGone(PAGE_FRIEND_REQLIST);
        game.Tap("CloseBtn");
        game.AwaitGone(PAGE_FRIEND);
        PlayedGame.Tap(PlayedGame.Find<ChatPreview>(PAGE_CHAT_WORLD).Bg.Node);
        game.Await(PAGE_CHAT);
        PlayedGame.Tap(Chat.Tabs[(int)ChatUI.UIChannelType.System].Node);
        PlayedGame.Step(5);
        // Takes the newest line, so the invitation must be the last system message at this moment.
        var invitation = Chat.MessagePanel.Lines[^1].TextBg.Node.Position;
        PlayedGame.Tap(invitation.X, invitation.Y - 20);
        game.Tap("YesButton");
        // An id of 0 means no guild. The guild's channel is used only after this has changed.
        game.Until(static () => Player.GuildId != 0);
        PlayedGame.Step(160);
        PlayedGame.Tap(Chat.Tabs[(int)ChatUI.UIChannelType.Union].Node);
        Write(Thanks);
        // The guest does nothing for this: the tip appears because the leader has declared war.
        game.Until(static () => PlayedGame.Find<GuildWorldwarTip>(PAGE_MAIN).Panel.Active);
    }

    /// <summary>Opens the list of the guild's cities, and declares a war with the button there.</summary>
    private static void DeclareWar(PlayedGame game)
    {
        // The popup lies above the chat, so it is closed first. Waiting after each key press keeps
        // the second one from reaching a page that is still closing.
        foreach (var page in (string[])[PAGE_CHAT_FRIEND_POPUP, PAGE_CHAT])
        {
            PlayedGame.Escape();
            game.AwaitGone(page);
        }

        // The text "12 34" becomes 12, the guild's own city, and 34, the city to attack. The pages
        // ask in the opposite order: first the target, front[1], then the start, front[0].
        var front = Environment.GetEnvironmentVariable(Front)!.Split(' ').Select(int.Parse).ToArray();
        Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).Features.BottomButtons[4]);
        var guild = game.Await<GuildDetailInfo>(PAGE_GUILD_DETAIL_INFO);
        // This page may or may not lie above the guild's page. Escape is pressed only if it is
        // shown, since it would otherwise act on the guild's page.
        if (MenuManager.Instance.isPageShowed(PAGE_BAG_USE_ITEM))
        {
            PlayedGame.Escape();
            game.AwaitGone(PAGE_BAG_USE_ITEM);
        }

        Tap(guild.Cities.Open);
        Tap(game.Await<GuildCityListUI>(PAGE_GUILD_CITY_LIST).DeclareWarBtn);
        var map = game.Await<GuildDeclareWar>(PAGE_GUILD_DECLAR_WAR);
        Tap(Choose<AttackableCity>(game, map.TarGrid, row => row.City.BaseCityData!.ID == front[1]));
        Tap(map.NextBtn);
        Tap(Choose<GuildDeclareTargetItem>(game, map.StartGrid, row => row.BaseData.BaseCityData!.ID == front[0]));
        Tap(map.NextBtn);
        Tap(game.Await<DeclareWarUI>(PAGE_DECLARE_WAR).DeclareLight);
        game.Tap("YesButton");
        game.Until(static () => PlayedGame.Find<GuildWorldwarTip>(PAGE_MAIN).Panel.Active);

        static void Tap(Component button)
        {
            PlayedGame.Step(20);
            PlayedGame.Tap(button.Node);
            PlayedGame.Step(5);
        }
    }

    /// <summary>
    /// Tries again until an active row matches, because the grid may still be filling. The wait
    /// ends only with a row found, so the result is not null.
    /// </summary>
    private static TRow Choose<TRow>(PlayedGame game, Grid grid, Func<TRow, bool> isWanted)
        where TRow : Component
    {
        TRow? found = null;
        game.Until(() => (found = grid.Node.Children.Where(static row => row.Active).Select(static row => row.Get<TRow>()!).FirstOrDefault(isWanted)) != null);
        return found!;
    }

    private static PlayedGame Enter(string account)
    {
        // Without an address there is no second player, so the test is skipped instead of waiting
        // in vain.
        Assert.SkipWhen(Environment.GetEnvironmentVariable(Address) == null, "There is nobody to meet.");
        var game = new PlayedGame { Servers = Environment.GetEnvironmentVariable(Address) };
        game.Start(account);
        game.Enter();
        game.UntilMainScreen();
        return game;
    }

    /// <summary>
    /// The call may be in the chat several times, so the newest line with the text counts. Fails if
    /// the panel does not show the text yet.
    /// </summary>
    private static TextMessageFrame Line(string text) => Chat.MessagePanel.Lines.Last(line => line.SenderMessage.Text == text);

    private static void Write(string text)
    {
        // Clears what is left in the field, so that the message equals the text the other side
        // waits for. The posted events are handled in the step at the end.
        Chat.Input.Value = "";
        PlayedGame.Tap(Chat.Input.Node);
        InputQueue.Post(new TextEvent(text));
        InputQueue.Post(new KeyEvent("Return", IsDown: true));
        PlayedGame.Step();
    }

    /// <summary>
    /// Needs the popup of a chat line's sender to be open or opening. The enum's value is the index
    /// of the button.
    /// </summary>
    private static void Press(PlayedGame game, BtnType button)
    {
        game.Await(PAGE_CHAT_FRIEND_POPUP);
        PlayedGame.Step(20);
        PlayedGame.Tap(PlayedGame.Find<ChatFriendPopupUI>(PAGE_CHAT_FRIEND_POPUP).Buttons[(int)button].Node);
    }
}
