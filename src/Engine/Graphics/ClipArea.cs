using System.Numerics;

namespace Hufu.Engine;

/// <summary>The part of a panel in which its widgets are seen, in the panel's space; what lies outside fades over the softness.</summary>
public readonly record struct ClipArea(Vector2 Center, Vector2 Size, Vector2 Softness)
{
    /// <summary>No clipping.</summary>
    public static ClipArea None => default;

    public bool IsNone => Size == Vector2.Zero;
}
