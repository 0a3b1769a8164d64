using System.Numerics;
using System.Text;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Home;

/// <summary>The people of the camp page, frame by frame in an atlas of their own: a clip's name with the frame's number behind it.</summary>
/// <param name="own">What the camp's soldiers wear.</param>
public sealed class CampPeople(SKColor own)
{
    private const int Pixels = 170;
    private const int Units = 128;
    private const int PerRow = 12;

    /// <summary>What a frame shows from top to bottom; a man is 1.8 high.</summary>
    private const float Span = 4.2f;

    /// <summary>The middle of a frame lies so far above the feet.</summary>
    private const float Middle = 1.1f;

    private const float Sideways = 80;

    private (string Name, int Frames, Action<Solid, float> Build)[] Clips =>
    [
        ("infantryidle", 6, (solid, phase) => Infantry(solid, -15, Move.Idle, phase)),
        ("infantrytraining", 12, (solid, phase) => Infantry(solid, -50, Move.Attack, phase)),
        .. Walk("left", Sideways),
        .. Walk("right", -Sideways),
        ("archer", 10, (solid, phase) => Turned(solid, 110, () => Soldiers.Build(solid, Troop.Archer, own, Move.Attack, phase))),
        ("drummer", 6, Drummer),
        ("worker", 8, Worker),
        ("shebing", 6, (solid, phase) => Turned(solid, 20, () => Soldiers.Build(solid, Troop.Shield, Faction.Free.Color, Move.Cheer, phase))),
        ("laoren", 6, (solid, phase) => Elder(solid, Palette.Ochre, phase)),
        ("scholar", 6, (solid, phase) => Elder(solid, Faction.Lords.Color, phase)),
    ];

    public void Add(Package package, string atlas)
    {
        var frames = Clips.SelectMany(clip => Enumerable.Range(0, clip.Frames).Select(i => (Name: clip.Name + i, clip.Build, Phase: (float)i / clip.Frames)))
            .ToArray();
        var pictures = new SKBitmap[frames.Length];
        Work.For(frames.Length, i => pictures[i] = Draw(frames[i].Build, frames[i].Phase));

        var sheet = new SKBitmap(new SKImageInfo(PerRow * Pixels, (frames.Length + PerRow - 1) / PerRow * Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        using var shadow = Paints.Fill(Palette.Ink.Fade(0.26f));
        canvas.Clear();
        var table = new StringBuilder();
        for (var i = 0; i < frames.Length; i++)
        {
            var (x, y) = (i % PerRow * Pixels, i / PerRow * Pixels);
            canvas.DrawOval(x + Pixels * 0.55f, y + Pixels * 0.72f, Pixels * 0.15f, Pixels * 0.06f, shadow);
            canvas.DrawBitmap(pictures[i], x, y, SKSamplingOptions.Default);
            pictures[i].Dispose();
            table.Append($"{frames[i].Name}\t0\t{x}\t{y}\t{Pixels}\t{Pixels}\t0\t0\t0\t0\t0\t{Units}\t{Units}\n");
        }

        package.Add($"{atlas}-0", sheet);
        package.Add($"{atlas}.txt", table.ToString());
    }

    private static SKBitmap Draw(Action<Solid, float> build, float phase)
    {
        var solid = new Solid();
        build(solid, phase);
        var middle = new Vector3(0, Middle, 0);
        var camera = new Camera(middle + new Vector3(0, 13, 20), middle, 30) { FlatHeight = Span };
        return new Renderer(Pixels, Pixels, camera, new Light()) { InkWidth = 2, ShadowSize = 320, CornerRadius = 0.3f }.Draw(solid.Facets);
    }

    /// <summary>Turning away from a side, walking, and turning back.</summary>
    private (string, int, Action<Solid, float>)[] Walk(string from, float turn) =>
    [
        ($"infantry{from}start", 3, (solid, phase) => Infantry(solid, turn * (phase + 0.2f), Move.Idle, 0)),
        ($"infantry{from}walk", 12, (solid, phase) => Infantry(solid, turn, Move.Run, phase)),
        ($"infantry{from}end", 3, (solid, phase) => Infantry(solid, turn * (0.8f - phase), Move.Idle, 0)),
    ];

    private void Infantry(Solid solid, float turn, Move move, float phase) =>
        Turned(solid, turn, () => Soldiers.Build(solid, Troop.Infantry, own, move, phase));

    private static void Turned(Solid solid, float turn, Action build)
    {
        using var _ = solid.At(0, 0, 0, turn);
        build();
    }

    private void Drummer(Solid solid, float phase)
    {
        using (solid.At(0, 0, -0.5f))
        {
            Body(solid, Troop.Archer, own);
            foreach (var side in (int[])[-1, 1])
            {
                var lift = MathF.Sin(phase * MathF.Tau) * side * 0.3f;
                var hand = new Vector3(side * 0.46f, 1.3f + lift, 0.3f);
                Arm(solid, side, hand, own);
                solid.Bar(hand, hand + new Vector3(-side * 0.15f, lift * 1.6f, 0.5f), 0.04f, 0.07f, Palette.Silk, 5);
            }
        }

        solid.Ink();
        solid.Bar(new(0, 0, 0.6f), new(0, 0.4f, 0.6f), 0.56f, 0.7f, Palette.Cinnabar, 12);
        solid.Bar(new(0, 0.4f, 0.6f), new(0, 0.8f, 0.6f), 0.7f, 0.58f, Palette.Cinnabar, 12);
        solid.Ink();
        solid.Bar(new(0, 0.8f, 0.6f), new(0, 0.86f, 0.6f), 0.6f, 0.56f, Palette.SilkLine, 12);
    }

    /// <summary>Somebody who swings a pick or a hoe.</summary>
    private static void Worker(Solid solid, float phase)
    {
        var raised = (1 + MathF.Cos(phase * MathF.Tau)) / 2;
        using var _ = solid.At(0, 0, 0, 65, tilt: 14 - raised * 20);
        Body(solid, Troop.Crossbow, Palette.Malachite);
        var (sin, cos) = MathF.SinCos(raised * 1.9f - 0.6f);
        var chest = new Vector3(0, 1.05f, 0.1f);
        var way = new Vector3(0, sin, cos);
        Arm(solid, -1, chest + way * 0.4f, Palette.Malachite);
        Arm(solid, 1, chest + way * 0.55f, Palette.Malachite);
        var head = chest + way * 1.4f;
        solid.Bar(chest + way * 0.3f, head, 0.05f, 0.05f, Houses.Wood, 5);
        solid.Bar(head, head + new Vector3(0, -cos, sin) * 0.42f, 0.11f, 0.03f, Houses.Stone, 4);
    }

    /// <summary>A white beard and a staff; the free hand waves.</summary>
    private static void Elder(Solid solid, SKColor cloth, float phase)
    {
        using var _ = solid.At(0, 0, 0, -15, tilt: -6);
        Body(solid, Troop.Crossbow, cloth);
        solid.Ink();
        solid.Bar(new(0, 1.36f, 0.26f), new(0, 0.86f, 0.38f), 0.17f, 0.02f, Palette.Silk, 6);
        Arm(solid, 1, new Vector3(0.62f + MathF.Sin(phase * MathF.Tau) * 0.14f, 1.5f, 0.2f), cloth);
        Arm(solid, -1, new Vector3(-0.55f, 1, 0.25f), cloth);
        solid.Bar(new(-0.58f, 0, 0.3f), new(-0.55f, 1.8f, 0.25f), 0.05f, 0.07f, Houses.Wood, 5);
    }

    private static void Body(Solid solid, Troop hat, SKColor cloth)
    {
        Soldiers.Legs(solid, 0.1f);
        Soldiers.Trunk(solid, Troop.Archer, cloth);
        Soldiers.Head(solid, hat, cloth);
    }

    private static void Arm(Solid solid, int side, Vector3 hand, SKColor cloth)
    {
        solid.Ink();
        solid.Bar(new(side * 0.32f, 1.16f, 0), hand, 0.13f, 0.1f, cloth, 6);
        solid.Ball(hand, new(0.11f), new SKColor(0xF0, 0xC4, 0x9A), 3, 6);
    }
}
