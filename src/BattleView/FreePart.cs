using System.Numerics;

namespace Hufu.BattleView;

/// <summary>The part of the screen that no bar, card or button of the fight's page covers: there the fight and its signs are seen.</summary>
internal static class FreePart
{
    public static readonly Vector2 Least = new(-950, -225);
    public static readonly Vector2 Most = new(800, 400);

    /// <summary>Where heroes are seen with all that belongs to them: their men, and the signs over their heads.</summary>
    private static readonly Vector2 leastOfHeroes = Least + new Vector2(130, 40);
    private static readonly Vector2 mostOfHeroes = Most - new Vector2(130, 170);

    public static Vector2 MiddleOfHeroes => (leastOfHeroes + mostOfHeroes) / 2;

    /// <summary>How far heroes between two corners reach out of it; if they need more room than there is, how far their middle is from its middle.</summary>
    public static float Overhang(Vector2 least, Vector2 most)
    {
        var room = mostOfHeroes - leastOfHeroes;
        var aside = Vector2.Abs((least + most) / 2 - MiddleOfHeroes);
        var play = Vector2.Max(Vector2.Zero, (room - (most - least)) / 2);
        return Math.Max(aside.X - play.X, aside.Y - play.Y);
    }
}
