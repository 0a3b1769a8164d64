using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>Draws icons from the icon package and from <see cref="Drawings"/>.</summary>
public static partial class Icons
{
    private const float Size = 512;

    private static readonly ConcurrentDictionary<string, SKPath> paths = new();

    private static readonly Lazy<JsonElement> set = new(() =>
        JsonDocument.Parse(File.ReadAllBytes(Packages.Icons)).RootElement.GetProperty("icons"));

    public static bool Has(string name) => Drawings.All.ContainsKey(name) || set.Value.TryGetProperty(name, out _);

    /// <summary>Draws an icon that is lighter at the top.</summary>
    /// <param name="contour">Whether to draw a dark outline, which keeps the icon readable on any background.</param>
    public static void Draw(SKCanvas canvas, string name, SKRect box, SKColor color, bool contour = true)
    {
        var path = Find(name);
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / Size, box.Height / Size);
        if (contour)
        {
            using var ink = Paints.Line(Palette.Ink, 34);
            canvas.DrawPath(path, ink);
        }
        using var fill = Paints.Down(new SKRect(0, 40, Size, Size - 40), color.Lighter(0.5f), color,
            color.Darker(0.12f));
        canvas.DrawPath(path, fill);
        canvas.Restore();
    }

    /// <summary>Draws an icon in a single color without an outline, for example next to a text.</summary>
    public static void Flat(SKCanvas canvas, string name, SKRect box, SKColor color)
    {
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / Size, box.Height / Size);
        using var fill = Paints.Fill(color);
        canvas.DrawPath(Find(name), fill);
        canvas.Restore();
    }

    private static SKPath Find(string name) => paths.GetOrAdd(name, static name =>
    {
        var outlines = Drawings.All.TryGetValue(name, out var drawn)
            ? [drawn]
            : Outline().Matches(set.Value.GetProperty(name).GetProperty("body").GetString()!).Select(static match => match.Groups[1].Value);
        return Shapes.Build(b =>
        {
            foreach (var outline in outlines)
            {
                using var part = SKPath.ParseSvgPathData(outline);
                b.AddPath(part, SKPathAddMode.Append);
            }
        });
    });

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex Outline();
}
