using System.Numerics;

namespace Hufu.BattleView;

/// <summary>The part of the screen that no bar, card or button of the fight's page covers: there the fight and its signs are seen.</summary>
internal static class FreePart
{
    public static readonly Vector2 Least = new(-950, -290);
    public static readonly Vector2 Most = new(800, 400);

    /// <summary>So far from its edge something is seen with all that belongs to it, such as a legion's men.</summary>
    private static readonly Vector2 margin = new(130, 90);

    /// <summary>The shortest way by which what reaches from one corner to the other comes inside; if it is too large, its middle comes into the middle.</summary>
    public static Vector2 WayInto(Vector2 least, Vector2 most) =>
        new(Way(least.X, most.X, Least.X + margin.X, Most.X - margin.X), Way(least.Y, most.Y, Least.Y + margin.Y, Most.Y - margin.Y));

    private static float Way(float from, float to, float least, float most)
    {
        if (from > to)
            return 0;
        if (to - from > most - least)
            return (least + most - from - to) / 2;
        return Math.Max(0, least - from) + Math.Min(0, most - to);
    }
}
