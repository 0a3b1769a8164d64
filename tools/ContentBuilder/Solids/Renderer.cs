using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// Renders facets (triangles in a single color) with shadows, mist and dark outlines. It is slow but precise, and needs no graphics card.
/// </summary>
public sealed class Renderer(int width, int height, Camera camera, Light light)
{
    private const int Samples = 2;
    private const int Rays = 14;
    private const int PatternColumns = 4;
    private const int PatternRows = 2;

    /// <summary>Two facets count as the same surface if the dot product of their normals is at least this high.</summary>
    private const float SameSide = 0.99f;

    private static readonly Vector2[][] rays = Patterns();

    /// <summary>Width and height of the shadow map in pixels. A small value is enough for small figures.</summary>
    public int ShadowSize { get; init; } = 4096;

    /// <summary>Width of the dark outlines in samples, or 0 for no outlines. Each pixel is <see cref="Samples"/> samples wide.</summary>
    public int InkWidth { get; init; } = 1;
    public SKColor InkColor { get; init; } = new(0x1A, 0x1C, 0x1E);
    public float CornerRadius { get; init; } = 2.5f;

    /// <summary>Number of samples in a row of the picture. Each pixel is the average of several samples.</summary>
    private readonly int columns = width * Samples;
    private readonly int rows = height * Samples;
    private Matrix4x4 toScreen;
    private Matrix4x4 toWorld;
    private Matrix4x4 toShadow;
    private Raster scene = null!;
    private Raster shadow = null!;
    private SKRectI drawn;

    /// <summary>Width of a pixel of the shadow map, in units of the 3D world. Used to prevent surfaces from casting shadows on themselves.</summary>
    private float shadowStep;

    /// <summary>Renders the facets. The picture is transparent where there is no facet.</summary>
    public SKBitmap Draw(IReadOnlyList<Facet> facets)
    {
        var list = facets as Facet[] ?? [.. facets];
        toScreen = camera.Matrix((float)columns / rows);
        Matrix4x4.Invert(toScreen, out toWorld);
        toShadow = ShadowMatrix(list);
        scene = Raster.Draw(list, toScreen, columns, rows);
        shadow = Raster.Draw(list, toShadow, ShadowSize, ShadowSize);

        var shades = ShadeFacets(list);
        drawn = Drawn();
        var corners = new float[width * height];
        var places = new Vector3[width * height];
        EachPixel((x, y) => places[y * width + x] = World(x * Samples, y * Samples));
        EachPixel((x, y) => corners[y * width + x] = Openness(shades, places, x, y));
        var smooth = new float[width * height];
        EachPixel((x, y) => smooth[y * width + x] = MeanOpenness(shades, corners, x, y));
        var pixels = new uint[width * height];
        EachPixel((x, y) => pixels[y * width + x] = Resolve(list, shades, smooth, x, y));
        return ToBitmap(pixels);
    }

    /// <summary>Returns the part of the picture that contains facets or their dark outlines. The rest is empty and needs no calculation.</summary>
    private SKRectI Drawn()
    {
        var left = columns;
        var top = rows;
        var right = 0;
        var bottom = 0;
        for (var y = 0; y < rows; y++)
        {
            var row = scene.Facet.AsSpan(y * columns, columns);
            var first = row.IndexOfAnyExcept(-1);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(-1));
            top = Math.Min(top, y);
            bottom = y;
        }
        var rim = InkWidth + Samples;
        return new SKRectI(Math.Max(0, (left - rim) / Samples), Math.Max(0, (top - rim) / Samples),
            Math.Min(width, (right + rim) / Samples + 1), Math.Min(height, (bottom + rim) / Samples + 1));
    }

    private void EachPixel(Action<int, int> step)
    {
        void Row(int y)
        {
            for (var x = drawn.Left; x < drawn.Right; x++) step(x, y);
        }

        Loop(drawn.Height, row => Row(drawn.Top + row));
    }

    /// <summary>
    /// Runs a loop in parallel if the picture is large. Small pictures use a single thread, because many of them are rendered at the same time.
    /// </summary>
    private void Loop(int count, Action<int> step)
    {
        if (width * height > 512 * 512)
        {
            Work.For(count, step);
            return;
        }
        for (var i = 0; i < count; i++) step(i);
    }

    private readonly record struct Shade(Vector3 Normal, Vector3 Color, Vector3 Ambient, Vector3 Sun);

    private Shade[] ShadeFacets(Facet[] facets)
    {
        var shades = new Shade[facets.Length];
        Loop(facets.Length, i =>
        {
            var normal = facets[i].Normal;
            if (Vector3.Dot(normal, camera.Eye - facets[i].A) < 0) normal = -normal;
            var ambient = Vector3.Lerp(light.Ground, light.Sky, normal.Y * 0.5f + 0.5f);
            var sun = light.Sun * MathF.Max(0, Vector3.Dot(normal, light.ToSun));
            shades[i] = new Shade(normal, Linear(facets[i].Color), ambient, sun);
        });
        return shades;
    }

    private uint Resolve(Facet[] facets, Shade[] shades, float[] corners, int x, int y)
    {
        var left = x * Samples;
        var top = y * Samples;
        var corner = corners[y * width + x];
        if (IsPlain(left, top))
        {
            var facet = scene.Facet[top * columns + left];
            if (facet < 0) return 0;
            var (color, seen) = Lit(shades[facet], corner, left, top);
            return seen < 0.01f ? 0 : Pack(color, seen);
        }

        var sum = Vector3.Zero;
        var cover = 0f;
        for (var s = 0; s < Samples * Samples; s++)
        {
            var (sx, sy) = (left + s % Samples, top + s / Samples);
            var facet = scene.Facet[sy * columns + sx];
            var inked = InkWidth > 0 && OnInkLine(facets, sx, sy);
            if (facet < 0 && !inked) continue;
            var (color, seen) = inked ? (Linear(InkColor), 1) : Lit(shades[facet], corner, sx, sy);
            cover += seen;
            sum += color * seen;
        }
        if (cover < 0.01f) return 0;
        return Pack(sum / cover, cover / (Samples * Samples));
    }

    /// <summary>
    /// Returns true if the pixel isn't near an edge of a facet. A single sample is then enough to calculate the pixel's color. To save time, the
    /// method only checks the corners of the area around the pixel.
    /// </summary>
    private bool IsPlain(int left, int top)
    {
        var right = left + Samples - 1 + InkWidth;
        var bottom = top + Samples - 1 + InkWidth;
        var facet = scene.Facet[top * columns + left];
        left -= InkWidth;
        top -= InkWidth;
        if (left < 0 || top < 0 || right >= columns || bottom >= rows) return false;
        return scene.Facet[top * columns + left] == facet && scene.Facet[top * columns + right] == facet
            && scene.Facet[bottom * columns + left] == facet && scene.Facet[bottom * columns + right] == facet;
    }

    /// <summary>
    /// Returns the color of a sample, including light, shadow and mist. A sample is a part of a pixel. <c>Seen</c> is the sample's opacity, from 0 to
    /// 1. It is below 1 if mist makes the sample transparent.
    /// </summary>
    /// <param name="corner">Factor for the brightness of all light except direct sunlight. It is lower near corners and edges, where less of this
    /// light arrives.</param>
    private (Vector3 Color, float Seen) Lit(Shade shade, float corner, int x, int y)
    {
        var world = World(x, y);
        var sun = shade.Sun == Vector3.Zero ? 0 : SunSeen(world + shade.Normal * shadowStep * 2);
        var color = shade.Color * (shade.Ambient * corner + shade.Sun * sun);
        var mist = Noise.Step(light.MistStart, light.MistEnd, Vector3.Distance(world, camera.Eye));
        return (Vector3.Lerp(color, Linear(light.Mist), mist), light.MistIsClear ? 1 - mist : 1);
    }

    private bool OnInkLine(Facet[] facets, int x, int y)
    {
        var here = Part(facets, x, y, out var depth);
        for (var dy = -1; dy <= 1; dy++)
        {
            for (var dx = -1; dx <= 1; dx++)
            {
                var there = Part(facets, x + dx * InkWidth, y + dy * InkWidth, out var other);
                if (there != here && there > 0 && other < depth) return true;
            }
        }
        return false;
    }

    private int Part(Facet[] facets, int x, int y, out float depth)
    {
        depth = 2;
        if (x < 0 || y < 0 || x >= columns || y >= rows) return -1;
        var facet = scene.Facet[y * columns + x];
        if (facet < 0) return -1;
        depth = scene.Depth[y * columns + x];
        return facets[facet].Part;
    }

    private Vector3 World(int x, int y)
    {
        var depth = scene.Depth[y * columns + x];
        var clip = new Vector4(2f * (x + 0.5f) / columns - 1, 1 - 2f * (y + 0.5f) / rows, depth, 1);
        var world = Vector4.Transform(clip, toWorld);
        return new Vector3(world.X, world.Y, world.Z) / world.W;
    }

    private Matrix4x4 ShadowMatrix(Facet[] facets)
    {
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (var facet in facets)
        {
            low = Vector3.Min(low, facet.A);
            high = Vector3.Max(high, facet.A);
        }
        var centre = (low + high) / 2;
        var radius = Vector3.Distance(low, high) / 2 + 1;
        shadowStep = radius * 2 / ShadowSize;
        var view = Matrix4x4.CreateLookAt(centre + light.ToSun * radius * 2, centre, Vector3.UnitY);
        return view * Matrix4x4.CreateOrthographic(radius * 2, radius * 2, radius * 0.5f, radius * 3.5f);
    }

    /// <summary>
    /// Returns how much sunlight reaches a point, from 0 to 1. This is the average of 3 x 3 pixels of the shadow map, to give shadows smooth edges.
    /// </summary>
    private float SunSeen(Vector3 world)
    {
        var at = Vector4.Transform(world, toShadow);
        var x = (at.X + 1) / 2 * ShadowSize - 0.5f;
        var y = (1 - at.Y) / 2 * ShadowSize - 0.5f;
        var (left, top) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var seen = 0f;
        for (var dy = -1; dy <= 2; dy++)
        {
            for (var dx = -1; dx <= 2; dx++)
            {
                var (sx, sy) = (left + dx, top + dy);
                var isOutside = sx < 0 || sy < 0 || sx >= ShadowSize || sy >= ShadowSize;
                if (isOutside || at.Z < shadow.Depth[sy * ShadowSize + sx] + 0.0008f) seen += Share(dx, x - left) * Share(dy, y - top);
            }
        }
        return seen / 9;

        static float Share(int step, float rest) => step switch
        {
            -1 => 1 - rest,
            2 => rest,
            _ => 1,
        };
    }

    /// <summary>
    /// Returns a factor for the brightness of a pixel. It is 1 on open surfaces and lower near corners and edges, where other objects block the
    /// light.
    /// </summary>
    private float Openness(Shade[] shades, Vector3[] places, int x, int y)
    {
        var facet = scene.Facet[y * Samples * columns + x * Samples];
        if (facet < 0) return 1;
        var here = places[y * width + x];
        var distance = camera.FlatHeight > 0
            ? camera.FlatHeight
            : Vector3.Distance(here, camera.Eye) * 2 * MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        var reach = CornerRadius / distance * height;
        var hidden = 0f;
        foreach (var ray in rays[x % PatternColumns + y % PatternRows * PatternColumns])
        {
            var (sx, sy) = (x + (int)(ray.X * reach), y + (int)(ray.Y * reach));
            if (sx < 0 || sy < 0 || sx >= width || sy >= height) continue;
            if (scene.Facet[sy * Samples * columns + sx * Samples] < 0) continue;
            var way = places[sy * width + sx] - here;
            var above = Vector3.Dot(way, shades[facet].Normal);
            if (above > CornerRadius * 0.12f && way.LengthSquared() < CornerRadius * CornerRadius * 4) hidden++;
        }
        return 1 - 0.9f * hidden / Rays;
    }

    /// <summary>Returns the average <see cref="Openness"/> around a pixel. Without averaging, bright walls would show stripes.</summary>
    private float MeanOpenness(Shade[] shades, float[] corners, int x, int y)
    {
        var facet = scene.Facet[y * Samples * columns + x * Samples];
        if (facet < 0) return 1;
        var sum = 0f;
        var count = 0;
        for (var sy = Math.Max(0, y - PatternRows / 2); sy < Math.Min(height, y + PatternRows - PatternRows / 2); sy++)
        {
            for (var sx = Math.Max(0, x - PatternColumns / 2); sx < Math.Min(width, x + PatternColumns - PatternColumns / 2); sx++)
            {
                var other = scene.Facet[sy * Samples * columns + sx * Samples];
                if (other < 0 || Vector3.Dot(shades[other].Normal, shades[facet].Normal) < SameSide) continue;
                sum += corners[sy * width + sx];
                count++;
            }
        }
        return sum / count;
    }

    /// <summary>
    /// Returns several patterns of points. <see cref="Openness"/> places one of the patterns around each pixel, and checks whether objects at these
    /// points block the light. Adjacent pixels have different patterns, and their results are averaged later. This way, each pixel needs only a few
    /// points.
    /// </summary>
    private static Vector2[][] Patterns()
    {
        var patterns = new Vector2[PatternColumns * PatternRows][];
        for (var turn = 0; turn < patterns.Length; turn++)
        {
            patterns[turn] = new Vector2[Rays];
            for (var i = 0; i < Rays; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.4f + turn * 0.39f);
                patterns[turn][i] = new Vector2(cos, sin) * MathF.Sqrt((i + 0.5f) / Rays);
            }
        }
        return patterns;
    }

    private SKBitmap ToBitmap(uint[] pixels)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Marshal.Copy((int[])(object)pixels, 0, bitmap.GetPixels(), pixels.Length);
        return bitmap;
    }

    /// <summary>Converts a color to linear light. The exact formula is more complicated, but squared values are close enough.</summary>
    private static Vector3 Linear(SKColor color)
    {
        var c = new Vector3(color.Red, color.Green, color.Blue) / 255;
        return c * c;
    }

    private static uint Pack(Vector3 linear, float alpha)
    {
        static uint Byte(float value) => (uint)(MathF.Sqrt(Math.Clamp(value, 0, 1)) * 255 + 0.5f);
        return Byte(linear.X) | Byte(linear.Y) << 8 | Byte(linear.Z) << 16 | (uint)(alpha * 255 + 0.5f) << 24;
    }
}
