/*
 * Folds all points into a running minimum and maximum. Around processes groups of three SIMD
 * vectors, then Scan merges their results and the leftover points one by one.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Hufu.Engine;

/// <summary>An axis-aligned bounding box with its lowest and highest corner.</summary>
public readonly record struct Box(Vector3 Low, Vector3 High)
{
    /// <summary>Returns the bounding box of some points. Uses SIMD, because crowds need this in every frame.</summary>
    public static Box Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
            return default;
        // Three vectors hold a whole number of points, so each lane has the same coordinate (X, Y
        // or Z) in every group.
        var vectors = MemoryMarshal.Cast<Vector3, Vector<float>>(points);
        if (vectors.Length < 3)
            return Scan(points, new Box(points[0], points[0]));
        var lowA = vectors[0];
        var lowB = vectors[1];
        var lowC = vectors[2];
        var highA = lowA;
        var highB = lowB;
        var highC = lowC;
        var end = vectors.Length / 3 * 3;
        for (var i = 3; i < end; i += 3)
        {
            lowA = Vector.MinNative(lowA, vectors[i]);
            lowB = Vector.MinNative(lowB, vectors[i + 1]);
            lowC = Vector.MinNative(lowC, vectors[i + 2]);
            highA = Vector.MaxNative(highA, vectors[i]);
            highB = Vector.MaxNative(highB, vectors[i + 1]);
            highC = Vector.MaxNative(highC, vectors[i + 2]);
        }

        // Lows and highs can share one scan, because each component comes from a point and can't
        // widen the box too far.
        ReadOnlySpan<Vector<float>> found = [lowA, lowB, lowC, highA, highB, highC];
        // With 8 floats per vector, 100 points fill 37 vectors. Then end is 36, so 36 * 8 / 3 = 96
        // points are done and 4 remain.
        var rest = points[(end * Vector<float>.Count / 3)..];
        return Scan(rest, Scan(MemoryMarshal.Cast<Vector<float>, Vector3>(found), new Box(points[0], points[0])));
    }

    private static Box Scan(ReadOnlySpan<Vector3> points, Box box)
    {
        var (low, high) = (box.Low, box.High);
        foreach (var point in points)
        {
            low = Vector3.MinNative(low, point);
            high = Vector3.MaxNative(high, point);
        }

        return new Box(low, high);
    }
}
