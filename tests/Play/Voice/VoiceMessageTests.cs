using Hufu.Engine;
using Hufu.Game.Scripts;
using Hufu.Game.Voices;
using Hufu.LocalServer;

namespace Hufu.Play.Tests.Voice;

/// <summary>What a player says reaches the others through the servers.</summary>
public sealed class VoiceMessageTests : IDisposable
{
    private readonly PlayedGame game = new();

    public VoiceMessageTests()
    {
        Microphone.Source = static () => new Humming();
        LuaSystem.Env.Run("hotfix('PlatformUtils', 'IsEnableChatVoice', function() return true end)", "test");
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
    }

    public void Dispose()
    {
        LuaSystem.Env.Run("hotfix('PlatformUtils', 'IsEnableChatVoice', nil)", "test");
        Microphone.Source = static () => null;
        game.Dispose();
    }

    [Fact]
    public void A_recorded_message_is_sent_fetched_and_heard()
    {
        var voices = (MessageVoiceManager)VoiceManager.Instance;
        game.Until(() => voices.HasMessageKey);
        (string? Error, string Id, float Seconds) sent = (null, "", 0);
        var isOver = false;

        voices.StartRecordVoiceMessage();
        PlayedGame.Step(75);
        voices.StopRecordVoiceMessage((error, id, seconds) => sent = (error, id, seconds));
        game.Until(() => sent.Error != null);
        Assert.Equal(("", 3f), (sent.Error, sent.Seconds));

        voices.StartPlayVoiceMessage(sent.Id, _ => isOver = true);
        game.Until(() => File.Exists($"{Machine.DataFolder}/voice/{sent.Id}.dat"));
        PlayedGame.Step(60);
        Assert.False(isOver);
        PlayedGame.Step(30);
        Assert.True(isOver);
    }
}
