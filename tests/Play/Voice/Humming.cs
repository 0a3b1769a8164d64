using Hufu.Engine;

namespace Hufu.Play.Tests.Voice;

/// <summary>A microphone that delivers a constant tone, as long as the game's clock advances.</summary>
internal sealed class Humming : Microphone
{
    private double heard = Time.RealNow;

    public override int Read(Span<short> samples)
    {
        var count = Math.Min(samples.Length, (int)((Time.RealNow - heard) * Rate));
        heard += (double)count / Rate;
        for (var i = 0; i < count; i++)
            samples[i] = (short)(8000 * Math.Sin(i * 0.1));
        return count;
    }

    public override void Dispose()
    {
    }
}
