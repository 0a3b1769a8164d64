using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;
using static Hufu.ContentBuilder.Home.CampFigures;

namespace Hufu.ContentBuilder.Home;

/// <summary>The figures of the camp page that have the color of the player's country: soldiers, and the tents and banners in the valley.</summary>
public static class CampSoldiers
{
    private const float Sideways = 80;
    private const float Sunwards = 36;

    public static IEnumerable<CampClip> Clips(SKColor own) =>
    [
        new("infantryidle", 6, (solid, phase) => Infantry(solid, own, -15, Move.Idle, phase)),
        new("infantrytraining", 12, (solid, phase) => Infantry(solid, own, -16, Move.Attack, phase)),
        .. Walk(own, "left", Sideways),
        .. Walk(own, "right", -Sideways),
        new("archer", 10, (solid, phase) => Turned(solid, 110, () => Soldiers.Build(solid, Troop.Archer, own, Move.Attack, phase))),
        new("drummer", 6, (solid, phase) => Drummer(solid, own, phase)),
        new("tent", 1, (solid, _) => Tent(solid, own), 0.38f),
        new("banner", 8, (solid, phase) => Turned(solid, MathF.Sin(phase * MathF.Tau) * 16 - Sunwards, () => Houses.Banner(solid, 0, 0, 3.4f, own)), 0.06f),
    ];

    /// <summary>Returns the animations of a soldier who walks from one side to the other: turning, walking, and turning back to the front.</summary>
    /// <param name="from">The side where the soldier starts, "left" or "right".</param>
    private static CampClip[] Walk(SKColor own, string from, float turn) =>
    [
        new($"infantry{from}start", 3, (solid, phase) => Infantry(solid, own, turn * (phase + 0.2f), Move.Idle, 0)),
        new($"infantry{from}walk", 12, (solid, phase) => Infantry(solid, own, turn, Move.Run, phase)),
        new($"infantry{from}end", 3, (solid, phase) => Infantry(solid, own, turn * (0.8f - phase), Move.Idle, 0)),
    ];

    private static void Infantry(Solid solid, SKColor own, float turn, Move move, float phase) =>
        Turned(solid, turn, () => Soldiers.Build(solid, Troop.Infantry, own, move, phase));

    private static void Drummer(Solid solid, SKColor own, float phase)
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

    /// <summary>Builds a tent at about half its normal size. A larger tent wouldn't fit into the picture.</summary>
    private static void Tent(Solid solid, SKColor own)
    {
        using var _ = solid.At(0, 0, 0, 0, 0.56f);
        CampHouses.Tent(solid, own);
    }
}
