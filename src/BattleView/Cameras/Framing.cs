using System.Numerics;

namespace Hufu.BattleView;

/// <summary>Finds the lowest camera position from which all <see cref="Points"/> are visible in a certain area of the screen.</summary>
/// <param name="down">Angle in radians by which the camera looks down. 0 is horizontal.</param>
/// <param name="least">Lower left corner of the screen area. Its coordinates are measured from the center of the screen, on a plane 1 unit in front
/// of the camera.</param>
/// <param name="most">Upper right corner of the screen area, measured in the same way.</param>
internal sealed class Framing(float down, Vector2 least, Vector2 most)
{
    private const int Rounds = 12;

    private readonly (float Sin, float Cos) sight = MathF.SinCos(down);

    /// <summary>
    /// Horizontal distances from the camera to the nearest and the farthest ground in the screen area, if the camera is 1 unit above the ground. For
    /// any other height, multiply the distances by the height.
    /// </summary>
    private readonly (float Nearest, float Farthest) distancePerHeight =
        (1 / MathF.Tan(down - MathF.Atan(least.Y)), 1 / MathF.Tan(down - MathF.Atan(most.Y)));

    public List<Vector3> Points { get; } = [];

    /// <summary>
    /// Returns the lowest camera position from which all <see cref="Points"/> are visible. Its height is between the two limits. If no such position
    /// shows all points, returns a position at the height <paramref name="highest"/>.
    /// </summary>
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
            back = MathF.Max(back, point.Z - (height - point.Y) * distancePerHeight.Farthest);
            front = MathF.Min(front, point.Z - (height - point.Y) * distancePerHeight.Nearest);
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
