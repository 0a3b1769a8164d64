using System.Numerics;

namespace Hufu.Engine;

/// <summary>A rectangle, defined by its lower left corner and its size.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public Vector2 Size => new(Width, Height);

    public static Rect Around(Vector2 center, Vector2 size) => new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);

    public bool Contains(Vector2 point) => point.X >= X && point.X <= Right && point.Y >= Y && point.Y <= Top;

    public bool Overlaps(Rect other) => other.X < Right && other.Right > X && other.Y < Top && other.Top > Y;

    /// <summary>Returns the horizontal or vertical gap between two rectangles, whichever is larger. Negative if they overlap.</summary>
    public float DistanceTo(Rect other) =>
        Math.Max(Math.Max(other.X - Right, X - other.Right), Math.Max(other.Y - Top, Y - other.Top));

    /// <summary>Returns the area that both rectangles have in common.</summary>
    public float Shared(Rect other) =>
        Math.Max(0, Math.Min(Right, other.Right) - Math.Max(X, other.X)) * Math.Max(0, Math.Min(Top, other.Top) - Math.Max(Y, other.Y));

    public Rect Moved(Vector2 way) => this with { X = X + way.X, Y = Y + way.Y };

    /// <summary>Returns the smallest rectangle that contains this rectangle and the other one.</summary>
    public Rect Union(Rect other)
    {
        var (x, y) = (Math.Min(X, other.X), Math.Min(Y, other.Y));
        return new Rect(x, y, Math.Max(Right, other.Right) - x, Math.Max(Top, other.Top) - y);
    }
}
