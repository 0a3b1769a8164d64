namespace Hufu.ContentBuilder.Music;

/// <summary>Samples for two ears.</summary>
public sealed class Stereo(int rate, int frames)
{
    public int Rate => rate;

    public int Frames => frames;

    public float[] Left { get; } = new float[frames];

    public float[] Right { get; } = new float[frames];

    /// <summary>Only the first frames.</summary>
    public Stereo First(int count)
    {
        var first = new Stereo(rate, count);
        Left.AsSpan(0, count).CopyTo(first.Left);
        Right.AsSpan(0, count).CopyTo(first.Right);
        return first;
    }

    /// <summary>The first frames, with all that comes later laid over them: a loop that has no seam.</summary>
    public Stereo Fold(int loop)
    {
        var folded = new Stereo(rate, loop);
        for (var i = 0; i < frames; i++)
        {
            folded.Left[i % loop] += Left[i];
            folded.Right[i % loop] += Right[i];
        }

        return folded;
    }
}
