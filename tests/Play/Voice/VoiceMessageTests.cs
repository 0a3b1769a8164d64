/*
 * Sends recorded voice messages through the local servers and fetches them again by id. Say waits
 * for the message key, records the constant tone and returns the id once the upload has ended. One
 * test plays the message back, the other replaces the whole game between two messages.
 */
using Hufu.Engine;
using Hufu.Game.Scripts;
using Hufu.Game.Voices;
using Hufu.LocalServer;

namespace Hufu.Play.Tests.Voice;

/// <summary>Checks that voice messages reach other players through the servers.</summary>
public sealed class VoiceMessageTests : IDisposable
{
    /// <summary>
    /// Not readonly, because a test disposes of the game and puts a new one here, which Dispose
    /// then cleans up.
    /// </summary>
    private PlayedGame game = new();

    public VoiceMessageTests()
    {
        Microphone.Source = static () => new Humming();
        LuaSystem.Env.Run("hotfix('PlatformUtils', 'IsEnableChatVoice', function() return true end)", "test");
        Enter();
    }

    private static MessageVoiceManager Voices => (MessageVoiceManager)VoiceManager.Instance;

    public void Dispose()
    {
        LuaSystem.Env.Run("hotfix('PlatformUtils', 'IsEnableChatVoice', nil)", "test");
        Microphone.Source = static () => null;
        game.Dispose();
    }

    [Fact]
    public void A_recorded_message_is_sent_fetched_and_heard()
    {
        var id = Say();
        var isOver = false;
        Voices.StartPlayVoiceMessage(id, _ => isOver = true);
        game.Until(() => File.Exists($"{Machine.DataFolder}/voice/{id}.dat"));
        // The message lasts 75 frames, so it must still play after 60 and be over after 90.
        PlayedGame.Step(60);
        Assert.False(isOver);
        PlayedGame.Step(30);
        Assert.True(isOver);
    }

    [Fact]
    public void Servers_that_were_started_anew_take_the_next_message_too()
    {
        Say();
        game.Dispose();
        game = new PlayedGame();
        Enter();
        Say();
    }

    private void Enter()
    {
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
    }

    /// <summary>Records a voice message and sends it.</summary>
    /// <returns>Id with which others can download it.</returns>
    private string Say()
    {
        game.Until(static () => Voices.HasMessageKey);
        (string? Error, string Id, float Seconds) sent = (null, "", 0);
        Voices.StartRecordVoiceMessage();
        // At 30 frames a second this is 2.5 seconds, which the manager reports as 3.
        PlayedGame.Step(75);
        Voices.StopRecordVoiceMessage((error, id, seconds) => sent = (error, id, seconds));
        // Null means that no answer has come yet, and an empty error means success.
        game.Until(() => sent.Error != null);
        Assert.Equal(("", 3f), (sent.Error, sent.Seconds));
        return sent.Id;
    }
}
