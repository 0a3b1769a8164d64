using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>The part of the screen that the page of the fight doesn't cover with bars, cards and buttons.</summary>
internal static class FreePart
{
    public static readonly Vector2 Least = new(-950, -225);
    public static readonly Vector2 Most = new(800, 400);
    public static readonly Rect Area = new(Least.X, Least.Y, Most.X - Least.X, Most.Y - Least.Y);

    /// <summary>The area for the positions of heroes. It leaves room for their signs above them and the soldiers around them.</summary>
    public static readonly Vector2 LeastOfHeroes = Least + new Vector2(120, 70);
    public static readonly Vector2 MostOfHeroes = Most - new Vector2(120, 35);
}
