using System.Runtime.InteropServices;
using SkiaSharp;

namespace Hufu.Engine;

/// <summary>A font file: the glyphs it contains and their widths.</summary>
internal sealed class FontFace : IDisposable
{
    private readonly SKTypeface typeface;
    private readonly SKFont measure;
    private readonly Dictionary<int, ushort> glyphs = [];
    private readonly Dictionary<ushort, float> widths = [];

    public FontFace(SKTypeface typeface, int number)
    {
        this.typeface = typeface;
        Number = number;
        measure = NewFont(typeface.UnitsPerEm);
    }

    public int Number { get; }

    /// <summary>Returns the glyph for a character, or 0 if the font doesn't contain it.</summary>
    public ushort GlyphFor(int character)
    {
        ref var glyph = ref CollectionsMarshal.GetValueRefOrAddDefault(glyphs, character, out var isKnown);
        if (!isKnown)
            glyph = measure.GetGlyph(character);
        return glyph;
    }

    /// <summary>Returns the distance to the next character as a fraction of the font size.</summary>
    public float WidthOf(ushort glyph)
    {
        ref var width = ref CollectionsMarshal.GetValueRefOrAddDefault(widths, glyph, out var isKnown);
        if (!isKnown)
            width = MathF.Round(measure.GetGlyphWidths([glyph])[0]) / measure.Size;
        return width;
    }

    /// <summary>Creates a font whose proportions are the same at any size.</summary>
    public SKFont NewFont(float size) => new(typeface, size) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };

    public void Dispose()
    {
        measure.Dispose();
        typeface.Dispose();
    }
}
