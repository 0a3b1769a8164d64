/*
 * Fills free land with rows of houses whose size, colour and place vary by chance. Fill reserves a
 * lot and moves the solid's origin there; Lot then chooses a single house or a pair in an L, and
 * House sets up the walls and front before Gable and Slope lay the roof. Everything below Fill
 * therefore works relative to the current origin, which lasts as long as its At scope.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>Builds the ordinary houses of a town on land that nothing else uses.</summary>
public sealed class Dwellings(Fittings kit)
{
    public const float StoreyHeight = 3;

    private const float RowDepth = 9.5f;

    private readonly Solid s = kit.Solid;

    /// <summary>Fills an area with rows of houses and a few gardens.</summary>
    /// <param name="tall">Share of the houses that have two storeys.</param>
    public void Fill(SKRect quarter, Plots plots, float tall)
    {
        for (var z = quarter.Bottom - RowDepth / 2; z > quarter.Top + RowDepth / 3; z -= RowDepth)
        {
            // The body moves x itself, by a different amount in each case. More than 7 is left
            // whenever it runs, so cutting the width at the right edge can't make a lot narrower
            // than 7.
            for (var x = quarter.Left; x < quarter.Right - 7;)
            {
                var width = MathF.Min(kit.Between(7, 11.5f), quarter.Right - x);
                var lot = Plots.Around(x + width / 2, z, width, RowDepth - 2.5f);
                if (!plots.IsFree(lot))
                {
                    x += 0.5f;
                    continue;
                }

                // Moving on before the draw for a garden leaves a gap in the row, while the
                // skipped lot stays free in plots.
                x += width + 0.6f;
                if (kit.Chance(0.1f))
                    continue;
                plots.Take(lot);
                using var _ = s.At(lot.MidX, 0, lot.MidY + kit.Between(-0.6f, 0.6f));
                Lot(width, tall);
            }
        }
    }

    /// <summary>Builds a half-timbered house with a gabled roof. The door faces +z.</summary>
    public void House(float w, float d, int storeys, SKColor roof, SKColor? timber = null)
    {
        var wood = timber ?? Houses.Wood;
        var plaster = Fittings.Plaster.Darker(kit.Between(0, 0.06f));
        var h = storeys * (StoreyHeight + 0.3f);
        var front = d / 2 + 0.04f;
        s.Ink();
        s.Box(0, 0, 0, w + 0.5f, 0.5f, d + 0.5f, Houses.Stone);
        s.Box(0, 0, 0, w, h, d, plaster);
        var bays = w > 6 ? 3 : 2;
        for (var i = 0; i <= bays; i++)
            kit.Panel((i / (float)bays - 0.5f) * (w - 0.35f), 0.5f, front, 0.35f, h - 0.5f, wood);
        for (var i = 0; i < bays * storeys; i++)
        {
            // The remainder picks the bay, the whole quotient the floor. With w = 9 and two
            // storeys, i = 4 is the middle bay upstairs: x = 0, y = 3.3.
            var (x, y) = (((i % bays + 0.5f) / bays - 0.5f) * w, i / bays * (StoreyHeight + 0.3f));
            if (i == 1)
                kit.Panel(x, 0.5f, front, 1.3f, 2.1f, Houses.DarkWood);
            else
                kit.Panel(x, y + 1.3f, front, 1.2f, 1.1f, wood.Darker(0.25f));
        }

        if (storeys > 1)
        {
            s.Ink();
            Slope(w + 0.8f, new(StoreyHeight + 0.9f, d / 2), new(StoreyHeight, d / 2 + 1.5f), roof, 0.25f);
        }

        Gable(h, w, d, roof, plaster);
    }

    /// <summary>Builds a roof with two curved slopes. The ends of its ridge are raised.</summary>
    public void Gable(float y, float w, float d, SKColor roof, SKColor wall)
    {
        var rise = d * 0.42f;
        var length = w + 1.3f;
        s.Ink();
        // The half turn also supplies the second gable wall and ridge end, since the body only
        // draws those at +x.
        foreach (var turn in (int[])[0, 180])
        {
            using var _ = s.At(0, y, 0, turn);
            var knee = new Vector2(rise * 0.32f, d * 0.3f);
            // With d = 5 this part drops 1.43 over 1.5 and the next 0.82 over 1.9, which bends the
            // roof. The lift must be 0, because the next part starts from a straight edge and a
            // gap would open.
            Slope(length, new(rise, 0), knee, roof, 0);
            Slope(length, knee, new(-0.15f, d / 2 + 0.9f), roof, 0.5f);
            s.Triangle(new(w / 2, 0, d * 0.45f), new(w / 2, 0, -d * 0.45f), new(w / 2, rise * 0.85f, 0), wall);
            kit.Post(length / 2 - 0.2f, rise, 0, 1, 0.36f, 0, roof.Darker(0.3f));
        }

        s.Box(0, y + rise - 0.1f, 0, length, 0.42f, 0.45f, roof.Darker(0.3f));
    }

    /// <summary>Builds a part of a roof's slope as strips of tiles.</summary>
    /// <param name="high">The upper edge: its height, and its position along the z axis.</param>
    /// <param name="low">The lower edge, in the same form.</param>
    private void Slope(float length, Vector2 high, Vector2 low, SKColor roof, float lift)
    {
        // An odd count gives both outer strips the same colour: length 9 at 1.1 a strip makes 8,
        // then 9.
        var strips = Math.Max(3, (int)(length / (kit.IsClose ? 0.5f : 1.1f))) | 1;
        for (var i = 0; i < strips; i++)
        {
            var (left, right) = (i * 2f / strips - 1, (i + 1) * 2f / strips - 1);
            s.Quad(Low(left), Low(right), High(right), High(left), i % 2 == 0 ? roof : roof.Darker(0.12f));
        }

        Vector3 High(float along) => new(along * length / 2, high.X, high.Y);
        // The fourth power keeps the eaves nearly level until close to the ends: halfway out they
        // rise by only 1/16 of lift.
        Vector3 Low(float along) => new(along * length / 2, low.X + MathF.Pow(along, 4) * lift, low.Y);
    }

    private void Lot(float width, float tall)
    {
        var roof = kit.OneOf(kit.Look.Roofs).Lighter(kit.Between(0, 0.08f));
        if (width > 10 && kit.Chance(0.7f))
        {
            var side = kit.Chance(0.5f) ? 1 : -1;
            // With width 11 and side 1 this house spans x from -4.8 to 1.6 and the wing from 1.3
            // to 4.9. The overlap of 0.3 is the same for every width, so the two stay joined.
            using (s.At(-side * 1.6f, 0, -1.4f))
                House(width - 4.6f, 4, 1, roof);
            using (s.At(side * (width / 2 - 2.4f), 0, 0.4f, -side * 90))
                House(5.6f, 3.6f, 1, roof);
            kit.Tree(-side * (width / 2 - 1.6f), 0, 2.8f, 0.75f);
            return;
        }

        // The roof is 1.3 longer than its house, so taking off 1.8 keeps it within the lot's
        // width.
        House(width - 1.8f, kit.Between(4.2f, 5.2f), kit.Chance(tall) ? 2 : 1, roof);
        if (kit.Chance(0.3f))
            kit.Lantern(1.3f, 2.3f, 3.2f, 0.45f);
    }
}
