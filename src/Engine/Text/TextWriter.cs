using System.Numerics;

namespace Hufu.Engine;

/// <summary>Puts letters onto the pixels of the screen: each one where its picture is sharp.</summary>
/// <param name="shape">Takes the triangles.</param>
/// <param name="size">Font size in units.</param>
/// <param name="density">Real pixels for each unit.</param>
/// <param name="offset">Where the label's origin stands in its panel.</param>
internal readonly ref struct TextWriter(Shape shape, float size, float density, Vector2 offset)
{
    public void Write(in Letter letter, Vector2 pen, float outline, uint top, uint bottom)
    {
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

    private static float Half(float pixels) => MathF.Round(pixels * 2) / 2;
}
