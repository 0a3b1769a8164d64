using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>Writes text into pictures. The y position of a text is the middle of its letters.</summary>
public static class Letters
{
    private static readonly Lazy<Dictionary<Font, SKTypeface>> faces = new(() => new()
    {
        [Font.Title] = Load("title.ttf"), [Font.Brush] = Load("brush.woff"),
    });

    public static float Width(string text, Style style)
    {
        using var font = new SKFont(Face(text, style), style.Size);
        return font.MeasureText(text);
    }

    public static void Write(SKCanvas canvas, string text, float x, float y, Style style, Align align = Align.Left)
    {
        using var font = new SKFont(Face(text, style), style.Size) { Subpixel = true };
        var width = font.MeasureText(text);
        var left = align switch { Align.Center => x - width / 2, Align.Right => x - width, _ => x };
        var line = y + font.Size * 0.36f;
        if (style.Outline > 0)
            Glyphs(canvas, text, left, line, font, Paints.Line(Palette.Ink, style.Outline * 2));
        var box = new SKRect(left, line - font.Size * 0.85f, left + width, line + font.Size * 0.1f);
        var fill = style.Foot is { } foot ? Paints.Down(box, style.Color, style.Color, foot)
            : Paints.Fill(style.Color);
        Glyphs(canvas, text, left, line, font, fill);
    }

    /// <summary>Writes a text in a column from top to bottom, as on old Chinese signs.</summary>
    public static void Column(SKCanvas canvas, string text, float x, float top, Style style, float pitch = 1.04f)
    {
        foreach (var letter in text)
        {
            Write(canvas, letter.ToString(), x, top + style.Size / 2, style, Align.Center);
            top += style.Size * pitch;
        }
    }

    /// <summary>
    /// Returns the typeface for a text. The brush font is only for Chinese. Texts without Chinese characters use the title font instead.
    /// </summary>
    private static SKTypeface Face(string text, Style style) =>
        faces.Value[style.Font == Font.Brush && text.All(c => c < 0x2E80) ? Font.Title : style.Font];

    private static SKTypeface Load(string name) => SKTypeface.FromFile(Packages.Fonts[name]);

    private static void Glyphs(SKCanvas canvas, string text, float x, float y, SKFont font, SKPaint paint)
    {
        using (paint)
            canvas.DrawText(text, x, y, SKTextAlign.Left, font, paint);
    }
}
