using System.Numerics;

namespace Hufu.Engine;

/// <summary>A straight edge on the ground that agents can't cross.</summary>
public readonly record struct Wall(Vector2 From, Vector2 To)
{
    /// <summary>Returns the point of the wall that is nearest to the given point.</summary>
    public Vector2 Nearest(Vector2 point)
    {
        var along = To - From;
        var length = Vector2.Dot(along, along);
        return length == 0 ? From : From + along * Math.Clamp(Vector2.Dot(point - From, along) / length, 0, 1);
    }
}
