using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// The visible area of a panel, in the panel's coordinates. Widgets fade out near the edges of this area; the softness is the width of the fading
/// zone.
/// </summary>
public readonly record struct ClipArea(Vector2 Center, Vector2 Size, Vector2 Softness)
{
    /// <summary>An area that doesn't clip anything.</summary>
    public static ClipArea None => default;

    public bool IsNone => Size == Vector2.Zero;
}
