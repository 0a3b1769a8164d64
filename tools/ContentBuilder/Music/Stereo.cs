namespace Hufu.ContentBuilder.Music;

/// <summary>Sound samples for the left and the right channel.</summary>
public sealed class Stereo(int rate, int frames)
{
    public int Rate => rate;

    public int Frames => frames;

    public float[] Left { get; } = new float[frames];

    public float[] Right { get; } = new float[frames];

    /// <summary>Returns a copy that only contains the first samples.</summary>
    public Stereo First(int count)
    {
        var first = new Stereo(rate, count);
        Left.AsSpan(0, count).CopyTo(first.Left);
        Right.AsSpan(0, count).CopyTo(first.Right);
        return first;
    }

    /// <summary>
    /// Makes a loop that repeats without an audible break. If the sound continues after the loop's end, the rest is mixed into the loop's start. If
    /// the sound begins before the loop's start, that part is mixed into the loop's end.
    /// </summary>
    /// <param name="loop">Length of the loop in samples.</param>
    /// <param name="before">Number of samples before the loop's start.</param>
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
