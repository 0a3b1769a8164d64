/*
 * Composes the camp scene in a fixed order. Build first gives the land its clearings and roads,
 * then adds terrain and plants, and after that the buildings, square, tents and people. Places
 * drives the clearings, the roads, the buildings and the gaps in the ring of trees, so moving an
 * entry moves them all together. The objects share the height Ground instead of asking the terrain
 * for its height.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>The player's camp: ten buildings on a terrace above a river.</summary>
public static class Camp
{
    private const float Ground = 3.2f;

    /// <summary>Position and rotation of each building. The order is that of <see cref="CampHouses.All"/>.</summary>
    public static readonly (float X, float Z, float Turn)[] Places =
    [
        (0, -22, 0), (-36, -9, 22), (-42, 13, 14), (37, -9, -22), (30, -44, -8),
        (-30, -45, 12), (-63, -30, 26), (62, -32, -24), (0, 13, 0), (45, 16, -16),
    ];

    public static Place Build()
    {
        var land = new Land(33, 300, 220, 3)
        {
            Mountains = (x, z) => Noise.Step(72, 116, new Vector2(x * 0.8f, (z - 6) * 1.5f).Length()
                + (Noise.Cloud(x * 0.05f, z * 0.05f, 2, 5) - 0.5f) * 26) * Noise.Step(56, 10, z),
            PeakHeight = 40,
        };
        // Clearings and roads must be in the lists before the land is built. The building at
        // -36,-9 gets a road from 0,0 over -18,2.2 to -36,-3, which ends 6 in front of its centre.
        foreach (var place in Places)
        {
            land.Clearings.Add(new Vector3(place.X, place.Z, 12));
            land.Roads.Add([new(0, 0), new(place.X * 0.5f, 4 + place.Z * 0.2f), new(place.X, place.Z + 6)]);
        }
        land.Clearings.Add(new Vector3(0, 2, 42));
        var solid = new Solid();
        land.Build(solid);
        land.Plant(solid, 4, 0.46f);
        // The index pairs a place with a house, so CampHouses.All needs an entry for each place,
        // in the same order.
        for (var i = 0; i < Places.Length; i++)
        {
            // The placement ends with the loop's body, so the next building starts again from camp
            // coordinates.
            using var _ = solid.At(Places[i].X, Ground, Places[i].Z, Places[i].Turn,
                i == 0 ? 1.5f : 1.4f);
            CampHouses.All[i](solid, Faction.Shu.Color);
        }
        Square(solid);
        Tents(solid);
        People(solid);
        var camera = new Camera(new Vector3(0, 80, 98), new Vector3(0, 0, -8), 37);
        return new Place(solid, camera) { Mist = (140, 290) };
    }

    /// <summary>Builds the paved square around the altar and the paved way to the headquarters, with lanterns and trees.</summary>
    private static void Square(Solid solid)
    {
        const float y = Ground;
        SKColor paving = new(0xA9, 0xA2, 0x92);
        solid.NoInk();
        solid.Bar(new(0, y - 0.4f, 13), new(0, y + 0.14f, 13), 15, 15, paving, 28);
        // The inner disc is 0.06 higher than the outer one and narrower, so a darker ring stays
        // visible around it.
        solid.Bar(new(0, y - 0.4f, 13), new(0, y + 0.2f, 13), 12.6f, 12.6f, paving.Lighter(0.18f), 28);
        // Five slabs, 2.4 deep and 2.6 apart, leave joints of 0.2.
        for (var i = 0; i < 5; i++)
            solid.Box(0, y - 0.3f, -9 + i * 2.6f, 6.4f, 0.5f, 2.4f, i % 2 == 0 ? paving : paving.Lighter(0.14f));
        for (var i = 0; i < 10; i++)
        {
            var angle = i * MathF.Tau / 10 + 0.31f;
            // The circle's radius of 16.4 puts the lanterns just outside the paving, which ends at
            // 15.
            Lantern(solid, MathF.Cos(angle) * 16.4f, 13 + MathF.Sin(angle) * 16.4f);
        }
        // Trees stand on an ellipse around 0,-6 that reaches 66 to the sides and 41 to front and
        // back.
        for (var i = 0; i < 46; i++)
        {
            var angle = i * MathF.Tau / 46;
            var (x, z) = (MathF.Cos(angle) * 66, -6 + MathF.Sin(angle) * 41);
            // Positions closer than 19 to a building's centre are skipped, so fewer than 46 trees
            // may appear.
            if (Places.Any(p => Vector2.Distance(new(x, z), new(p.X, p.Z)) < 19))
                continue;
            Land.Tree(solid, x, y - 0.4f, z, 1.1f + Noise.At(i, 4) * 0.7f, Noise.At(i, 5));
        }
    }

    /// <summary>Fills the ground between the buildings with tents, hay and barrels.</summary>
    private static void Tents(Solid solid)
    {
        (float X, float Z)[] tents = [(-18, -15), (-20, -24), (18, -14), (20, -23), (-15, -2), (-24, 28), (25, 28),
            (-48, -10)];
        foreach (var (x, z) in tents)
        {
            // The angle follows from the side: x = -18 gives 27 degrees and x = 18 gives -27, the
            // same signs as in Places.
            using var _ = solid.At(x, Ground, z, -x * 1.5f, 1.15f);
            CampHouses.Tent(solid, Faction.Shu.Color);
        }
        for (var i = 0; i < 14; i++)
        {
            var (x, z) = (Noise.At(i, 1, 3) * 44 - 22, Noise.At(i, 2, 3) * 14 - 10);
            // The middle strip stays free for the paved way. Skipped positions are not replaced,
            // so fewer than 14 objects may appear.
            if (MathF.Abs(x) < 15)
                continue;
            solid.Ink();
            var height = Ground + 1.3f;
            if (i % 2 == 0)
                solid.Bar(new(x, height - 1.3f, z), new(x, height, z), 0.7f, 0.6f, Houses.Wood, 8);
            else
                solid.Ball(new(x, height - 0.6f, z), new(1.1f, 0.9f, 1.1f), new SKColor(0xE2, 0xBE, 0x62), 4, 7);
        }
    }

    private static void Lantern(Solid solid, float x, float z)
    {
        const float y = Ground;
        solid.Ink();
        solid.Bar(new(x, y, z), new(x, y + 3.2f, z), 0.16f, 0.16f, Houses.DarkWood, 5);
        solid.Ink();
        // The ball reaches from y + 3 to y + 4.4, so it overlaps both the post below and the cap
        // above.
        solid.Ball(new(x, y + 3.7f, z), new(0.75f, 0.7f, 0.75f), new SKColor(0xE8, 0x5A, 0x3A), 5, 8);
        solid.Bar(new(x, y + 4.3f, z), new(x, y + 4.5f, z), 0.4f, 0.3f, Palette.Gold, 6);
    }

    /// <summary>Adds a few soldiers in training.</summary>
    private static void People(Solid solid)
    {
        for (var i = 0; i < 12; i++)
        {
            // The soldiers form three rows of four. For i = 7 this gives x = 20 + 9 = 29 and z = 5
            // + 3 = 8.
            using var _ = solid.At(20 + i % 4 * 3, Ground + 0.1f, 5 + i / 4 * 3, -20, 1.5f);
            Soldiers.Build(solid, i % 2 == 0 ? Troop.Infantry : Troop.Shield, Faction.Shu.Color, Move.Attack, 0.4f);
        }
        using var rider = solid.At(-22, Ground + 0.1f, 8, 100, 1.6f);
        Soldiers.Build(solid, Troop.Cavalry, Faction.Shu.Color, Move.Run, 0.3f);
    }
}
