namespace Hufu.Engine;

/// <summary>
/// Plays recorded speech while it is still being received. The samples are mono at <see cref="Microphone.Rate"/>. Gaps between the received parts are
/// silent.
/// </summary>
public sealed class LiveSound : IDisposable
{
    /// <summary>
    /// Number of samples by which speech is delayed when it begins. The delay prevents gaps, because the following samples arrive at irregular
    /// intervals.
    /// </summary>
    private const int Reserve = Microphone.Rate / 8;

    private readonly short[] ring = new short[Microphone.Rate];
    private readonly Voice voice;
    private int end;
    private int silenced;

    public LiveSound()
    {
        voice = Audio.Play(new Sound("live", channels: 1, Microphone.Rate, ring));
        voice.Loops = true;
    }

    private int Heard => (int)voice.Track.Position % ring.Length;

    public void Add(ReadOnlySpan<short> samples)
    {
        // If the new samples arrive too late, playback has already passed the writing position. In a ring buffer, a position just behind playback is
        // also almost a whole ring ahead of it. A distance of more than half the ring therefore means that the samples are late. In this case,
        // continue writing a little ahead of playback.
        if (Distance(Heard, end) > ring.Length / 2)
            end = (Heard + Reserve) % ring.Length;
        foreach (var sample in samples)
        {
            ring[end] = sample;
            end = (end + 1) % ring.Length;
        }
    }

    /// <summary>Clears the samples that have been played, so that the ring buffer doesn't repeat them. Call this once per frame.</summary>
    public void Forget()
    {
        for (var heard = Heard; silenced != heard; silenced = (silenced + 1) % ring.Length)
            ring[silenced] = 0;
    }

    public void Dispose() => voice.Stop();

    private int Distance(int from, int to) => (to - from + ring.Length) % ring.Length;
}
