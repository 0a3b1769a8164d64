namespace Hufu.Engine;

/// <summary>Records the player's voice until it is disposed.</summary>
public abstract class Microphone : IDisposable
{
    /// <summary>Number of samples per second. The recording is mono.</summary>
    public const int Rate = 16000;

    /// <summary>
    /// Opens a microphone, or returns null if there is none. Can be replaced, for example when the game runs without a sound device.
    /// </summary>
    public static Func<Microphone?> Source { get; set; } = DeviceMicrophone.Open;

    /// <summary>Copies the samples that were recorded since the last call, as far as they fit, and returns their number.</summary>
    public abstract int Read(Span<short> samples);

    public abstract void Dispose();
}
