using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>The part of the screen that no bar, card or button of the fight's page covers: there the fight and its signs are seen.</summary>
internal static class FreePart
{
    public static readonly Vector2 Least = new(-950, -225);
    public static readonly Vector2 Most = new(800, 400);
    public static readonly Rect Area = new(Least.X, Least.Y, Most.X - Least.X, Most.Y - Least.Y);

    /// <summary>Where heroes are seen from their feet to their signs, with their men around them.</summary>
    public static readonly Vector2 LeastOfHeroes = Least + new Vector2(120, 70);
    public static readonly Vector2 MostOfHeroes = Most - new Vector2(120, 35);
}
