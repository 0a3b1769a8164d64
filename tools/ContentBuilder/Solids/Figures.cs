using System.Globalization;
using System.Numerics;
using System.Text;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Renders soldiers into sprite sheets, seen from eight directions. A battle shows hundreds of soldiers, too many for 3D models.</summary>
public static class Figures
{
    /// <summary>Width and height of each rendered picture in pixels.</summary>
    private const int Size = 280;

    /// <summary>Width and height of the area that a picture shows, in units of the 3D model.</summary>
    private const float Units = 7;

    /// <summary>Distance of the soldier's feet from the upper edge of the picture, as a share of the picture's height.</summary>
    private const float Foot = 0.7f;

    private const int Sides = 8;
    private const int SheetWidth = 2048;
    private const int Gap = 2;

    private const float EnemyRed = 5;
    private const float TurbanYellow = 44;

    /// <summary>
    /// The light for soldiers. Its sunlight is weaker than the sunlight for the land, but its light from the sky and the ground is brighter.
    /// Otherwise, the dark outlines would make a crowd of soldiers look too dark.
    /// </summary>
    private static readonly Light sheetLight = new() { Sun = new(0.92f, 0.82f, 0.68f), Sky = new(0.76f, 0.8f, 0.88f), Ground = new(0.6f, 0.52f, 0.46f) };

    private sealed record Shot(Move Move, float Phase, int Side)
    {
        public SKBitmap Picture { get; set; } = null!;

        /// <summary>The part of the picture that isn't empty. Only this part is stored in the sprite sheet.</summary>
        public SKRectI Trim { get; set; }

        public SKPointI Place { get; set; }
    }

    /// <summary>Adds the sprite sheet of a soldier type, with the positions of its pictures and a list of its animations.</summary>
    public static void Add(Package package, string name, Action<Solid, Move, float> build)
    {
        var shots = (
            from clip in Clip.Soldier
            from seen in Enumerable.Range(0, clip.Seen)
            from side in Enumerable.Range(0, Sides)
            select new Shot(clip.Move, clip.Phase(seen), side)).Distinct().ToArray();
        Work.Each(shots, shot => Bake(shot, build));
        var height = Arrange(shots);

        var folder = $"Character2d/{name}/";
        package.Add(folder + "sprite0", Sheet(shots, height));
        package.Add(folder + "sprite0_frames.json", Frames(shots));
        package.Add(folder + "config.json", """{"sprites":[{"texture":"sprite0","config":"sprite0_frames"}]}""");
        package.Add(folder + "animlist.txt", string.Concat(
            from clip in Clip.Soldier from clipName in clip.Names select $"{clipName},{clip.First},{clip.Last}\n"));
        foreach (var shot in shots) shot.Picture.Dispose();
    }

    private static void Bake(Shot shot, Action<Solid, Move, float> build)
    {
        var solid = new Solid();
        using (solid.At(0, 0, 0, shot.Side * 360f / Sides)) build(solid, shot.Move, shot.Phase);
        var middle = new Vector3(0, (Foot - 0.5f) * Units * 1.2f, 0);
        var camera = new Camera(middle + new Vector3(0, 13, 20), middle, 30) { FlatHeight = Units };
        var renderer = new Renderer(Size, Size, camera, sheetLight)
            { InkWidth = 2, ShadowSize = 320, CornerRadius = 0.3f };
        shot.Picture = renderer.Draw(solid.Facets);
        shot.Trim = Trim(shot.Picture);
    }

    private static SKRectI Trim(SKBitmap picture)
    {
        var left = Size;
        var top = Size;
        var right = 0;
        var bottom = 0;
        var pixels = picture.GetPixelSpan();
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                if (pixels[(y * Size + x) * 4 + 3] == 0) continue;
                (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
                (top, bottom) = (Math.Min(top, y), Math.Max(bottom, y + 1));
            }
        }
        return new SKRectI(left, top, right, bottom);
    }

    private static int Arrange(Shot[] shots)
    {
        var x = Gap;
        var y = Gap;
        var height = 0;
        foreach (var shot in shots.OrderByDescending(s => s.Trim.Height))
        {
            if (x + shot.Trim.Width + Gap > SheetWidth)
            {
                x = Gap;
                y += height + Gap;
                height = 0;
            }

            shot.Place = new SKPointI(x, y);
            x += shot.Trim.Width + Gap;
            height = Math.Max(height, shot.Trim.Height);
        }
        return (y + height + Gap + 3) / 4 * 4;
    }

    private static SKBitmap Sheet(Shot[] shots, int height)
    {
        var sheet = new SKBitmap(new SKImageInfo(SheetWidth, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        sheet.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(sheet);
        foreach (var shot in shots)
        {
            using var image = SKImage.FromBitmap(shot.Picture);
            canvas.DrawImage(image, shot.Trim, SKRect.Create(shot.Place.X, shot.Place.Y, shot.Trim.Width,
                shot.Trim.Height), new SKSamplingOptions(SKFilterMode.Nearest));
        }
        return sheet;
    }

    /// <summary>Returns the position of each picture in the sprite sheet as JSON.</summary>
    private static string Frames(Shot[] shots)
    {
        // The height that the JSON text gives for each picture. The game places the soldier's feet at half of this height. So this isn't the
        // picture's real height, but twice the distance from its upper edge to the feet.
        const int heightAroundFeet = (int)(Size * Foot * 2);
        var known = shots.ToDictionary(shot => (shot.Move, shot.Phase, shot.Side));
        var text = new StringBuilder("{\"frames\":{");
        foreach (var clip in Clip.Soldier)
        {
            for (var i = 0; i < clip.Seen * Sides; i++)
            {
                var seen = i / Sides;
                var side = i % Sides;
                var shot = known[(clip.Move, clip.Phase(seen), side)];
                var angle = (Sides - side) % Sides * 360 / Sides;
                text.Append(text[^1] == '{' ? "\n" : ",\n").Append(CultureInfo.InvariantCulture,
                    $"\"f_{clip.Names[0]}_{angle}_{clip.Frame(seen)}.png\":{{\"frame\":{{\"x\":{shot.Place.X},\"y\":{shot.Place.Y}");
                text.Append(CultureInfo.InvariantCulture, $",\"w\":{shot.Trim.Width},\"h\":{shot.Trim.Height}}},");
                text.Append(CultureInfo.InvariantCulture,
                    $"\"spriteSourceSize\":{{\"x\":{shot.Trim.Left},\"y\":{shot.Trim.Top}}},");
                text.Append(CultureInfo.InvariantCulture, $"\"sourceSize\":{{\"w\":{Size},\"h\":{heightAroundFeet}}}}}");
            }
        }
        return text.Append("\n}}\n").ToString();
    }

    /// <summary>
    /// Returns the image that recolors the enemy's soldiers. It contains a new color for each original color: blue cloth becomes red, and the other
    /// colors stay the same.
    /// </summary>
    public static SKBitmap ColorMap() => Mapped(static own => Dyed(own, EnemyRed));

    /// <summary>Returns the color map for enemies who wear yellow turbans. It turns their steel helmets and their blue cloth yellow.</summary>
    public static SKBitmap YellowTurbans() => Mapped(static own =>
    {
        own.ToHsv(out _, out var strength, out var light);
        var helmet = Noise.Step(56, 66, light) * Noise.Step(15, 10, strength);
        return Palette.Mix(Dyed(own, TurbanYellow), SKColor.FromHsv(TurbanYellow, 72, MathF.Min(100, light * 1.1f)), helmet);
    });

    private static SKBitmap Mapped(Func<SKColor, SKColor> change)
    {
        var map = new SKBitmap(new SKImageInfo(256, 16, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (var blue = 0; blue < 16; blue++)
        {
            for (var green = 0; green < 16; green++)
            {
                for (var red = 0; red < 16; red++)
                    map.SetPixel(blue * 16 + red, green, change(new SKColor((byte)(red * 17), (byte)(green * 17), (byte)(blue * 17))));
            }
        }
        return map;
    }

    private static SKColor Dyed(SKColor own, float dye)
    {
        own.ToHsv(out var hue, out var strength, out var light);
        var cloth = Noise.Step(180, 195, hue) * Noise.Step(245, 230, hue) * Noise.Step(28, 45, strength);
        return Palette.Mix(own, SKColor.FromHsv(dye, MathF.Min(100, strength * 1.02f), MathF.Min(100, light * 1.08f)), cloth);
    }
}
