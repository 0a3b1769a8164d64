using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Finds places for the numbers that rise above fighters when they are hurt or healed. A good place is near the fighter, and nothing else on the
/// screen covers the number there.
/// </summary>
internal sealed class NumberRoom(LegionBars legions)
{
    /// <summary>Maximum number of steps that a floating number can move to the left or right if its normal place is covered.</summary>
    private const int Columns = 2;
    private const int Rows = 4;

    // Each possible place for a floating number gets penalty points. The number appears at the place with the fewest points. UnitOfWay is the penalty
    // for each unit of distance from the number's normal place. UnderCover is the penalty if signs, bars or buttons cover the whole place.
    private const float UnitOfWay = 0.003f;
    private const float UnderCover = 0.7f;

    private static readonly Vector2[] seats =
    [
        .. from row in Enumerable.Range(-Rows, 2 * Rows + 1)
           from column in Enumerable.Range(-Columns, 2 * Columns + 1)
           orderby row * row + column * column * 4
           select new Vector2(column * 0.6f, row * 0.7f),
    ];

    private readonly List<Rect> numbers = new(64);

    /// <summary>Forgets which areas are covered by numbers. Call this at the beginning of each frame.</summary>
    public void Clear() => numbers.Clear();

    public void Take(Rect area) => numbers.Add(area);

    /// <summary>Finds the best place for a new number. Returns how far the number must move from its normal place.</summary>
    /// <param name="area">The area that the number covers in its normal place.</param>
    /// <param name="rise">How far the number will rise while it is visible.</param>
    public Vector2 Find(Rect area, float rise)
    {
        var best = Vector2.Zero;
        var least = float.MaxValue;
        foreach (var seat in seats)
        {
            var way = seat * area.Size;
            var loss = way.Length() * UnitOfWay;
            if (loss >= least)
                continue;
            loss += Hidden(area.Moved(way), rise);
            if (loss < least)
                (best, least) = (way, loss);
        }

        return best;
    }

    private float Hidden(Rect area, float rise)
    {
        var hidden = 0f;
        foreach (var number in numbers)
            hidden += area.Shared(number);
        var size = area.Width * area.Height;
        hidden /= size;
        var path = area with { Height = area.Height + rise };
        hidden += (path.Width * path.Height - path.Shared(FreePart.Area)) / size * UnderCover;
        for (var i = 0; i < legions.LegionInofs.Count; i++)
        {
            var sign = legions.LegionInofs[i];
            if (!sign.Node.Active)
                continue;
            hidden += path.Shared(sign.Area) / size * UnderCover;
            if (sign.IsShouting)
                hidden += path.Shared(sign.ShoutArea) / size * UnderCover;
        }

        return hidden;
    }
}
