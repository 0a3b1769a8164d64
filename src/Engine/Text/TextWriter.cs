using System.Numerics;

namespace Hufu.Engine;

/// <summary>Draws letters aligned to the pixels of the screen, so that they are sharp.</summary>
/// <param name="shape">Receives the triangles.</param>
/// <param name="size">Font size in interface units.</param>
/// <param name="density">Screen pixels per unit.</param>
/// <param name="offset">Position of the label's origin in its panel.</param>
internal readonly ref struct TextWriter(Shape shape, float size, float density, Vector2 offset)
{
    /// <summary>
    /// Height of a picture's lower edge above the baseline of the text, as a fraction of the font size. Negative, because the picture begins below
    /// the baseline.
    /// </summary>
    private const float PictureFoot = Label.Baseline - 0.5f;

    /// <param name="letter">The letter to draw.</param>
    /// <param name="pen">The point where the line of text starts, at the height of the baseline.</param>
    /// <param name="outline">Width in units by which the letter is made thicker on all sides.</param>
    /// <param name="top">Color at the top of the letter.</param>
    /// <param name="bottom">Color at the bottom of the letter.</param>
    public void Write(in Letter letter, Vector2 pen, float outline, uint top, uint bottom)
    {
        if (letter.Picture is { } picture)
        {
            // Don't draw sprites together with the outline of the text, because their pictures already contain an outline. Sprites are drawn later,
            // together with the letters.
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

    /// <summary>
    /// Renders all digits in advance, so that a clock or counter doesn't have to wait for a new digit. Each digit is rendered several times, for
    /// different positions between two pixels.
    /// </summary>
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
