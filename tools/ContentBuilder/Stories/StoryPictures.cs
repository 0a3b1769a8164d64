using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Places;
using Hufu.ContentBuilder.Sheets;
using Hufu.ContentBuilder.World;
using SkiaSharp;

namespace Hufu.ContentBuilder.Stories;

/// <summary>
/// Creates the pictures for stories: scenes with people, masks that make the edges of a scene look like brush strokes, and the land of each country
/// for the map of the prologue.
/// </summary>
public sealed class StoryPictures(WorldLayout layout, IReadOnlyDictionary<string, HeroLook> people)
{
    private const int EdgeWidth = 480;
    private const int EdgeHeight = 270;
    private const int MistWidth = 16;
    private const int MistHeight = 256;

    private readonly Lazy<byte[]> owners = new(() => WorldMap.Owners(layout));

    public void Add(Package package, Row row)
    {
        var words = new Words(row.Value, row.File, row.Line);
        switch (words.Next())
        {
            case "land":
                package.Add(row.Name, Land(words));
                break;
            case "edge":
                package.Add(row.Name, Mask(EdgeWidth, EdgeHeight, Brushed));
                break;
            case "mist":
                package.Add(row.Name, Mask(MistWidth, MistHeight, static (_, y) => Noise.Step(0, MistHeight * 0.1f, MistHeight - 1 - y)));
                break;
            case "snow":
                package.Add(row.Name + ".webp", Snow(Scene.Draw(row with { Value = row.Value["snow ".Length..] }, people)));
                break;
            default:
                package.Add(row.Name + ".webp", Scene.Draw(row, people));
                break;
        }
    }

    /// <summary>Makes a scene paler and adds snowflakes.</summary>
    private static byte[] Snow(byte[] scene)
    {
        const int Flakes = 420;
        using var picture = SKBitmap.Decode(scene);
        using var canvas = new SKCanvas(picture);
        canvas.DrawColor(new SKColor(0xE4, 0xEC, 0xF4, 0x66), SKBlendMode.SrcOver);
        for (var i = 0; i < Flakes; i++)
        {
            var near = Noise.At(i, 95);
            using var white = Paints.Fill(SKColors.White.Fade(0.5f + near * 0.5f));
            canvas.DrawCircle(Noise.At(i, 93) * picture.Width, Noise.At(i, 94) * picture.Height, 1.5f + near * near * 7, white);
        }

        using var data = picture.Encode(SKEncodedImageFormat.Webp, 88);
        return data.ToArray();
    }

    private SKBitmap Land(Words words)
    {
        var color = words.Color("gold");
        var cities = new HashSet<int>();
        while (words.More)
            cities.Add((int)words.Number(0));
        return WorldMap.Land(owners.Value, cities, color, chosen: false);
    }

    /// <summary>
    /// Returns the opacity of a pixel in the mask for scenes. The mask is opaque in the middle. Its edges look like the strokes of a dry brush.
    /// </summary>
    private static float Brushed(int x, int y)
    {
        var inside = MathF.Min(MathF.Min(x, EdgeWidth - 1 - x) * 0.62f, MathF.Min(y, EdgeHeight - 1 - y));
        var stroke = Noise.Cloud(x * 0.018f, y * 0.16f, 3, 91) * 34 + Noise.Cloud(x * 0.05f, y * 0.05f, 2, 92) * 12;
        return Noise.Step(stroke - 12, stroke, inside) * Noise.Step(0, 3, inside);
    }

    /// <summary>Creates a white picture with varying opacity.</summary>
    /// <param name="width">Width in pixels.</param>
    /// <param name="height">Height in pixels.</param>
    /// <param name="shown">Returns the opacity of the pixel at x and y, from 0 to 1. The pixel at 0,0 is the upper left one.</param>
    private static SKBitmap Mask(int width, int height, Func<int, int, float> shown)
    {
        var pixels = new SKColor[width * height];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = SKColors.White.WithAlpha((byte)(255 * shown(i % width, i / width)));
        return new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul)) { Pixels = pixels };
    }
}
