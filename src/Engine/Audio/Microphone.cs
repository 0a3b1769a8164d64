namespace Hufu.Engine;

/// <summary>What the player says, while it is open. Give it back when nothing more is to be heard.</summary>
public abstract class Microphone : IDisposable
{
    /// <summary>Samples a second, of one channel.</summary>
    public const int Rate = 16000;

    /// <summary>Opens the one of this machine's sound device; null when there is none. Whoever plays without a device can set another.</summary>
    public static Func<Microphone?> Source { get; set; } = DeviceMicrophone.Open;

    /// <summary>Takes what was heard since the last time, as far as there is room, and tells how much that was.</summary>
    public abstract int Read(Span<short> samples);

    public abstract void Dispose();
}
