using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Places;
using Hufu.ContentBuilder.Sheets;
using Hufu.ContentBuilder.World;
using SkiaSharp;

namespace Hufu.ContentBuilder.Stories;

/// <summary>What stories show: scenes with people, the edge that makes a painting of one, and lands on the map of the prologue.</summary>
public sealed class StoryPictures(WorldLayout layout, IReadOnlyDictionary<string, HeroLook> people)
{
    private const int EdgeWidth = 480;
    private const int EdgeHeight = 270;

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
                package.Add(row.Name, Edge());
                break;
            case "snow":
                package.Add(row.Name + ".webp", Snow(Scene.Draw(row with { Value = row.Value["snow ".Length..] }, people)));
                break;
            default:
                package.Add(row.Name + ".webp", Scene.Draw(row, people));
                break;
        }
    }

    /// <summary>A pale veil, and flakes that are the larger the nearer they fall.</summary>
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

    /// <summary>Full in the middle and torn by the strokes of a dry brush towards the sides.</summary>
    private static SKBitmap Edge()
    {
        var pixels = new SKColor[EdgeWidth * EdgeHeight];
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y) = (i % EdgeWidth, i / EdgeWidth);
            var inside = MathF.Min(MathF.Min(x, EdgeWidth - 1 - x) * 0.62f, MathF.Min(y, EdgeHeight - 1 - y));
            var stroke = Noise.Cloud(x * 0.018f, y * 0.16f, 3, 91) * 34 + Noise.Cloud(x * 0.05f, y * 0.05f, 2, 92) * 12;
            pixels[i] = SKColors.White.WithAlpha((byte)(255 * Noise.Step(stroke - 12, stroke, inside) * Noise.Step(0, 3, inside)));
        }

        return new SKBitmap(new SKImageInfo(EdgeWidth, EdgeHeight, SKColorType.Rgba8888, SKAlphaType.Premul)) { Pixels = pixels };
    }
}
