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
    /// Returns a loop: a sound that can be repeated without an audible break. Sound after the end of the loop, such as an echo, is mixed into the
    /// start. Sound before the start of the loop is mixed into the end.
    /// </summary>
    /// <param name="loop">Length of the loop in samples.</param>
    /// <param name="before">Number of samples before the start of the loop.</param>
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
