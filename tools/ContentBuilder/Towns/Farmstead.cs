/*
 * Builds farm scenery into the Solid of a Fittings kit. Build lays out one farm around the origin,
 * while Fill covers a larger area with a grid of fields and records each one in a Plots. Both end
 * in Field, which paints the ground and then sows it with Row. Positions are relative to the frame
 * opened with s.At, and choices come from the kit's dice, so a changed order of calls gives a
 * different result for the same seed.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>Builds the farms outside a town: houses with thatched roofs, round granaries, and fields in different colors.</summary>
public sealed class Farmstead(Fittings kit)
{
    /// <summary>
    /// Build fills this exactly: the yard covers z -15 to -3, two rows of fields 9 deep reach 15,
    /// and three fields of 12 make 36. Change these numbers together.
    /// </summary>
    public static readonly Vector2 Size = new(36, 30);

    private const float FieldWidth = 12;
    private const float FieldDepth = 9;

    private static readonly SKColor soil = new(0xA8, 0x7C, 0x4E);

    /// <summary>Colors of fields with ripe grain, rapeseed, vegetables and rice. The ground of rice fields is under water.</summary>
    private static readonly (SKColor Ground, SKColor Crop)[] crops =
    [
        (new(0xB8, 0x8E, 0x48), new(0xDC, 0xB0, 0x54)), (new(0x8C, 0xA4, 0x54), new(0xD8, 0xC8, 0x5C)),
        (soil, new(0x68, 0x9C, 0x58)), (new(0x7C, 0xB0, 0xA8), new(0x80, 0xB0, 0x60)),
    ];

    /// <summary>
    /// The kit draws into this same object, so a frame opened here with At also moves what the kit
    /// builds.
    /// </summary>
    private readonly Solid s = kit.Solid;

    public void Build()
    {
        var houses = new Dwellings(kit);
        kit.Pave(0, -9, Size.X, 12, Houses.Earth.Lighter(0.15f));
        using (s.At(-3, 0, -11))
            houses.House(11, 5.6f, 1, Fittings.Thatch);
        using (s.At(-14, 0, -9, 90))
            houses.House(7, 4.4f, 1, Fittings.Thatch.Darker(0.08f));
        Granary(7.6f, -11.4f, 1.1f);
        Granary(14, -10, 0.9f);
        kit.Haystack(4.6f, -5.4f);
        kit.Haystack(-9, -5);
        kit.Bystander(-2, -5.6f);
        using (s.At(10, 0.2f, -5, -80, 1.3f))
            Soldiers.Ox(s, Move.Idle, 0);
        for (var i = 0; i < 6; i++)
        {
            var (x, z) = ((i % 3 - 1) * FieldWidth, i / 3 * FieldDepth + 1.5f);
            // Evaluated from left to right, this gives the indices 0, 3, 1, 0, 2, 0. The last
            // remainder turns the 4 at i = 3 into 0, as there are four crops.
            Field(x, z, crops[i * 3 % 5 % crops.Length]);
            if (i % 2 == 0)
                kit.Bystander(x + kit.Between(-4, 4), z + 0.6f);
        }
    }

    /// <summary>Fills an area with fields, except where the land is already in use.</summary>
    public void Fill(SKRect area, Plots plots)
    {
        // Only whole fields are placed: a width of 40 holds three and leaves 4 units bare.
        for (var z = area.Top; z + FieldDepth <= area.Bottom; z += FieldDepth)
        {
            for (var x = area.Left; x + FieldWidth <= area.Right; x += FieldWidth)
            {
                var field = SKRect.Create(x, z, FieldWidth, FieldDepth);
                // The dice are only rolled for free land. A field skipped by chance is not taken,
                // so its land stays free for later callers.
                if (!plots.IsFree(field) || kit.Chance(0.08f))
                    continue;
                plots.Take(field);
                Field(field.MidX, field.MidY, kit.OneOf(crops));
                if (kit.Chance(0.2f))
                    kit.Bystander(field.MidX + kit.Between(-4, 4), field.MidY);
            }
        }
    }

    /// <summary>Builds a water wheel with its centre at the origin. Its axle lies along the z axis.</summary>
    public void Wheel(float radius)
    {
        const int spokes = 12;
        s.Ink();
        for (var i = 0; i < spokes; i++)
        {
            // Each pass builds one twelfth of the wheel at the top, turned by another 30 degrees.
            // The rim bars span 30 degrees too, so they join into a closed ring.
            using var _ = s.At(0, 0, 0, lean: i * 360f / spokes);
            var (sin, cos) = MathF.SinCos(MathF.Tau / spokes);
            foreach (var z in (float[])[-0.7f, 0.7f])
                s.Bar(new(0, radius * 0.85f, z), new(sin * radius * 0.85f, cos * radius * 0.85f, z), 0.2f, 0.2f, Houses.Wood, 3);
            s.Bar(Vector3.Zero, new(0, radius, 0), 0.16f, 0.14f, Fittings.Timber, 3);
            s.Box(0, radius * 0.78f, 0, 0.25f, radius * 0.26f, 2, Fittings.Timber.Lighter(0.15f));
        }
    }

    private void Field(float x, float z, (SKColor Ground, SKColor Crop) kind)
    {
        kit.Patch(x, z, FieldWidth, FieldDepth, Houses.Earth, 0.16f);
        kit.Patch(x, z, FieldWidth - 1, FieldDepth - 1, kind.Ground, 0.22f);
        var isAcross = kit.Chance(0.5f);
        // Rows along x are 10 long on a breadth of 6.6: 6.6 / 1.3 gives 5 gaps, so 6 rows.
        // Otherwise they are 7 long on 9.6, with 8 rows.
        var (length, breadth) = isAcross ? (FieldWidth - 2, FieldDepth - 2.4f) : (FieldDepth - 2, FieldWidth - 2.4f);
        using var _ = s.At(x, 0.2f, z, isAcross ? 0 : 90);
        var rows = (int)(breadth / 1.3f);
        for (var i = 0; i <= rows; i++)
            Row(length, (i / (float)rows - 0.5f) * breadth, kind.Crop.Darker(kit.Between(0, 0.07f)));
    }

    private void Row(float length, float z, SKColor crop)
    {
        // Close up, a row is single plants 0.6 apart, otherwise two slopes that meet in a ridge
        // 0.7 high.
        if (kit.IsClose)
        {
            for (var x = -length / 2; x <= length / 2; x += 0.6f)
                kit.Post(x, 0, z + kit.Between(-0.1f, 0.1f), kit.Between(0.9f, 1.4f), 0.4f, 0, crop.Lighter(kit.Between(0, 0.12f)));
            return;
        }

        foreach (var side in (float[])[-0.5f, 0.5f])
            s.Quad(new(-length / 2, 0, z + side), new(length / 2, 0, z + side), new(length / 2, 0.7f, z), new(-length / 2, 0.7f, z), crop);
    }

    private void Granary(float x, float z, float size)
    {
        using var _ = s.At(x, 0, z, 0, size);
        s.Ink();
        kit.Post(0, 0, 0, 4, 2.3f, 2.6f, Houses.Wall, 9);
        // The door starts inside the wall and ends just outside it, so only its front shows.
        s.Bar(new(0, 2.2f, 2), new(0, 2.2f, 2.56f), 0.9f, 0.9f, Palette.Cinnabar, 4);
        s.Ink();
        kit.Post(0, 3.9f, 0, 2.8f, 3.4f, 0, Fittings.Thatch, 9);
    }
}
