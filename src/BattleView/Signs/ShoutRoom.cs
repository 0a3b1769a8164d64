using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// When a hero uses a skill, the skill's name appears next to the legion's sign. This class finds a place where the name covers as little as possible
/// of other signs.
/// </summary>
internal sealed class ShoutRoom(List<BattleLegionInfo> signs)
{
    private const float Gap = 2;

    // These constants decide where the name of a skill appears. Each possible place gets penalty points, for example if the name would cover other
    // signs there. The name appears at the place with the fewest points.
    private const float PenaltyPerCoveredArea = 1;
    private const float PenaltyPerCoveredAreaOfShouter = 8;
    private const float PenaltyPerUnitFromBestSeat = 8;
    private const float PenaltyPerUnitMoved = 40;

    /// <summary>
    /// Places where a skill's name can appear, with the best one first. Y is 1 for a place above the sign of the hero's legion, and -1 for a place
    /// below the sign. X moves the name sideways: 0.2 means to the right by 20% of the name's width.
    /// </summary>
    private static readonly Vector2[] seats =
        [new(0, 1), new(-0.2f, 1), new(0.2f, 1), new(-0.4f, 1), new(0.4f, 1), new(0, -1), new(-0.2f, -1), new(0.2f, -1), new(-0.4f, -1), new(0.4f, -1)];

    /// <summary>
    /// Finds a place for the name of each skill that is being cast. Call this once per frame, after the legions' signs have been placed.
    /// </summary>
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

    /// <summary>Moves names apart if they overlap.</summary>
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

    /// <summary>
    /// Returns the shortest way by which <paramref name="one"/> can be moved so that it no longer overlaps <paramref name="other"/>.
    /// </summary>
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
            var loss = LossAt(place, sign) + Vector2.Distance(place, best) * PenaltyPerUnitFromBestSeat;
            if (sign.Shout.Place is { } before)
                loss += Vector2.Distance(place, before) * PenaltyPerUnitMoved;
            if (loss < least)
                (found, least) = (place, loss);
        }

        return found;
    }

    /// <summary>Returns the position of a skill's name, relative to the sign of the hero's legion.</summary>
    /// <param name="seat">The place for the name: one of the entries of <see cref="seats"/>.</param>
    private static Vector2 PlaceOf(Vector2 seat, BattleLegionInfo sign)
    {
        var size = sign.Shout.Ground.Size;
        var edge = seat.Y > 0 ? sign.Extent.Top : sign.Extent.Y;
        var place = new Vector2(seat.X * size.X, edge + seat.Y * (Gap + size.Y / 2));

        // Keep the name away from the bars and buttons at the edges of the screen.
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
            loss += area.Shared(other.Area) * (other.IsShouting ? PenaltyPerCoveredAreaOfShouter : PenaltyPerCoveredArea);
            if (other.IsShouting)
                loss += area.Shared(other.ShoutArea) * PenaltyPerCoveredAreaOfShouter;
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
