namespace Hufu.Engine;

/// <summary>A voice that is heard while it is still coming in, one channel of <see cref="Microphone.Rate"/>. Pauses between its pieces are silent.</summary>
public sealed class LiveSound : IDisposable
{
    /// <summary>Pieces come unevenly: so many samples lie between what has come and what is heard.</summary>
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
        // After a pause the place to write at has been heard already.
        if (Distance(Heard, end) > ring.Length / 2)
            end = (Heard + Reserve) % ring.Length;
        foreach (var sample in samples)
        {
            ring[end] = sample;
            end = (end + 1) % ring.Length;
        }
    }

    /// <summary>Once a frame: what was heard must not be heard again when the ring comes round.</summary>
    public void Forget()
    {
        for (var heard = Heard; silenced != heard; silenced = (silenced + 1) % ring.Length)
            ring[silenced] = 0;
    }

    public void Dispose() => voice.Stop();

    private int Distance(int from, int to) => (to - from + ring.Length) % ring.Length;
}
