using System.Numerics;

namespace Hufu.Engine;

/// <summary>Knows when the player last did something himself. Whatever would be done for him waits until he has no wish of his own.</summary>
public static class PlayerActivity
{
    /// <summary>No hand rests quite still, least of all when it has just let go.</summary>
    private const float Tremble = 100;

    private static Vector2 rest;

    /// <summary>The real time when he last moved the mouse, touched, scrolled or typed.</summary>
    public static double LastAt { get; private set; } = double.MinValue;

    internal static void Note(InputEvent input)
    {
        if (input is HoverEvent hover && !HasMoved(hover.Position))
            return;
        LastAt = Time.RealNow;
    }

    private static bool HasMoved(Vector2 mouse)
    {
        if (Vector2.Distance(rest, mouse) <= Tremble)
            return false;
        rest = mouse;
        return true;
    }
}
