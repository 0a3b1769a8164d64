/*
 * Builds a town wall centred on the edges of a rectangle. Build places the front in two pieces
 * beside the gate, then the other three sides and four corner towers. Stretch, the towers and Gate
 * share Courses for the masonry and Battlements for the top, mostly through Platform. These parts
 * are made with their outer side at +z, and frames from s.At turn them into place.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>Builds the wall around a town, with towers at its corners and a gate at the front.</summary>
public sealed class Ramparts(Fittings kit, float height, int grade)
{
    public const float Thickness = 4;

    private const float GateWidth = 22;
    private const float BetweenBastions = 30;

    private readonly Solid s = kit.Solid;
    private readonly SKColor stone = kit.Look.Masonry;

    public void Build(SKRect town, float gateX)
    {
        // The direction matters: a wall running towards +x has its outer side at +z. With the two
        // points swapped, battlements and bastions would face the town.
        Stretch(new(town.Left, town.Bottom), new(gateX - GateWidth / 2, town.Bottom));
        Stretch(new(gateX + GateWidth / 2, town.Bottom), new(town.Right, town.Bottom));
        Vector2[] corners = [new(town.Right, town.Bottom), new(town.Right, town.Top), new(town.Left, town.Top), new(town.Left, town.Bottom)];
        for (var i = 0; i < corners.Length; i++)
        {
            // Skips the first corner, because the front wall already stands, with its opening for
            // the gate.
            if (i > 0)
                Stretch(corners[i - 1], corners[i]);
            using var _ = s.At(corners[i].X, 0, corners[i].Y);
            Platform(9, 9, height + 1.4f);
            using var top = s.At(0, height + 1.4f, 0);
            Houses.Hall(s, 5.4f, 5, 2.6f, grade > 2 ? 2 : 1, Houses.Tile);
        }

        using var gate = s.At(gateX, 0, town.Bottom);
        Gate();
    }

    /// <summary>Builds a straight section of the wall. Its outer side is on the left, as seen from the start towards the end.</summary>
    private void Stretch(Vector2 from, Vector2 to)
    {
        var middle = (from + to) / 2;
        var way = to - from;
        var length = way.Length();
        // A positive turn moves +x towards -z, hence the minus sign. For a way of (0, -40), Atan2
        // gives -90 and the wall turns by 90, so its outer side faces +x.
        using var _ = s.At(middle.X, 0, middle.Y, -MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        s.Ink();
        Courses(length, Thickness, height);
        Battlements(length, height, Thickness / 2 - 0.4f);
        s.Box(0, height, 0.3f - Thickness / 2, length, 0.6f, 0.5f, stone.Lighter(0.15f));
        // A wall shorter than 30 gets none. A length of 100 gets three, at -25, 0 and 25, so the
        // ends stay free for towers and gate.
        var bastions = (int)(length / BetweenBastions);
        for (var i = 0; i < bastions; i++)
        {
            // Moved outwards by 1.4, a bastion 6 deep reaches 4.4 from the centre line, well past
            // the wall's face at 2.
            using var bastion = s.At(((i + 1f) / (bastions + 1) - 0.5f) * length, 0, 1.4f);
            Platform(6, 6, height + 0.3f);
            Houses.Banner(s, -1.6f, -1, 6.5f, Palette.Cinnabar, height);
            kit.Guard(0.8f, 0.8f, height + 0.4f);
        }
    }

    /// <summary>Builds the stones of a wall. They are darker at the bottom, and some have slightly different tones.</summary>
    private void Courses(float w, float d, float h)
    {
        s.Box(0, 0, 0, w + 0.7f, h * 0.22f, d + 0.7f, stone.Darker(0.2f));
        s.Box(0, 0, 0, w, h - 0.5f, d, stone);
        s.Box(0, h - 0.5f, 0, w + 0.3f, 0.5f, d + 0.3f, stone.Lighter(0.12f));
        // About one stone for each 9 square units: 40 by 6 gives 27. They lie in four rows between
        // 0.26 and 0.83 of the height, above the dark base, and only on the +z face. w must be
        // more than 2 for the margins at the ends.
        for (var i = 0; i < w * h / 9; i++)
            kit.Panel(kit.Between(1 - w / 2, w / 2 - 1), h * (0.26f + 0.15f * (i % 4)), d / 2 + 0.03f, 1.7f, h * 0.12f, stone.Darker(kit.Between(0.05f, 0.14f)));
    }

    private void Battlements(float length, float y, float z)
    {
        // Rounded down, then spread evenly: a length of 9 gives 4 blocks, 2.25 apart. Below 2.2
        // there are none.
        var count = (int)(length / 2.2f);
        for (var i = 0; i < count; i++)
            s.Box(((i + 0.5f) / count - 0.5f) * length, y, z, 1.3f, 1.2f, 0.7f, stone.Lighter(0.2f));
    }

    private void Platform(float w, float d, float h)
    {
        s.Ink();
        Courses(w, d, h);
        Battlements(w, h, d / 2 - 0.3f);
        // Adds the left and right edges. They are 2 shorter to keep clear of the front corners,
        // and the back stays open.
        foreach (var turn in (int[])[90, -90])
        {
            using var _ = s.At(0, 0, 0, turn);
            Battlements(d - 2, h, w / 2 - 0.3f);
        }
    }

    private void Gate()
    {
        const float depth = 10;
        var h = height + 2;
        Platform(GateWidth, depth, h);
        s.Ink();
        // The base of the masonry juts out by 0.35, so the arch must lie further out than that.
        // The layers at 0.42, 0.48 and 0.54 cover each other in order: frame, dark opening, doors.
        Arch(3.7f, depth / 2 + 0.42f, stone.Lighter(0.3f), h * 0.36f);
        Arch(2.9f, depth / 2 + 0.48f, Palette.Lacquer, h * 0.36f);
        foreach (var side in (int[])[-1, 1])
        {
            kit.Panel(side * 2.2f, 0, depth / 2 + 0.54f, 1.4f, h * 0.5f, Houses.Column);
            kit.Lantern(side * 5.2f, h * 0.62f, depth / 2 + 0.9f, 0.8f);
            kit.Guard(side * 5, depth / 2 + 2);
            Houses.Banner(s, side * 9.6f - 0.6f, 3, 9, Palette.Cinnabar, h);
        }

        using var top = s.At(0, h, -0.4f);
        Houses.Hall(s, 13, 5.6f, 3, grade > 1 ? 2 : 1, Houses.Tile);
    }

    private void Arch(float radius, float z, SKColor color, float spring)
    {
        const int steps = 8;
        // spring is the height at which the half circle begins. Rim runs from the right over the
        // top at i = 4 to the left, so the arch ends at spring + radius.
        Vector3 Rim(int i) => new(MathF.Cos(i * MathF.PI / steps) * radius, spring + MathF.Sin(i * MathF.PI / steps) * radius, z);
        kit.Panel(0, 0, z, radius * 2, spring, color);
        for (var i = 0; i < steps; i++)
            s.Triangle(new(0, spring, z), Rim(i), Rim(i + 1), color);
    }
}
