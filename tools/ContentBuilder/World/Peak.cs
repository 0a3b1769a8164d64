using System.Numerics;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>A mountain with a single summit. It is steep at the top, and flattens towards its edge.</summary>
public sealed record Peak(Vector2 Place, float Radius, float Height)
{
    private const float Steepness = 1.5f;

    /// <summary>Maximum length of a ridge, as a multiple of the mountain's radius.</summary>
    private const float LongestRidge = 1.35f;

    public float Reach => Radius * LongestRidge;

    public float HeightAt(Vector2 at)
    {
        var away = at - Place;
        var distance = away.Length();
        if (distance >= Reach) return 0;
        var share = distance / (Radius * RidgeTowards(away));
        return share >= 1 ? 0 : Height * MathF.Pow(1 - share, Steepness);
    }

    /// <summary>
    /// Returns how far the mountain extends in a direction, as a multiple of its radius. It extends further along its ridges than between them.
    /// </summary>
    private float RidgeTowards(Vector2 way)
    {
        var count = 5 + (int)(Noise.At((int)Place.X, (int)Place.Y, 31) * 3);
        var turn = (MathF.Atan2(way.Y, way.X) / MathF.Tau + 1 + Noise.At((int)Place.X, (int)Place.Y, 32)) * count;
        var ridge = (int)turn;
        var part = turn - (int)turn;
        float Length(int of) => 0.95f + 0.4f * Noise.At(of % count, (int)(Place.X + Place.Y), 33);
        var valley = MathF.Abs(part * 2 - 1);
        return float.Lerp(0.72f, float.Lerp(Length(ridge), Length(ridge + 1), part < 0.5f ? 0 : 1), valley);
    }
}
