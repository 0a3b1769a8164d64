/*
 * Builds small props from a few primitives of one shared Solid, and is the toolbox that the larger
 * builders draw with. Many props are stacks of Post, which also makes cones, combined with balls
 * from the Solid. Ink and NoInk set a state that Post and Panel leave as it is, so a prop chooses
 * it before its parts. Random variation comes from the one Random through Between, Chance and
 * OneOf, so an added or removed call shifts the values that follow. IsClose switches some props to
 * finer shapes.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>Builds small objects, such as trees, lanterns and people. A town contains hundreds of them, so they have few facets.</summary>
public sealed class Fittings(Solid s, TownLook look, Random dice)
{
    public static readonly SKColor Thatch = new(0xC8, 0x9A, 0x52);
    public static readonly SKColor Timber = new(0xB4, 0x7A, 0x48);
    public static readonly SKColor Plaster = new(0xF6, 0xEE, 0xDC);
    public static readonly SKColor Water = new(0x4C, 0xA0, 0xB4);
    public static readonly SKColor Lawn = new(0x7C, 0xAC, 0x62);

    public static readonly SKColor[] Cloths =
        [Palette.Cinnabar, Palette.Azurite, Palette.Ochre, Palette.Malachite, new(0x8A, 0x5C, 0xA8), new(0xE8, 0x8C, 0x98), Palette.Silk];

    private static readonly SKColor pine = new(0x23, 0x6B, 0x5C);
    private static readonly SKColor skin = new(0xF0, 0xC4, 0x9A);
    private static readonly SKColor straw = new(0xE8, 0xC6, 0x78);
    private static readonly SKColor glow = new(0xF0, 0x4C, 0x2C);

    /// <summary>
    /// Builders must open their frames on this object, because the props here are drawn into it and
    /// follow its current frame.
    /// </summary>
    public Solid Solid => s;

    public TownLook Look => look;

    /// <summary>Whether the objects are for close-up pictures. They then have more details, for example people with arms and legs.</summary>
    public bool IsClose { get; init; }

    /// <summary>
    /// Uses one number from the dice even if low equals high. NextSingle is at least 0 and below 1,
    /// so low can occur.
    /// </summary>
    public float Between(float low, float high) => low + dice.NextSingle() * (high - low);

    /// <summary>
    /// A share of 0 is never met and a share of 1 is always met, because the number drawn is below
    /// 1.
    /// </summary>
    public bool Chance(float share) => dice.NextSingle() < share;

    /// <summary>
    /// Needs at least one element: with an empty array the index 0 is out of range and this throws.
    /// </summary>
    public T OneOf<T>(T[] all) => all[dice.Next(all.Length)];

    /// <summary>Builds a flat rectangle on the ground.</summary>
    public void Patch(float x, float z, float w, float d, SKColor color, float y = 0.2f)
    {
        // The outline stays off after this call, so a caller that wants one for its next shape
        // must call Ink again.
        s.NoInk();
        var ring = Solid.Ring(x, y, z, w, d);
        s.Quad(ring[0], ring[1], ring[2], ring[3], color);
    }

    /// <summary>Builds a paved rectangle. Its slabs have slightly different tones.</summary>
    public void Pave(float x, float z, float w, float d, SKColor color, float y = 0.2f, float slab = 4)
    {
        // The slab size is only a wish. The count is rounded down, but is at least 1, and the
        // slabs are stretched to fill the area: a width of 38 with slabs of 4 gives 9 columns of
        // about 4.22.
        var columns = Math.Max(1, (int)(w / slab));
        var rows = Math.Max(1, (int)(d / slab));
        for (var i = 0; i < columns * rows; i++)
            Patch(x + ((i % columns + 0.5f) / columns - 0.5f) * w, z + ((i / columns + 0.5f) / rows - 0.5f) * d, w / columns, d / rows, color.Darker(Between(0, 0.06f)), y);
    }

    public void Disc(float x, float z, float w, float d, SKColor color, float y)
    {
        const int sides = 14;
        s.NoInk();
        // w and d are full widths, hence the halves. Rim(sides) falls on Rim(0), which closes the
        // disc.
        Vector3 Rim(int i) => new(x + MathF.Cos(i * MathF.Tau / sides) * w / 2, y, z - MathF.Sin(i * MathF.Tau / sides) * d / 2);
        for (var i = 0; i < sides; i++)
            s.Triangle(new(x, y, z), Rim(i), Rim(i + 1), color);
    }

    /// <summary>Builds a flat, upright rectangle that faces +z, for example a window on a wall.</summary>
    public void Panel(float x, float y, float z, float w, float h, SKColor color) =>
        s.Quad(new(x - w / 2, y, z), new(x + w / 2, y, z), new(x + w / 2, y + h, z), new(x - w / 2, y + h, z), color);

    /// <summary>Builds an upright post with the given number of sides. Its underside is left open.</summary>
    /// <param name="low">Radius at the lower end.</param>
    /// <param name="high">Radius at the upper end. 0 for a pointed top.</param>
    public void Post(float x, float y, float z, float h, float low, float high, SKColor color, int sides = 4)
    {
        // The half step turns the post so that four sides lie parallel to the axes, with corners
        // at 45 degrees. A square post is therefore about 1.41 times its radius wide, not twice.
        Vector3 Point(int i, float up, float radius) =>
            new(x + MathF.Cos((i + 0.5f) * MathF.Tau / sides) * radius, y + up, z - MathF.Sin((i + 0.5f) * MathF.Tau / sides) * radius);

        for (var i = 0; i < sides; i++)
        {
            s.Triangle(Point(i, 0, low), Point(i + 1, 0, low), Point(i, h, high), color);
            // With a radius of 0 the upper corners fall on one point and this second triangle
            // would have no area.
            if (high > 0)
                s.Triangle(Point(i + 1, 0, low), Point(i + 1, h, high), Point(i, h, high), color);
            // Closes the top with a fan from corner 0, which takes sides - 2 triangles: for four
            // sides i is 1 and 2. Tops with a radius of 0.3 or less stay open, so cover them if
            // they can be seen.
            if (high > 0.3f && i > 0 && i < sides - 1)
                s.Triangle(Point(0, h, high), Point(i, h, high), Point(i + 1, h, high), color);
        }
    }

    public void Conifer(float x, float y, float z, float size)
    {
        using var _ = s.At(x, y, z, Between(0, 360), size);
        var color = pine.Lighter(Between(0, 0.12f));
        s.NoInk();
        Post(0, 0, 0, 1.4f, 0.3f, 0.25f, Houses.DarkWood, 3);
        // The cones start at 1.1, 2.6 and 4.1 and are 2.9 high, so each tip ends inside the next
        // cone and no trunk shows between them. The top is at 7 times the size.
        for (var i = 0; i < 3; i++)
            Post(0, 1.1f + i * 1.5f, 0, 2.9f, 2 - i * 0.45f, 0, color.Lighter(i * 0.05f), 6);
    }

    public void Tree(float x, float y, float z, float size, SKColor? leaves = null)
    {
        using var _ = s.At(x, y, z, Between(0, 360), size);
        // The dice choose a color only if none is given, so passing leaves also changes the random
        // values drawn afterwards.
        var color = (leaves ?? OneOf(look.Leaves)).Darker(Between(0, 0.08f));
        s.NoInk();
        Post(0, 0, 0, 2.6f, 0.34f, 0.22f, Houses.DarkWood, 3);
        s.Ball(new(0, 3.8f, 0), new(2.2f, 1.8f, 2.2f), color, 3, 6);
        s.Ball(new(1.5f, 2.8f, 0.4f), new(1.5f, 1.2f, 1.5f), color.Darker(0.06f), 3, 4);
        s.Ball(new(-1.2f, 3, -0.9f), new(1.4f, 1.2f, 1.4f), color.Lighter(0.08f), 3, 4);
    }

    public void Willow(float x, float z, float size)
    {
        using var _ = s.At(x, 0, z, Between(0, 360), size);
        var color = new SKColor(0x9C, 0xC4, 0x62).Darker(Between(0, 0.1f));
        s.NoInk();
        Post(0, 0, 0, 4, 0.36f, 0.22f, Houses.DarkWood, 3);
        s.Ball(new(0, 4.7f, 0), new(2, 1.3f, 2), color, 3, 6);
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
            var length = Between(2.6f, 3.6f);
            // Each strand hangs from 4.8, inside the crown, so a longer one starts lower: with a
            // length of 3.6 its lower end is at 1.2.
            Post(cos * 1.7f, 4.8f - length, sin * 1.7f, length, 0.62f, 0.3f, color.Lighter(i % 2 * 0.1f), 3);
        }
    }

    public void Rock(float x, float z, float size, float height = 1)
    {
        s.NoInk();
        using var _ = s.At(x, 0, z, Between(0, 360));
        // The centre is only half a vertical radius above the ground, so the underside is buried
        // and the rock does not seem to float.
        s.Ball(new(0, size * height * 0.5f, 0), new(size, size * height, size * 0.8f), new SKColor(0xA4, 0xAC, 0xAC).Darker(Between(0, 0.14f)), 3, 5);
    }

    public void Lantern(float x, float y, float z, float size = 0.6f)
    {
        s.NoInk();
        var rings = IsClose ? 5 : 3;
        var sides = IsClose ? 8 : 4;
        s.Ball(new(x, y, z), new(size, size * 1.1f, size), glow, rings, sides);
    }

    public void LampPost(float x, float z)
    {
        s.NoInk();
        Post(x, 0, z, 4.2f, 0.16f, 0.14f, Houses.DarkWood, 3);
        Lantern(x, 4.6f, z);
    }

    /// <summary>Builds a string of lanterns that hangs between two points.</summary>
    public void Garland(Vector3 from, Vector3 to, int count)
    {
        // The cord sags by 4 * along * (1 - along), which is 0 at both ends and 1 in the middle,
        // however far apart the ends are.
        Vector3 Point(float along) => Vector3.Lerp(from, to, along) - Vector3.UnitY * along * (1 - along) * 4;
        s.NoInk();
        for (var i = 0; i <= count; i++)
        {
            // A count of 3 gives four pieces of cord with lanterns at 1/4, 1/2 and 3/4. The start,
            // i = 0, gets none, and neither does the end.
            var here = Point(i / (count + 1f));
            var next = Point((i + 1) / (count + 1f));
            s.Bar(here, next, 0.05f, 0.05f, Houses.DarkWood, 3);
            if (i > 0)
                Lantern(here.X, here.Y - 0.5f, here.Z, 0.5f);
        }
    }

    /// <summary>Builds four walls around the origin, with a gap for the entrance at the front. All walls share one dark outline.</summary>
    public void Enclose(float w, float d, float gap, float h, SKColor wall, SKColor coping)
    {
        s.Ink();
        Stretch(-w / 2, -d / 2, w / 2, -d / 2, h, wall, coping);
        foreach (var side in (int[])[-1, 1])
        {
            // The front at +z is made of two halves that leave the gap between them. With a gap of
            // 0 they meet in the middle and the wall is closed.
            Stretch(side * w / 2, -d / 2, side * w / 2, d / 2, h, wall, coping);
            Stretch(side * gap / 2, d / 2, side * w / 2, d / 2, h, wall, coping);
        }
    }

    /// <summary>Builds a straight wall along the x or z axis, with tiles on top.</summary>
    private void Stretch(float x0, float z0, float x1, float z1, float h, SKColor wall, SKColor coping)
    {
        var x = (x0 + x1) / 2;
        var z = (z0 + z1) / 2;
        // One of w and d is 0 for a wall along an axis, and the added 0.6 becomes its thickness.
        // It also lengthens each end by 0.3, which fills the corners. A diagonal wall would become
        // a solid block.
        var w = MathF.Abs(x1 - x0);
        var d = MathF.Abs(z1 - z0);
        s.Box(x, 0, z, w + 0.6f, h, d + 0.6f, wall);
        s.Box(x, h, z, w + 1.3f, 0.45f, d + 1.3f, coping);
    }

    public void Jar(float x, float z, SKColor color, float size = 1)
    {
        s.Ink();
        // Body and shoulder share the radius size * 0.7 where they meet, so both must change
        // together. The jar is 1.5 times its size high.
        Post(x, 0, z, size, size * 0.45f, size * 0.7f, color, 6);
        Post(x, size, z, size * 0.5f, size * 0.7f, size * 0.35f, color.Lighter(0.1f), 6);
    }

    public void Haystack(float x, float z)
    {
        s.Ink();
        Post(x, 0, z, 1.4f, 1.3f, 1.5f, straw, 7);
        // The top starts 0.1 below the rim of the body and is wider, so it overhangs and hides the
        // joint.
        Post(x, 1.3f, z, 1.9f, 1.7f, 0, straw.Darker(0.08f), 7);
    }

    public void Parasol(float x, float z, SKColor color)
    {
        s.Ink();
        Post(x, 0, z, 3.6f, 0.1f, 0.1f, Houses.DarkWood, 3);
        Post(x, 0, z, 1.1f, 0.4f, 1.1f, Timber, 6);
        // The canopy begins below the upper end of the pole at 3.6, which therefore ends inside
        // it.
        Post(x, 3.3f, z, 1.1f, 2.3f, 0, color, 8);
    }

    /// <summary>Builds a person in a robe who faces +z. People are slightly too large, so that they are visible from above.</summary>
    public void Person(SKColor cloth, bool hasHat, float y = 0.2f)
    {
        // Stands at the origin of the current frame, so the caller places and turns it. The
        // detailed and the simple figure have different scales.
        using var _ = s.At(0, y, 0, 0, IsClose ? 1.25f : 1.5f);
        if (IsClose)
        {
            // This branch draws a number that the simple figure does not, so the same seed gives
            // different scenes close up and from afar.
            Soldiers.Villager(s, cloth, Between(0, 1), hasHat);
            return;
        }

        s.Ink();
        Post(0, 0, 0, 1.25f, 0.46f, 0.28f, cloth, 5);
        foreach (var side in (int[])[-1, 1])
            Post(side * 0.36f, 0.55f, 0.1f, 0.7f, 0.22f, 0, cloth.Lighter(0.15f), 3);
        s.Ball(new(0, 1.5f, 0), new(0.33f), skin, 3, 5);
        if (hasHat)
            Post(0, 1.64f, 0, 0.36f, 0.58f, 0, straw, 6);
        else
            Post(0, 1.6f, -0.06f, 0.5f, 0.36f, 0, Palette.Lacquer, 5);
    }

    public void Bystander(float x, float z, float y = 0.2f)
    {
        // The turn stays within 100 degrees of +z, so people tend to face the front. The height
        // goes to Person instead of this frame, otherwise it would be added twice.
        using var _ = s.At(x, 0, z, Between(-100, 100));
        Person(OneOf(Cloths), Chance(0.5f), y);
    }

    public void Guard(float x, float z, float y = 0.2f)
    {
        // Unlike a bystander, a guard is not turned at random, so rows of them face the same way.
        using var _ = s.At(x, y, z);
        if (IsClose)
        {
            using var larger = s.At(0, 0, 0, 0, 1.25f);
            Soldiers.Build(s, Troop.Infantry, Palette.Cinnabar, Move.Idle, Between(0, 1));
            return;
        }

        s.Ink();
        Post(0, 0, 0, 1.9f, 0.62f, 0.46f, Palette.Cinnabar, 5);
        s.Ball(new(0, 2.25f, 0), new(0.46f), skin, 3, 4);
        Post(0, 2.35f, 0, 0.8f, 0.56f, 0, new SKColor(0xC4, 0xCE, 0xD2), 5);
        s.NoInk();
        Post(0.8f, 0, 0.2f, 4.2f, 0.1f, 0.08f, Houses.DarkWood, 3);
    }
}
