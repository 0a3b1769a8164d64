using System.Numerics;

namespace Hufu.BattleView;

/// <summary>
/// Finds the lowest position from which a camera shows all points in a part of the screen, centered if there is room to spare. The camera looks along
/// z, and downwards by a fixed angle.
/// </summary>
/// <param name="down">Angle downwards in radians.</param>
/// <param name="least">Lower left corner of the part, as slopes relative to the line of sight.</param>
/// <param name="most">Upper right corner of the part, in the same form.</param>
internal sealed class Framing(float down, Vector2 least, Vector2 most)
{
    private const int Rounds = 12;

    private readonly (float Sin, float Cos) sight = MathF.SinCos(down);

    /// <summary>How far a ray moves along z for each unit that it falls, at the lower and at the upper edge of the part.</summary>
    private readonly (float Lower, float Upper) reach = (1 / MathF.Tan(down - MathF.Atan(least.Y)), 1 / MathF.Tan(down - MathF.Atan(most.Y)));

    public List<Vector3> Points { get; } = [];

    /// <summary>Returns the position of the camera. If even the greatest height is too low to show all points, it is at that height.</summary>
    public Vector3 EyeBetween(float lowest, float highest)
    {
        if (At(lowest) is { HasRoom: true } near)
            return near.Eye;
        for (var round = 0; round < Rounds && lowest < highest; round++)
        {
            var height = (lowest + highest) / 2;
            if (At(height).HasRoom)
                highest = height;
            else
                lowest = height;
        }

        return At(highest).Eye;
    }

    private (Vector3 Eye, bool HasRoom) At(float height)
    {
        var (back, front) = (float.MinValue, float.MaxValue);
        foreach (var point in Points)
        {
            back = MathF.Max(back, point.Z - (height - point.Y) * reach.Upper);
            front = MathF.Min(front, point.Z - (height - point.Y) * reach.Lower);
        }

        var along = (back + front) / 2;
        var (left, right) = (float.MinValue, float.MaxValue);
        foreach (var point in Points)
        {
            var depth = (height - point.Y) * sight.Sin + (point.Z - along) * sight.Cos;
            left = MathF.Max(left, point.X - depth * most.X);
            right = MathF.Min(right, point.X - depth * least.X);
        }

        return (new Vector3((left + right) / 2, height, along), back <= front && left <= right);
    }
}
