namespace Hufu.Battle;

/// <summary>Helpers for vectors on the battlefield and for unordered lists.</summary>
internal static class BattleMath
{
    public static Vector3 Flat(this Vector3 way) => way with { Y = 0 };

    /// <summary>Returns the direction with length 1, or zero for a zero vector.</summary>
    public static Vector3 Unit(this Vector3 way) => way.Length() is > 1e-5f and var length ? way / length : Vector3.Zero;

    /// <summary>
    /// Returns the horizontal direction of a vector, with length 1. If the vector has no horizontal part, returns <paramref name="otherwise"/>.
    /// </summary>
    public static Vector3 HeadingOr(this Vector3 way, Vector3 otherwise) => way.Flat().Unit() is var unit && unit != Vector3.Zero ? unit : otherwise;

    public static Vector3 Right(this Vector3 forward) => new(forward.Z, 0, -forward.X);

    public static float SqrTo(this Vector3 from, Vector3 to) => Vector3.DistanceSquared(from, to);

    public static float Sqr(float value) => value * value;

    /// <summary>Converts a bonus or penalty to a multiplier that never reaches 0: +0.5 gives 1.5, -0.5 gives 1 / 1.5.</summary>
    public static float Multiplier(float factor) => factor >= 0 ? 1 + factor : 1 / (1 - factor);

    /// <summary>Removes an entry by moving the last one into its place.</summary>
    public static void FastRemove<T>(this List<T> list, int index)
    {
        list[index] = list[^1];
        list.RemoveAt(list.Count - 1);
    }
}
