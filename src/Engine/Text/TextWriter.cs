using System.Numerics;

namespace Hufu.Engine;

/// <summary>Puts letters onto the pixels of the screen: each one where its picture is sharp.</summary>
/// <param name="shape">Takes the triangles.</param>
/// <param name="size">Font size in units.</param>
/// <param name="density">Real pixels for each unit.</param>
/// <param name="offset">Where the label's origin stands in its panel.</param>
internal readonly ref struct TextWriter(Shape shape, float size, float density, Vector2 offset)
{
    /// <summary>Pictures are as high as the font size and stand in the middle of their line: so far below the ground of letters.</summary>
    private const float PictureFoot = Label.Baseline - 0.5f;

    /// <param name="letter">What is written.</param>
    /// <param name="pen">The beginning of the line, on the ground that letters stand on.</param>
    /// <param name="outline">Units by which the letter is fattened all around.</param>
    /// <param name="top">Color of its upper end.</param>
    /// <param name="bottom">Color of its lower end.</param>
    public void Write(in Letter letter, Vector2 pen, float outline, uint top, uint bottom)
    {
        if (letter.Picture is { } picture)
        {
            // Pictures bring a rim of their own.
            if (outline > 0)
                return;
            shape.Use(Material.Interface, picture.Texture);
            shape.Quad(new Rect(pen.X + letter.X * size, pen.Y + PictureFoot * size, letter.Width * size, size), picture.Uv, top, bottom);
            return;
        }

        var x = (pen.X + offset.X + letter.X * size) * density;
        var y = MathF.Round((pen.Y + offset.Y) * density);
        var steps = (int)MathF.Round(x * Glyphs.Phases);
        var whole = (int)MathF.Floor((float)steps / Glyphs.Phases);
        var image = Glyphs.Get(letter.Face!, letter.Glyph, Half(size * density), steps - whole * Glyphs.Phases, Half(outline * density));
        if (image.Sheet == null)
            return;
        var place = new Rect(
            (whole + image.Left) / density - offset.X,
            (y + image.Bottom) / density - offset.Y,
            image.Width / density,
            image.Height / density);
        shape.Use(Material.Interface, image.Sheet);
        shape.Quad(place, image.Uv, top, bottom);
    }

    /// <summary>Draws every digit now, in all the places between two pixels in which it may come to stand.</summary>
    public void PrepareDigits(FontKind font, float outline)
    {
        for (var digit = '0'; digit <= '9'; digit++)
        {
            for (var phase = 0; phase < Glyphs.Phases && Fonts.FaceFor(font, digit) is { } face; phase++)
            {
                Glyphs.Get(face, face.GlyphFor(digit), Half(size * density), phase, 0);
                Glyphs.Get(face, face.GlyphFor(digit), Half(size * density), phase, Half(outline * density));
            }
        }
    }

    private static float Half(float pixels) => MathF.Round(pixels * 2) / 2;
}
