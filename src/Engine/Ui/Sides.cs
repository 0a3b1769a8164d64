/*
 * Carries four side sizes as one immutable value, so scaling returns a new one.
 */
namespace Hufu.Engine;

/// <summary>One number for each side of a rectangle.</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom)
{
    public static Sides All(float size) => new(size, size, size, size);

    /// <summary>
    /// True only if all four are zero; one nonzero side is enough for false.
    /// </summary>
    public bool IsEmpty => this == default;

    public static Sides operator *(Sides sides, float factor) =>
        new(sides.Left * factor, sides.Top * factor, sides.Right * factor, sides.Bottom * factor);
}
