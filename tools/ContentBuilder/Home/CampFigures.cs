using System.Numerics;
using System.Text;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Home;

/// <summary>
/// Draws the animated figures of the camp page into an atlas. A frame's name consists of the animation's name and the frame's number.
/// </summary>
public static class CampFigures
{
    private const int Pixels = 170;
    private const int Units = 128;
    private const int PerRow = 12;

    /// <summary>Height of the area that each picture shows, in units. A man is 1.8 units high.</summary>
    private const float Span = 4.2f;

    /// <summary>How high the center of each picture is above the ground, in units.</summary>
    private const float Middle = 1.1f;

    public static void Add(Package package, string atlas, IEnumerable<CampClip> clips)
    {
        var frames = clips.SelectMany(clip => Enumerable.Range(0, clip.Frames).Select(i => (Clip: clip, Number: i))).ToArray();
        var pictures = new SKBitmap[frames.Length];
        Work.For(frames.Length, i => pictures[i] = Draw(frames[i].Clip.Build, (float)frames[i].Number / frames[i].Clip.Frames));

        var sheet = new SKBitmap(new SKImageInfo(PerRow * Pixels, (frames.Length + PerRow - 1) / PerRow * Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        using var shadow = Paints.Fill(Palette.Ink.Fade(0.26f));
        canvas.Clear();
        var table = new StringBuilder();
        for (var i = 0; i < frames.Length; i++)
        {
            var (clip, number) = frames[i];
            var (x, y) = (i % PerRow * Pixels, i / PerRow * Pixels);
            canvas.DrawOval(x + Pixels * (0.5f + clip.Shadow / 3), y + Pixels * 0.72f, Pixels * clip.Shadow, Pixels * clip.Shadow * 0.4f, shadow);
            canvas.DrawBitmap(pictures[i], x, y, SKSamplingOptions.Default);
            pictures[i].Dispose();
            table.Append($"{clip.Name}{number}\t0\t{x}\t{y}\t{Pixels}\t{Pixels}\t0\t0\t0\t0\t0\t{Units}\t{Units}\n");
        }

        package.Add($"{atlas}-0", sheet);
        package.Add($"{atlas}.txt", table.ToString());
    }

    internal static void Turned(Solid solid, float turn, Action build)
    {
        using var _ = solid.At(0, 0, 0, turn);
        build();
    }

    internal static void Body(Solid solid, Troop hat, SKColor cloth)
    {
        Soldiers.Legs(solid, 0.1f);
        Soldiers.Trunk(solid, Troop.Archer, cloth);
        Soldiers.Head(solid, hat, cloth);
    }

    internal static void Arm(Solid solid, int side, Vector3 hand, SKColor cloth)
    {
        solid.Ink();
        solid.Bar(new(side * 0.32f, 1.16f, 0), hand, 0.13f, 0.1f, cloth, 6);
        solid.Ball(hand, new(0.11f), new SKColor(0xF0, 0xC4, 0x9A), 3, 6);
    }

    private static SKBitmap Draw(Action<Solid, float> build, float phase)
    {
        var solid = new Solid();
        build(solid, phase);
        var middle = new Vector3(0, Middle, 0);
        var camera = new Camera(middle + new Vector3(0, 13, 20), middle, 30) { FlatHeight = Span };
        return new Renderer(Pixels, Pixels, camera, new Light()) { InkWidth = 2, ShadowSize = 320, CornerRadius = 0.3f }.Draw(solid.Facets);
    }

    /// <param name="Build">Builds the figure for one frame. The number says how much of the animation has passed, from 0 (start) to 1 (end).</param>
    /// <param name="Shadow">Half the width of the shadow, as a share of the frame's width.</param>
    public readonly record struct CampClip(string Name, int Frames, Action<Solid, float> Build, float Shadow = 0.15f);
}
