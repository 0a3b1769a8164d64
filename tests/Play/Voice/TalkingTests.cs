/*
 * Plays through voice messages on the real chat pages, first in the world channel and then with a
 * friend. Both ways end in Talk, which cancels one recording, sends a second one and plays it
 * back. The constructor enables voice chat and enters the game, and Dispose takes back the static
 * changes.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Scripts;
using Hufu.Game.Social;
using Hufu.Game.Ui;
using Hufu.Game.Voices;
using Hufu.LocalServer;
using Hufu.Pages.Chat;
using Hufu.Pages.Friends;
using Hufu.Pages.Main;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Voice;

/// <summary>Tests voice messages in the chat, which only some builds offer.</summary>
public sealed class TalkingTests : IDisposable
{
    private const int SecondsSaid = 3;

    private readonly PlayedGame game = new();

    public TalkingTests()
    {
        Microphone.Source = static () => new Humming();
        // Makes the Lua check answer true before the game starts, since the voice buttons depend
        // on the build.
        LuaSystem.Env.Run("hotfix('PlatformUtils', 'IsEnableChatVoice', function() return true end)", "test");
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        // Talk records at once, so the key for messages must have arrived before a test begins.
        game.Until(static () => ((MessageVoiceManager)VoiceManager.Instance).HasMessageKey);
    }

    public void Dispose()
    {
        LuaSystem.Env.Run("hotfix('PlatformUtils', 'IsEnableChatVoice', nil)", "test");
        Microphone.Source = static () => null;
        game.Dispose();
    }

    [Fact]
    public void Channels_and_friends_hear_what_is_said_while_the_button_is_held()
    {
        TalkToEverybody();
        TalkToFriend();
    }

    private void TalkToEverybody()
    {
        PlayedGame.Tap(PlayedGame.Find<ChatPreview>(PAGE_CHAT_WORLD).Bg.Node);
        var page = game.Await<ChatUI>(PAGE_CHAT);
        Talk(page.ButtonRecord, () => page.MessagePanel.Lines);
        PlayedGame.Keep("voice-chat");
        PlayedGame.Escape();
        game.AwaitGone(PAGE_CHAT);
    }

    private void TalkToFriend()
    {
        PlayedGame.Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).RightButtons[1].Node);
        var page = game.Await<FriendPanel>(PAGE_FRIEND);
        PlayedGame.Tap(page.Friends.Head.Node);
        PlayedGame.Step(3);
        PlayedGame.Tap(page.Node.GetInChildren<FriendEntryUI>()!.BG.Node);
        PlayedGame.Step(3);
        Talk(page.PrivateChat.ButtonVoice, () => page.PrivateChat.Lines);
        PlayedGame.Keep("voice-friend");
    }

    /// <summary>
    /// Takes the lines as a function because the list is read again after each step, while the
    /// count from before shows whether a message was added.
    /// </summary>
    private void Talk(VoiceButton button, Func<IReadOnlyList<TextMessageFrame>> lines)
    {
        var place = new Vector2(button.Node.Position.X, button.Node.Position.Y);
        var before = lines().Count;
        Touch(TouchPhase.Began, place);
        PlayedGame.Step(30);
        Assert.True(MenuManager.Instance.isPageShowed(PAGE_CHAT_INDICATOR));
        PlayedGame.Keep($"voice-recording-{button.Node.Name}");
        // Sliding 200 up from the button before letting go cancels the recording, so no line may
        // appear and the indicator must close.
        Touch(TouchPhase.Moved, place + new Vector2(-20, 200));
        PlayedGame.Step(3);
        PlayedGame.Keep($"voice-cancelling-{button.Node.Name}");
        Touch(TouchPhase.Ended, place + new Vector2(-20, 200));
        game.Settle();
        Assert.Equal((before, false), (lines().Count, MenuManager.Instance.isPageShowed(PAGE_CHAT_INDICATOR)));

        // Holds for 85 frames, which is about 2.8 seconds at 30 frames a second and is shown as
        // 3'.
        PlayedGame.Hold(button.Node, (SecondsSaid * 30) - 5);
        // The count is checked first, because an empty list has no last line. The line can appear
        // before its upload has ended, so the wait also needs a file id.
        game.Until(() => lines().Count > before && lines()[^1].FileID.Length > 0);
        PlayedGame.Step(3);
        var line = lines()[^1];
        Assert.Equal(($"{SecondsSaid}'", (uint)PlayerData.Instance.PlayerId), (line.Duration!.Text, line.UserInfo!.UserId));
        // The speaker's colour shows whether the message is playing: it changes on a tap and
        // returns when the sound ends. Of the two quick taps below, the second stops what the
        // first started.
        var idle = line.Speaker!.Color;
        PlayedGame.Tap(line.TextBg.Node);
        Assert.NotEqual(idle, line.Speaker.Color);
        game.Until(() => line.Speaker.Color == idle);
        PlayedGame.Tap(line.TextBg.Node);
        PlayedGame.Tap(line.TextBg.Node);
        Assert.Equal(idle, line.Speaker.Color);
    }

    private static void Touch(TouchPhase phase, Vector2 place)
    {
        InputQueue.Post(new TouchEvent(0, phase, place));
        // Lets the game handle this touch before the next one is posted.
        PlayedGame.Step();
    }
}
