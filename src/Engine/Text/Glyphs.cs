using SkiaSharp;

namespace Hufu.Engine;

/// <summary>Renders each letter once per size and keeps it on a sheet.</summary>
internal static class Glyphs
{
    /// <summary>
    /// Number of images that are rendered for each letter. In each image, the letter is shifted sideways by a different fraction of a pixel. Texts
    /// use the image that fits best, so that the gaps between letters look even.
    /// </summary>
    public const int Phases = 4;

    /// <summary>
    /// Maximum number of sheets with rendered letters on a screen with a low resolution. On other screens, the letters are larger, so <see
    /// cref="Tidy"/> allows more sheets.
    /// </summary>
    private const int SheetsPerPixel = 6;

    private static readonly Dictionary<Key, GlyphImage> images = [];
    private static readonly List<GlyphSheet> sheets = [];

    private readonly record struct Key(int Face, ushort Glyph, byte Phase, float Size, float Outline);

    /// <param name="face">The font.</param>
    /// <param name="glyph">The glyph of the letter in this font.</param>
    /// <param name="size">Font size in screen pixels.</param>
    /// <param name="phase">Subpixel position, from 0 to <see cref="Phases"/> - 1.</param>
    /// <param name="outline">Width in pixels by which the letter is made thicker on all sides.</param>
    public static GlyphImage Get(FontFace face, ushort glyph, float size, int phase, float outline)
    {
        var key = new Key(face.Number, glyph, (byte)phase, size, outline);
        if (!images.TryGetValue(key, out var image))
            images[key] = image = Draw(face, glyph, size, (float)phase / Phases, outline);
        return image;
    }

    /// <summary>Removes all rendered letters from memory. Visible texts then render their letters again.</summary>
    public static void Clear()
    {
        images.Clear();
        sheets.Clear();
        Panels.TextChanged();
    }

    /// <summary>
    /// Removes all rendered letters from memory if they take up too much of it. Visible texts then render their letters again. Don't call this while
    /// a text is being drawn.
    /// </summary>
    public static void Tidy()
    {
        if (sheets.Count > SheetsPerPixel * Math.Max(1, Fonts.Density * Fonts.Density))
            Clear();
    }

    private static GlyphImage Draw(FontFace face, ushort glyph, float size, float shift, float outline)
    {
        using var font = face.NewFont(size);
        using var path = font.GetGlyphPath(glyph);
        if (path == null || path.IsEmpty)
            return default;
        var bounds = path.TightBounds;
        var left = (int)MathF.Floor(bounds.Left + shift - outline) - 1;
        var top = (int)MathF.Floor(bounds.Top - outline) - 1;
        var width = (int)MathF.Ceiling(bounds.Right + shift + outline) + 1 - left;
        var height = (int)MathF.Ceiling(bounds.Bottom + outline) + 1 - top;

        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
        if (outline > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = outline * 2;
        }

        canvas.Clear();
        canvas.Translate(shift - left, -top);
        canvas.DrawPath(path, paint);
        canvas.Flush();
        return Place(bitmap, left, -(top + height));
    }

    private static GlyphImage Place(SKBitmap bitmap, int left, int bottom)
    {
        var coverage = bitmap.GetPixelSpan();
        if (sheets.Count == 0 || !sheets[^1].TryAdd(coverage, bitmap.RowBytes, bitmap.Width, bitmap.Height, out var uv))
        {
            sheets.Add(new GlyphSheet());
            if (!sheets[^1].TryAdd(coverage, bitmap.RowBytes, bitmap.Width, bitmap.Height, out uv))
                return default;
        }

        return new GlyphImage(sheets[^1].Texture, uv, left, bottom, bitmap.Width, bitmap.Height);
    }
}
