/*
 * Puts the game's own client into a national voice room as audience, next to two bare voice
 * engines that act as other players. The local Until polls both engines before it checks its
 * condition, so their callbacks can run while the game advances. First the speaker joins as anchor
 * and must be heard by the game, then the stranger, who differs in the second value of SetAppInfo,
 * must be refused.
 */
using Hufu.Engine;
using Hufu.Game.Startup;
using Hufu.Game.Voices;
using Hufu.LocalServer;

namespace Hufu.Play.Tests.Voice;

/// <summary>Checks that two players in the same voice room hear each other through the local servers.</summary>
public sealed class RoomTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose()
    {
        Microphone.Source = static () => null;
        game.Dispose();
    }

    [Fact]
    public void Listeners_in_a_voice_room_hear_only_players_who_may_speak()
    {
        game.Start(SampleNames.Ruler);
        game.Until(static () => LoginUI.Instance is { InfoUI.Active: true });
        PlayedGame.GoOnInRealTime();
        Microphone.Source = static () => new Humming();
        using var speaker = VoiceEngine.Source();
        using var stranger = VoiceEngine.Source();
        var isIn = false;
        var speakers = 0;
        var room = RoomVoiceManager.Instance;
        room.InitVoiceEngine();
        room.JoinNationalRoom("shu", VoiceRole.Audience);
        Until(() => room.RoomName == "shu");
        room.OnMemberVoice = (_, count) => speakers = count;
        speaker.SetAppInfo("", "", "1");
        stranger.SetAppInfo("", "a guess", "1");
        speaker.RoomJoined.Add((code, _, _) => isIn = code == VoiceCode.JoinDone);
        speaker.JoinNationalRoom("shu", VoiceRole.Anchor, 10_000);
        Until(() => isIn);
        speaker.OpenMic();
        Until(() => speakers == 1);

        var sound = new float[Microphone.Rate];
        // The tone peaks at 8000 of 32767, about 0.24 of full scale, so 0.1 tells it from silence.
        Until(() =>
        {
            Audio.Mix(sound);
            return sound.Max() > 0.1f;
        });
        room.QuitRoom();
        Until(() => room.RoomName == "");

        // Starts with a value other than the expected one, so that only the callback can end the
        // wait.
        var refusal = VoiceCode.JoinDone;
        stranger.RoomJoined.Add((code, _, _) => refusal = code);
        stranger.JoinNationalRoom("shu", VoiceRole.Audience, 10_000);
        Until(() => refusal == VoiceCode.JoinError);

        void Until(Func<bool> isSo) => game.Until(() =>
        {
            speaker.Poll();
            stranger.Poll();
            return isSo();
        });
    }
}
