/*
 * Mixes reverb into a finished sound in place, frame by frame. Eight ring buffers of different
 * lengths feed back into one another: each frame reads their oldest values, dulls and weakens
 * them, and writes them back mixed with the new input. Even buffers take and return the left
 * channel, odd ones the right.
 */
namespace Hufu.ContentBuilder.Music;

/// <summary>Adds the reverb of a hall.</summary>
public static class Room
{
    private const int Walls = 8;
    private const float Duller = 0.35f;
    private const float LowsBelow = 260;

    private static readonly float[] distances = [0.0297f, 0.0341f, 0.0371f, 0.0411f, 0.0437f, 0.0503f, 0.0571f, 0.0613f];

    /// <summary>Adds reverb to a sound.</summary>
    /// <param name="seconds">Time until the reverb has faded out.</param>
    public static void Answer(Stereo sound, float seconds, float volume)
    {
        var delays = new float[Walls][];
        var places = new int[Walls];
        var keeps = new float[Walls];
        var dull = new float[Walls];
        for (var i = 0; i < Walls; i++)
        {
            delays[i] = new float[(int)(distances[i] * sound.Rate)];
            // Weakens each trip so that any delay falls to a thousandth after the given seconds:
            // with 1.6 seconds, the 0.0297 delay keeps about 0.88 per trip.
            keeps[i] = MathF.Pow(0.001f, distances[i] / seconds);
        }

        var lows = MathF.Tau * LowsBelow / sound.Rate;
        var lowLeft = 0f;
        var lowRight = 0f;
        Span<float> heard = stackalloc float[Walls];
        for (var frame = 0; frame < sound.Frames; frame++)
        {
            var sum = 0f;
            for (var i = 0; i < Walls; i++)
            {
                // High tones lose more on each trip, so they fade sooner than low ones.
                dull[i] += (delays[i][places[i]] - dull[i]) * (1 - Duller);
                heard[i] = dull[i] * keeps[i];
                sum += heard[i];
            }

            // Leave out low tones, because their reverb would sound like rumbling.
            lowLeft += (sound.Left[frame] - lowLeft) * lows;
            lowRight += (sound.Right[frame] - lowRight) * lows;
            var (left, right) = (sound.Left[frame] - lowLeft, sound.Right[frame] - lowRight);
            for (var i = 0; i < Walls; i++)
            {
                // Subtracting a quarter of the sum from each value spreads the echoes across all
                // buffers without changing their total energy, so the feedback can't grow.
                delays[i][places[i]] = (i % 2 == 0 ? left : right) + heard[i] - sum * 2 / Walls;
                places[i] = (places[i] + 1) % delays[i].Length;
            }

            sound.Left[frame] += (heard[0] - heard[2] + heard[4] - heard[6]) * volume;
            sound.Right[frame] += (heard[1] - heard[3] + heard[5] - heard[7]) * volume;
        }
    }
}
