using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Finds a free place for a new number, beside other numbers, the signs and the bars of the page. All numbers rise at the same speed, so numbers that
/// start apart stay apart.
/// </summary>
internal sealed class NumberRoom(LegionBars legions)
{
    /// <summary>How far from its hit a number can be placed: columns on each side, and rows above and below.</summary>
    private const int Columns = 2;
    private const int Rows = 4;

    // Penalties for a place. A penalty of 1 means that the number would be covered completely.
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

    /// <summary>Removes all numbers. They are added again in each frame.</summary>
    public void Clear() => numbers.Clear();

    public void Take(Rect area) => numbers.Add(area);

    /// <summary>Returns the offset from an area to the best place near it.</summary>
    /// <param name="rise">How far the number will rise.</param>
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
