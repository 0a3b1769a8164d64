using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Soldiers baked into flat pictures, as a battle draws hundreds of them.</summary>
public static class Sprites
{
    /// <summary>Pixels of a sprite's side, and how many units it shows.</summary>
    public const int Size = 224;
    public const float Units = 5.6f;

    /// <summary>Height of the ground line in the sprite, from the top.</summary>
    public const float Foot = 0.74f;

    /// <summary>Frames in one step or blow.</summary>
    public const int Frames = 6;

    private static readonly Dictionary<(Troop, SKColor, Move, int, int), SKImage> s_images = [];

    /// <summary>The turn is rounded to 45 degrees; 0 looks towards the player.</summary>
    public static SKImage Get(Troop kind, SKColor camp, Move move, int frame, float turn)
    {
        var side = (int)MathF.Round(turn / 45);
        var key = (kind, camp, move, frame % Frames, side);
        if (s_images.TryGetValue(key, out var known)) return known;

        var solid = new Solid();
        using (solid.At(0, 0, 0, side * 45))
            Soldiers.Build(solid, kind, camp, move, frame % Frames / (float)Frames);
        var middle = new Vector3(0, (Foot - 0.5f) * Units * 1.2f, 0);
        var camera = new Camera(middle + new Vector3(0, 13, 20), middle, 30) { FlatHeight = Units };
        var renderer = new Renderer(Size, Size, camera, new Light())
            { InkWidth = 3, ShadowSize = 512, CornerRadius = 0.3f };
        using var bitmap = renderer.Draw(solid.Facets);
        return s_images[key] = SKImage.FromBitmap(bitmap);
    }

    /// <summary>Draws a soldier standing at a point; the unit is the size of one world unit there.</summary>
    public static void Draw(SKCanvas canvas, SKImage sprite, SKPoint foot, float unit, float wide = 1)
    {
        using var shadow = Paints.Fill(new SKColor(0x1A, 0x2A, 0x30).Fade(0.34f));
        canvas.DrawOval(foot.X + unit * 0.3f, foot.Y, unit * 0.62f * wide, unit * 0.26f * wide, shadow);
        var size = unit * Units;
        var box = SKRect.Create(foot.X - size / 2, foot.Y - size * Foot, size, size);
        canvas.DrawImage(sprite, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
