using Hufu.ContentBuilder.Music;
using Hufu.ContentBuilder.Sounds;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Strings are in tune over their whole range: a wave is seldom a whole number of samples.</summary>
public sealed class SoundTests
{
    [Theory]
    [InlineData("D3")]
    [InlineData("A4")]
    [InlineData("D6")]
    public void Strings_are_in_tune(string note)
    {
        const int rate = 22050;
        var pitch = Pitch.Of(note)!.Value;
        var samples = new float[rate];
        new Synth(rate).Pluck(samples, 0, pitch, 1.5f, 1);

        // The distance at which many waves later the sound looks most like itself.
        var waves = (int)(pitch / 20);
        var expected = waves * rate / pitch;
        var found = Enumerable.Range((int)(expected - rate / pitch / 2), (int)(rate / pitch)).MaxBy(distance =>
        {
            var likeness = 0f;
            for (var i = rate / 10; i < rate / 4; i++)
                likeness += samples[i] * samples[i + distance];
            return likeness;
        });
        Assert.InRange(found, expected - expected * 0.006f, expected + expected * 0.006f);
    }
}
