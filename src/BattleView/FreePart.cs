using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>The part of the screen that isn't covered by the page of the fight, which has bars, cards and buttons at the edges.</summary>
internal static class FreePart
{
    public static readonly Vector2 Least = new(-950, -225);
    public static readonly Vector2 Most = new(800, 400);
    public static readonly Rect Area = new(Least.X, Least.Y, Most.X - Least.X, Most.Y - Least.Y);

    /// <summary>
    /// Lower left corner of the area in which all heroes should be visible. This area is smaller than <see cref="Area"/>, because heroes need space
    /// around them for their signs and soldiers.
    /// </summary>
    public static readonly Vector2 LeastOfHeroes = Least + new Vector2(120, 70);
    public static readonly Vector2 MostOfHeroes = Most - new Vector2(120, 35);
}
