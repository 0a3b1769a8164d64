using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Home;

/// <summary>A painted scene behind the buttons of a page. Its objects are placed in screen units, like the buttons in the page's layout.</summary>
public sealed class Stage(Camera camera, Land land)
{
    /// <summary>Height of the level ground on which the objects of the scene stand.</summary>
    public const float Ground = 3.2f;

    private const int Width = 1920;
    private const int Height = 1080;

    public Solid Solid { get; } = new();

    public List<Portrait> Portraits { get; } = [];

    /// <summary>Returns the x and z of the point on the ground that appears at a screen position.</summary>
    public Vector2 Under(float x, float y)
    {
        Matrix4x4.Invert(camera.Matrix((float)Width / Height), out var toWorld);
        var far = Vector4.Transform(new Vector4(2 * x / Width, 2 * y / Height, 1, 1), toWorld);
        var way = new Vector3(far.X, far.Y, far.Z) / far.W - camera.Eye;
        var point = camera.Eye + way * ((Ground - camera.Eye.Y) / way.Y);
        return new Vector2(point.X, point.Z);
    }

    /// <summary>Flattens the land around a screen position and keeps trees away from there.</summary>
    public void Clear(float x, float y, float radius) => land.Clearings.Add(new Vector3(Under(x, y), radius));

    public void Road(params (float X, float Y)[] places) => land.Roads.Add([.. places.Select(place => Under(place.X, place.Y))]);

    /// <summary>Builds the land and its trees. Call this after adding all clearings and roads.</summary>
    public void Grow()
    {
        land.Build(Solid);
        land.Plant(Solid, 3.2f, 0.4f);
    }

    public void Put(float x, float y, float turn, float size, Action<Solid> build)
    {
        var place = Under(x, y);
        using var _ = Solid.At(place.X, Ground, place.Y, turn, size);
        build(Solid);
    }

    public void Trees(float size, params (float X, float Y)[] places)
    {
        foreach (var (x, y) in places)
        {
            var place = Under(x, y);
            var kind = 0.45f + Noise.At((int)x, (int)y) * 0.55f;
            Land.Tree(Solid, place.X, land.Height(place.X, place.Y) - 0.3f, place.Y, size * (0.8f + Noise.At((int)y, (int)x) * 0.5f), kind);
        }
    }

    /// <summary>Builds a wall of sharpened logs along the given points.</summary>
    public void Palisade(params (float X, float Y)[] places)
    {
        foreach (var (from, to) in places.Zip(places.Skip(1), (a, b) => (Under(a.X, a.Y), Under(b.X, b.Y))))
        {
            var logs = (int)(Vector2.Distance(from, to) / 0.8f);
            Solid.Ink();
            for (var i = 0; i < logs; i++)
            {
                var at = Vector2.Lerp(from, to, (float)i / logs);
                var top = new Vector3(at.X, Ground + 2.2f + Noise.At(i, logs) * 0.5f, at.Y);
                var wood = Houses.Wood.Lighter(0.12f + Noise.At(logs, i) * 0.2f);
                Solid.Bar(top with { Y = 0 }, top, 0.42f, 0.42f, wood, 5);
                Solid.Bar(top, top + new Vector3(0, 0.8f, 0), 0.42f, 0, wood.Lighter(0.3f), 5);
            }
        }
    }

    /// <summary>Returns the whole painting as a WebP file.</summary>
    public byte[] Paint() => Paint(new SKRectI(0, 0, Width, Height));

    /// <summary>
    /// Returns a part of the painting as a WebP file. The painting gets darker towards its upper and lower edge, where the page shows its controls.
    /// </summary>
    public byte[] Paint(SKRectI part)
    {
        using var picture = Draw(Solid.Facets, camera, Width, Height);
        using var canvas = new SKCanvas(picture);
        var shade = Palette.Lacquer;
        using var veil = SKShader.CreateLinearGradient(
            default, new SKPoint(0, Height), [shade.Fade(0.4f), shade.Fade(0), shade.Fade(0), shade.Fade(0.36f)], [0, 0.2f, 0.76f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = veil };
        canvas.DrawPaint(paint);
        using var seen = new SKBitmap();
        picture.ExtractSubset(seen, part);
        return Encode(seen);
    }

    internal static SKBitmap Draw(List<Facet> facets, Camera camera, int width, int height)
    {
        var mist = new SKColor(0xF6, 0xE2, 0xBC);
        var light = new Light { MistStart = 150, MistEnd = 330, Mist = mist };
        using var scene = new Renderer(width, height, camera, light).Draw(facets);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(mist);
        canvas.DrawBitmap(scene, 0, 0, SKSamplingOptions.Default);
        return picture;
    }

    internal static byte[] Encode(SKBitmap picture)
    {
        using var pixels = picture.PeekPixels();
        using var data = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 92));
        return data!.ToArray();
    }
}
