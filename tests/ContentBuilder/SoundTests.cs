using Hufu.ContentBuilder.Music;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Checks that the instruments play the written notes.</summary>
public sealed class SoundTests
{
    private const int Rate = 22050;

    [Theory]
    [InlineData("zither", "D3")]
    [InlineData("zither", "A4")]
    [InlineData("pipa", "D5")]
    [InlineData("xiao", "A4")]
    [InlineData("horn", "D4")]
    public void Every_instrument_plays_the_pitch_of_its_note(string player, string note)
    {
        var sound = new Stereo(Rate, Rate);
        Root.Orchestra.Band[player].Play(sound, 0, new Tone(Pitch.KeyOf(note)!.Value, 0.9f, 0.7f));

        // Check the pitch of the sound. A tone repeats itself with each vibration. So the tone matches a delayed copy of itself best if the delay is
        // a whole number of vibrations. Find the delay with the best match, and compare it with the expected delay for the note.
        var pitch = Pitch.Of(note)!.Value;
        var expected = (int)(pitch / 20) * Rate / pitch;
        var found = Enumerable.Range((int)(expected - Rate / pitch / 2), (int)(Rate / pitch)).MaxBy(distance =>
        {
            var likeness = 0f;
            for (var i = Rate / 10; i < Rate / 4; i++)
                likeness += sound.Left[i] * sound.Left[i + distance];
            return likeness;
        });
        Assert.InRange(found, expected * 0.993f, expected * 1.007f);
    }
}
