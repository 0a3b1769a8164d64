using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Places the skill names that heroes shout. Each is beside its hero's sign, where it covers the other signs least. Signs that it still covers fade
/// until the skill name has disappeared.
/// </summary>
internal sealed class ShoutRoom(List<BattleLegionInfo> signs)
{
    private const float Gap = 2;

    // Penalties for a seat. A penalty of 1 equals one covered square unit of another sign.
    private const float HiddenShout = 8;
    private const float UnitFromBestSeat = 8;
    private const float UnitOfWay = 40;

    /// <summary>
    /// Possible positions relative to the sign, the best first. X is in widths of the skill name, which always reaches across the middle of the sign.
    /// Y is 1 above the sign and -1 below it.
    /// </summary>
    private static readonly Vector2[] seats =
        [new(0, 1), new(-0.2f, 1), new(0.2f, 1), new(-0.4f, 1), new(0.4f, 1), new(0, -1), new(-0.2f, -1), new(0.2f, -1), new(-0.4f, -1), new(0.4f, -1)];

    /// <summary>Places all skill names. Call this once per frame, after all signs have been placed.</summary>
    public void Settle()
    {
        foreach (var sign in signs)
        {
            if (sign.IsShouting)
                sign.Shout.GoTo(FindPlace(sign));
        }

        Part();
        foreach (var sign in signs)
        {
            if (sign.Node.Active)
                sign.StepBack(HiddenShare(sign));
        }
    }

    /// <summary>Moves skill names apart that overlap on the way to their seats.</summary>
    private void Part()
    {
        for (var i = 0; i < signs.Count; i++)
        {
            for (var k = 0; k < i; k++)
            {
                if (!signs[i].IsShouting || !signs[k].IsShouting)
                    continue;
                var push = WayOut(signs[i].ShoutArea, signs[k].ShoutArea) / 2;
                signs[i].Shout.Push(push);
                signs[k].Shout.Push(-push);
            }
        }
    }

    /// <summary>Returns the shortest movement that separates the first area from the other.</summary>
    private static Vector2 WayOut(Rect one, Rect other)
    {
        var way = one.Center - other.Center;
        var covered = (one.Size + other.Size) / 2 - Vector2.Abs(way);
        if (covered.X <= 0 || covered.Y <= 0)
            return Vector2.Zero;
        return covered.X < covered.Y ? new Vector2(MathF.CopySign(covered.X, way.X), 0) : new Vector2(0, MathF.CopySign(covered.Y, way.Y));
    }

    private Vector2 FindPlace(BattleLegionInfo sign)
    {
        var best = PlaceOf(seats[0], sign);
        var found = best;
        var least = float.MaxValue;
        foreach (var seat in seats)
        {
            var place = PlaceOf(seat, sign);
            var loss = LossAt(place, sign) + Vector2.Distance(place, best) * UnitFromBestSeat;
            if (sign.Shout.Place is { } before)
                loss += Vector2.Distance(place, before) * UnitOfWay;
            if (loss < least)
                (found, least) = (place, loss);
        }

        return found;
    }

    /// <summary>Returns the position of a seat relative to the sign. It is always inside the free part of the screen.</summary>
    private static Vector2 PlaceOf(Vector2 seat, BattleLegionInfo sign)
    {
        var size = sign.Shout.Ground.Size;
        var edge = seat.Y > 0 ? sign.Extent.Top : sign.Extent.Y;
        var place = new Vector2(seat.X * size.X, edge + seat.Y * (Gap + size.Y / 2));
        return Vector2.Clamp(sign.Place + place, FreePart.Least + size / 2, FreePart.Most - size / 2) - sign.Place;
    }

    private float LossAt(Vector2 place, BattleLegionInfo sign)
    {
        var area = Rect.Around(sign.Place + place, sign.Shout.Ground.Size);
        var loss = 0f;
        foreach (var other in signs)
        {
            if (other == sign || !other.Node.Active)
                continue;
            loss += area.Shared(other.Area) * (other.IsShouting ? HiddenShout : 1);
            if (other.IsShouting)
                loss += area.Shared(other.ShoutArea) * HiddenShout;
        }

        return loss;
    }

    private float HiddenShare(BattleLegionInfo sign)
    {
        var hidden = 0f;
        foreach (var other in signs)
        {
            if (other != sign && other.IsShouting)
                hidden = MathF.Max(hidden, sign.Area.Shared(other.ShoutArea));
        }

        return hidden / (sign.Area.Width * sign.Area.Height);
    }
}
