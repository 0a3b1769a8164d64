/*
 * Builds a landscape in which the tables of cities and ranges decide where things stand. Build
 * clears land for the cities, joins them by roads, shapes the mountains with Ranges and then adds
 * cities, a bridge and troops. Bridge and troops have fixed positions, so they do not follow when
 * the river or a city is moved.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>A landscape with cities, roads and marching troops, similar to the game's world map. It is used as a background picture.</summary>
public static class Map
{
    private const float Ground = 3.2f;

    /// <summary>
    /// Build refers to these entries by index when it lays the roads, so a new order would join
    /// other cities.
    /// </summary>
    private static readonly City[] cities =
    [
        new(-14, 12, 5, Faction.Shu),
        new(51, 12, 3, Faction.Wei),
        new(-64, -30, 4, Faction.Shu),
        new(18, -52, 3, Faction.Wu),
        new(-50, 50, 2, Faction.Lords),
    ];

    private sealed record City(float X, float Z, int Level, Faction Owner);

    /// <summary>
    /// Each entry is an ellipse: its centre, then its half axes along x and z.
    /// </summary>
    private static readonly (float X, float Z, float Width, float Depth)[] ranges =
    [
        (-108, 20, 30, 22), (-30, -72, 30, 14), (104, 4, 24, 15), (64, 52, 20, 9), (-6, 66, 20, 9),
        (-100, 78, 30, 20),
        (66, -46, 24, 16), (40, -96, 30, 14), (-130, -80, 60, 34), (130, -96, 50, 28), (0, -136, 70, 24),
        (112, 62, 22, 18),
    ];

    public static Place Build()
    {
        var land = new Land(3, 470, 400, 3.3f)
        {
            River = z => 12 + MathF.Sin(z * 0.034f + 0.4f) * 22 + z * 0.16f,
            RiverWidth = 9,
            Mountains = Ranges,
            PeakHeight = 27,
        };
        // Larger cities get more room: level 5 clears 16, level 2 clears 13.
        foreach (var city in cities)
            land.Clearings.Add(new Vector3(city.X, city.Z, 11 + city.Level));
        foreach (var (from, to) in ((int, int)[])[(0, 2), (0, 1), (0, 4), (1, 3), (0, 3)])
            land.Roads.Add(Road(cities[from], cities[to]));

        var solid = new Solid();
        land.Build(solid);
        land.Plant(solid, 4.4f);
        foreach (var city in cities)
        {
            using var _ = solid.At(city.X, Ground, city.Z, -16, 1.45f);
            Houses.City(solid, city.Level, city.Owner.Color);
        }
        // At z = 11.5 the formula of River gives a centre near x = 29.5. A change there means
        // moving the bridge as well.
        using (solid.At(24.5f, 1.6f, 11.5f, 2))
            Houses.Bridge(solid, 25, 5);
        March(solid);
        var camera = new Camera(new Vector3(0, 112, 160), new Vector3(0, 0, 14), 36);
        return new Place(solid, camera) { Mist = (200, 370) };
    }

    /// <summary>
    /// Gives the mountain strength at a point, taken from the range that is strongest there.
    /// </summary>
    private static float Ranges(float x, float z)
    {
        var most = 0f;
        foreach (var range in ranges)
        {
            // The distance is measured in half axes: 0 at the centre, 1 on the edge of the
            // ellipse. A point 15 to the side of a range 30 wide gives 0.5.
            var away = new Vector2((x - range.X) / range.Width, (z - range.Z) / range.Depth).Length();
            away += (Noise.Cloud(x * 0.05f, z * 0.05f, 3, 77) - 0.5f) * 0.9f;
            // Taking the largest value instead of the sum keeps overlapping ranges from piling up.
            most = MathF.Max(most, 1 - Noise.Step(0.45f, 1.05f, away));
        }
        return most;
    }

    private static Vector2[] Road(City from, City to)
    {
        var a = new Vector2(from.X, from.Z);
        var b = new Vector2(to.X, to.Z);
        // This is the direction across the road, with length 1. Two cities at the same point would
        // have no direction and give NaN.
        var side = Vector2.Normalize(new Vector2(b.Y - a.Y, a.X - b.X));
        // The two inner points shift to opposite sides, so the road bends like an S. From -14,12
        // to 51,12 they are about 7.5,6 and 28.9,17.
        return [a, Vector2.Lerp(a, b, 0.33f) + side * 6, Vector2.Lerp(a, b, 0.66f) - side * 5, b];
    }

    /// <summary>Adds troops on the roads. They are much too large for the landscape, like the pieces of a board game.</summary>
    private static void March(Solid solid)
    {
        // The enum needs its namespace here, because the method Troop hides its name.
        Troop(solid, new Vector3(-40, 5.2f, -8), -60, Faction.Shu.Color, Solids.Troop.Cavalry);
        Troop(solid, new Vector3(7, 5.2f, 15), 95, Faction.Shu.Color, Solids.Troop.Infantry);
        Troop(solid, new Vector3(60, 5.4f, -16), 20, Faction.Wei.Color, Solids.Troop.Shield);
    }

    private static void Troop(Solid solid, Vector3 at, float turn, SKColor color, Troop kind)
    {
        using var _ = solid.At(at.X, at.Y - 1.4f, at.Z, turn, 2.5f);
        for (var i = 0; i < 5; i++)
        {
            // The minus binds first and the division drops the fraction, so i = 0 to 4 gives rows
            // 0, 0, -1, -1 and -2.
            using var man = solid.At(i % 2 * 1.5f - 0.7f, 0, -i / 2 * 1.7f);
            Soldiers.Build(solid, kind, color, Move.Run, i * 0.23f);
        }
        // The men's placements have ended, but that of the group still holds, so the banner moves
        // with the group.
        Houses.Banner(solid, 0, 0.8f, 4, color);
    }
}
