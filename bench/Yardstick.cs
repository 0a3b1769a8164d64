using System.Numerics;
using System.Runtime.CompilerServices;

/// <summary>
/// Measures how fast this machine is at the moment, by timing a fixed amount of work. The benchmarks adapt their time limits to this speed. The work
/// is similar to drawing a frame.
/// </summary>
internal static class Yardstick
{
    /// <summary>Time in milliseconds that <see cref="Work"/> takes on the reference machine.</summary>
    private const double Milliseconds = 0.7;

    private const int Tries = 5;
    private const int Side = 256;
    private const int Triangles = 1000;
    private const int Copies = 60;

    private static readonly float[] depths = new float[Side * Side];
    private static readonly float[] shades = new float[Side * Side];
    private static readonly float[] copy = new float[Side * Side];

    /// <summary>
    /// How slow this machine is at the moment, compared with the reference machine: 2 if the same work takes twice as long. Measured again on each
    /// call, because other programs start and stop.
    /// </summary>
    public static double Slowness => Bench.Best(Work, Tries).Milliseconds / Milliseconds;

    /// <summary>
    /// The work whose duration is measured. The attribute makes the compiler optimize this method before its first run. Otherwise, the first runs
    /// would be slower than the later ones.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Work()
    {
        Array.Fill(depths, float.MaxValue);
        var chance = new Random(1);
        for (var i = 0; i < Triangles; i++)
        {
            var middle = Next(chance, Side);
            Fill(middle + Next(chance, Side / 4), middle + Next(chance, Side / 4), middle + Next(chance, Side / 4), depth: chance.NextSingle());
        }

        for (var i = 0; i < Copies; i++)
            shades.CopyTo(copy, 0);
    }

    /// <summary>Shades the pixels of a triangle that aren't covered by something nearer, several pixels at a time.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Fill(Vector2 a, Vector2 b, Vector2 c, float depth)
    {
        var low = Vector2.Clamp(Vector2.Min(a, Vector2.Min(b, c)), Vector2.Zero, new Vector2(Side));
        var high = Vector2.Clamp(Vector2.Max(a, Vector2.Max(b, c)), Vector2.Zero, new Vector2(Side));
        var width = Vector<float>.Count;
        for (var y = (int)low.Y; y < (int)high.Y; y++)
        {
            for (var x = (int)low.X / width * width; x < (int)high.X; x += width)
            {
                var across = Vector.CreateSequence<float>(x, 1);
                var ab = Edge(a, b, across, y);
                var bc = Edge(b, c, across, y);
                var ca = Edge(c, a, across, y);
                var isInside = Vector.GreaterThanOrEqual(ab * bc, Vector<float>.Zero) & Vector.GreaterThanOrEqual(bc * ca, Vector<float>.Zero);
                var at = y * Side + x;
                var before = new Vector<float>(depths, at);
                var isSeen = isInside & Vector.LessThan(new Vector<float>(depth), before);
                var shade = Vector.SquareRoot(Vector.Abs(ab)) * depth;
                Vector.ConditionalSelect(isSeen, new Vector<float>(depth), before).CopyTo(depths, at);
                Vector.ConditionalSelect(isSeen, shade, new Vector<float>(shades, at)).CopyTo(shades, at);
            }
        }
    }

    private static Vector<float> Edge(Vector2 from, Vector2 to, Vector<float> x, float y) =>
        (x - new Vector<float>(from.X)) * (to.Y - from.Y) - new Vector<float>((y - from.Y) * (to.X - from.X));

    private static Vector2 Next(Random chance, float range) => new(chance.NextSingle() * range, chance.NextSingle() * range);
}
