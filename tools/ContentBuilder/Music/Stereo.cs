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

    /// <summary>So many frames, with all that comes later laid over them, and what comes before laid over their end: a loop that has no seam.</summary>
    /// <param name="before">How many frames come before the loop's first.</param>
    public Stereo Fold(int loop, int before = 0)
    {
        var folded = new Stereo(rate, loop);
        for (var i = 0; i < frames; i++)
        {
            var place = (i - before + loop) % loop;
            folded.Left[place] += Left[i];
            folded.Right[place] += Right[i];
        }

        return folded;
    }
}
