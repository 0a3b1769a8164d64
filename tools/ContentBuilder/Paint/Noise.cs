namespace Hufu.ContentBuilder.Paint;

/// <summary>Random values that depend only on a position, so that every build draws the same pictures.</summary>
public static class Noise
{
    /// <summary>Returns a random value from 0 to 1. The same position always gives the same value.</summary>
    public static float At(int x, int y, int seed = 0)
    {
        var hash = (uint)(x * 374761393 + y * 668265263 + seed * 974634777);
        hash = (hash ^ hash >> 13) * 1274126177;
        return ((hash ^ hash >> 16) & 0xFFFFFF) / (float)0x1000000;
    }

    /// <summary>Returns a value from 0 to 1 that changes smoothly with the position.</summary>
    public static float Smooth(float x, float y, int seed = 0)
    {
        var (ix, iy) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (fx, fy) = (Ease(x - ix), Ease(y - iy));
        var top = Lerp(At(ix, iy, seed), At(ix + 1, iy, seed), fx);
        var bottom = Lerp(At(ix, iy + 1, seed), At(ix + 1, iy + 1, seed), fx);
        return Lerp(top, bottom, fy);
    }

    /// <summary>
    /// Returns a value from 0 to 1 that is the sum of several layers of smooth noise. Each layer has finer details than the one before, and less
    /// weight.
    /// </summary>
    public static float Cloud(float x, float y, int octaves = 4, int seed = 0)
    {
        float sum = 0, weight = 0, part = 1;
        for (var i = 0; i < octaves; i++)
        {
            sum += Smooth(x, y, seed + i) * part;
            weight += part;
            part /= 2;
            (x, y) = (x * 2.03f, y * 2.03f);
        }
        return sum / weight;
    }

    public static float Lerp(float a, float b, float part) => a + (b - a) * part;

    /// <summary>
    /// A smooth step. For example, <c>Step(10, 20, x)</c> rises from 0 to 1 between 10 and 20, and <c>Step(20, 10, x)</c> falls from 1 to 0.
    /// </summary>
    public static float Step(float start, float end, float value) =>
        Ease(Math.Clamp((value - start) / (end - start), 0, 1));

    private static float Ease(float t) => t * t * (3 - 2 * t);
}
