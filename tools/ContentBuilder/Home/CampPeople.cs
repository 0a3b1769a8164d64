/*
 * Defines short looping animations as clips, whose builders CampFigures calls once per frame with
 * a new Solid and the phase. The builders keep no state between frames, so a pose depends only on
 * the phase. Movements use a sine or cosine over a full turn, so the last frame leads back to the
 * first.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;
using static Hufu.ContentBuilder.Home.CampFigures;

namespace Hufu.ContentBuilder.Home;

/// <summary>Workers and visitors in the camp. They look the same in every country.</summary>
public static class CampPeople
{
    private static readonly SKColor hemp = new(0xA8, 0x7C, 0x50);

    public static IEnumerable<CampClip> Clips =>
    [
        new("worker", 8, Worker),
        new("shebing", 6, static (solid, phase) => Turned(solid, 20, () => Soldiers.Build(solid, Troop.Shield, Faction.Free.Color, Move.Cheer, phase))),
        new("laoren", 6, static (solid, phase) => Elder(solid, Palette.Ochre, phase)),
        new("scholar", 6, static (solid, phase) => Elder(solid, Faction.Lords.Color, phase)),
    ];

    /// <summary>Builds a worker who swings a pick or a hoe.</summary>
    private static void Worker(Solid solid, float phase)
    {
        // Is 1 at phase 0, falls to 0 at phase 0.5 and rises again.
        var raised = (1 + MathF.Cos(phase * MathF.Tau)) / 2;
        using var _ = solid.At(0, 0, 0, 65, tilt: 14 - raised * 20);
        Body(solid, Troop.Crossbow, hemp);
        // The tool's angle above the horizontal goes from 1.3 radians (about 74 degrees) when
        // raised to -0.6 (about 34 degrees below) at the end of the blow. Both hands and the
        // handle lie along this direction, so they stay together.
        var (sin, cos) = MathF.SinCos(raised * 1.9f - 0.6f);
        var chest = new Vector3(0, 1.05f, 0.1f);
        var way = new Vector3(0, sin, cos);
        Arm(solid, -1, chest + way * 0.4f, hemp);
        Arm(solid, 1, chest + way * 0.55f, hemp);
        var head = chest + way * 1.4f;
        solid.Bar(chest + way * 0.3f, head, 0.05f, 0.05f, Houses.Wood, 5);
        // This offset is at a right angle to the handle, and points straight down when the handle
        // is level.
        solid.Bar(head, head + new Vector3(0, -cos, sin) * 0.42f, 0.11f, 0.03f, Houses.Stone, 4);
    }

    /// <summary>Builds an old man with a white beard and a staff, who waves with the free hand.</summary>
    private static void Elder(Solid solid, SKColor cloth, float phase)
    {
        using var _ = solid.At(0, 0, 0, -15, tilt: -6);
        Body(solid, Troop.Crossbow, cloth);
        solid.Ink();
        solid.Bar(new(0, 1.36f, 0.26f), new(0, 0.86f, 0.38f), 0.17f, 0.02f, Palette.Silk, 6);
        Arm(solid, 1, new Vector3(0.62f + MathF.Sin(phase * MathF.Tau) * 0.14f, 1.5f, 0.2f), cloth);
        Arm(solid, -1, new Vector3(-0.55f, 1, 0.25f), cloth);
        // Passes through the left hand, which is at height 1, so both must be moved together.
        solid.Bar(new(-0.58f, 0, 0.3f), new(-0.55f, 1.8f, 0.25f), 0.05f, 0.07f, Houses.Wood, 5);
    }
}
