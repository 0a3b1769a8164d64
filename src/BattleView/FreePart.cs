using System.Numerics;

namespace Hufu.BattleView;

/// <summary>The part of the screen that no bar, card or button of the fight's page covers: there the fight and its signs are seen.</summary>
internal static class FreePart
{
    public static readonly Vector2 Least = new(-950, -290);
    public static readonly Vector2 Most = new(800, 400);

    /// <summary>So far from its edges a hero is seen with all that belongs to him: his men, and the sign over his head.</summary>
    private static readonly (Vector2 Low, Vector2 High) margin = (new(130, 60), new(130, 170));

    /// <summary>The shortest way by which heroes between two corners come inside; if they need more room, their middle comes into the middle.</summary>
    public static Vector2 WayInto(Vector2 least, Vector2 most) =>
        new(
            Way(least.X, most.X, Least.X + margin.Low.X, Most.X - margin.High.X),
            Way(least.Y, most.Y, Least.Y + margin.Low.Y, Most.Y - margin.High.Y));

    private static float Way(float from, float to, float least, float most)
    {
        if (from > to)
            return 0;
        if (to - from > most - least)
            return (least + most - from - to) / 2;
        return Math.Max(0, least - from) + Math.Min(0, most - to);
    }
}
