/*
 * Builds three-dimensional outdoor places from simple solids. Each public method hands Open a
 * seed, a camera position, a point to look at and a callback; Open makes the land, raises the
 * origin to ground level, runs the callback and wraps the result in a Place. Siege and Revolt go
 * through BeforeGate, which adds the shared wall, tower and banners. In the callbacks y points up
 * and larger z is nearer the camera. Each solid.At call moves, turns and scales what is added
 * until it is disposed, so the scope of every using decides which objects it affects.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>Outdoor places in and around a town, such as streets, gates, farms and mines.</summary>
public static class Town
{
    /// <summary>
    /// Height at which Open puts y = 0 of a callback when the place has no river. Camera points are
    /// not raised by it, so a target at y = 6 is 2.8 above the ground.
    /// </summary>
    private const float Ground = 3.2f;

    private static readonly SKColor paving = new(0xC8, 0xB8, 0x98);

    public static Place Street() => Open(41, new Vector3(0, 13, 62), new Vector3(0, 6, 0), solid =>
    {
        Pave(solid, 13, 120);
        for (var i = 0; i < 5; i++)
        {
            // Houses stand at x = -16 and 16, and the quarter turn makes both rows face the
            // street.
            foreach (var side in (int[])[-1, 1])
            {
                using var _ = solid.At(side * 16, 0, 30 - i * 17, -side * 90);
                Houses.Podium(solid, 13, 9, 0.8f, false);
                // Nested in the house's own position, this lifts the hall and lanterns by 0.8, the
                // height given to the podium. Change both numbers together.
                using var floor = solid.At(0, 0.8f, 0);
                // Opposite houses get different values, 1 or 2, for the fifth argument. At i = 0
                // the left one gets 1 + 0 % 2 = 1 and the right one 1 + 1 % 2 = 2.
                Houses.Hall(solid, 10, 6.4f, 3.1f, 1 + (i + (side + 1) / 2) % 2, i % 2 == 0 ? Houses.Tile : brown);
                Lanterns(solid, 5.6f);
            }
        }
        // Closes the view at the end of the street, behind the last houses at z = -38.
        Tower(solid, -58);
        People(solid, 8, 5);
    });

    public static Place Gate() => Open(42, new Vector3(0, 15, 74), new Vector3(0, 9, 0), solid =>
    {
        Pave(solid, 12, 120);
        Wall(solid, 0);
        // Shares its center with the wall but is 14 high and 13 deep against 13 and 9, so it rises
        // above the wall and stands out in front of it.
        Tower(solid, 0);
        foreach (var side in (int[])[-1, 1])
        {
            Houses.Banner(solid, side * 11, 8, 13, Palette.Cinnabar);
            Houses.Banner(solid, side * 20, 12, 11, Palette.Ochre);
        }
        People(solid, 6, 4);
    });

    /// <summary>Builds the top of the city wall, with a view over the land.</summary>
    public static Place WallTop() => Open(43, new Vector3(0, 27, 62), new Vector3(0, 19, 0), solid =>
    {
        solid.Ink();
        // The wall covers z from 22 to 46 and its top is at 14. The battlements, paving, banners
        // and towers below all use that 14 as their base.
        solid.Box(0, 0, 34, 150, 14, 24, Houses.Stone);
        for (var i = -12; i <= 12; i++)
        {
            solid.Ink();
            solid.Box(i * 5.6f, 14, 23, 3.4f, 3.4f, 2, Houses.Stone.Lighter(0.16f));
            for (var row = 0; row < 4; row++)
            {
                solid.Box(i * 5.6f, 14, 26 + row * 5.6f, 5.4f, 0.2f, 5.4f,
                    (i + row) % 2 == 0 ? paving : paving.Darker(0.05f));
            }
        }
        foreach (var side in (int[])[-1, 1])
        {
            Houses.Banner(solid, side * 24, 26, 13, Palette.Cinnabar, 14);
            using var tower = solid.At(side * 42, 14, 30, -side * 20);
            Houses.Hall(solid, 13, 9, 4, 2, Houses.Tile);
        }
        for (var i = -2; i <= 2; i++)
        {
            // Guards stand at 14.2, on top of the 0.2 thick paving. A turn of 180 makes them look
            // away from the camera, and i * 14 fans them out. The term i * i % 3 is 0 for the
            // middle guard and 1 for the others, which puts him one step further out.
            using var guard = solid.At(i * 7.8f, 14.2f, 27.4f + i * i % 3, 180 + i * 14, 2.7f);
            Soldiers.Build(solid, i % 2 == 0 ? Troop.Infantry : Troop.Shield, Palette.Cinnabar, Move.Idle, i * 0.2f + 0.4f);
        }
        Houses.Banner(solid, -3.7f, 25.6f, 11, Palette.Ochre, 14);
    }, 0.5f);

    public static Place Market() => Open(44, new Vector3(0, 17, 44), new Vector3(0, 4.5f, 0), solid =>
    {
        Pave(solid, 40, 60);
        for (var i = 0; i < 3; i++)
        {
            // Stalls stand at x = -15, 0 and 15. The middle one is set back, and the outer two
            // turn 18 degrees towards the center.
            using var _ = solid.At(i * 15 - 15, 0, i == 1 ? -6 : 2, (1 - i) * 18, 1.15f);
            CampHouses.Market(solid, Palette.Cinnabar);
        }
        Row(solid, -34);
        People(solid, 10, 6);
    });

    public static Place Farmland() => Open(45, new Vector3(0, 21, 52), new Vector3(0, 3, 0), Farms);

    /// <summary>Builds the same farms as <see cref="Farmland"/>, but flooded, with a broken dike in front of them.</summary>
    public static Place Flood() => Open(45, new Vector3(0, 21, 52), new Vector3(0, 3, 0), solid =>
    {
        // The same seed, camera and Farms call as Farmland keep the two pictures matched, so a
        // change to one of them must be made in both places.
        Farms(solid);
        solid.NoInk();
        // The water is a solid box 1.9 high, which hides everything below that height. The pale
        // ripples are laid on its top, so their y must follow the water level.
        solid.Box(0, 0, 0, 150, 1.9f, 90, new SKColor(0x7E, 0xA2, 0x9C));
        for (var i = 0; i < 60; i++)
            solid.Box(Noise.At(i, 1) * 90 - 45, 1.9f, Noise.At(i, 2) * 60 - 28, 2 + Noise.At(i, 3) * 4, 0.06f, 0.22f, Palette.Silk);
        solid.Ink();
        foreach (var side in (int[])[-1, 1])
        {
            // Each half of the dike is 44 wide around x = 30 or -30, which leaves a gap from -8 to
            // 8. The stones below are scattered into that gap from both ends.
            solid.Box(side * 30, 0, 27, 44, 4.2f, 4.6f, Houses.DarkWood.Lighter(0.25f));
            solid.Box(side * 30, 4.2f, 27, 43, 0.5f, 3, Palette.Malachite.Darker(0.2f));
            for (var i = 0; i < 5; i++)
                solid.Ball(new(side * (8 - i * 1.5f), 1.6f, 27 + Noise.At(i + side, 4) * 5), new(1.5f, 1.1f, 1.3f), Houses.Stone, 4, 6);
        }
    });

    private static void Farms(Solid solid)
    {
        for (var i = 0; i < 5; i++)
        {
            // Three farms stand in front and two behind, shifted sideways by 9 so they show
            // between the front ones. For i = 4, x is 19 - 19 + 9 = 9 and z is 12 - 20 = -8.
            using var _ = solid.At(i % 3 * 19 - 19 + i / 3 * 9, 0, 12 - i / 3 * 20, 0, 1.2f);
            CampHouses.Farm(solid, Palette.Malachite);
        }
    }

    public static Place Drill() => Open(46, new Vector3(0, 18, 50), new Vector3(0, 4.5f, 0), solid =>
    {
        Pave(solid, 50, 64);
        for (var i = 0; i < 3; i++)
        {
            using var _ = solid.At(i * 21 - 21, 0, -15, 0, 1.25f);
            CampHouses.Barracks(solid, Faction.Wei.Color);
        }
        for (var i = 0; i < 28; i++)
        {
            // Seven men in each of four rows, centered on x = 0 because 3 * 4.2 = 12.6. All get
            // the same move and the same last argument, so they strike in unison.
            using var man = solid.At(i % 7 * 4.2f - 12.6f, 0, 4 + i / 7 * 4, -12, 1.6f);
            Soldiers.Build(solid, i / 7 % 2 == 0 ? Troop.Infantry : Troop.Shield, Palette.OwnCamp, Move.Attack, 0.3f);
        }
    });

    /// <summary>Builds a round stone stage for duels, surrounded by banners.</summary>
    public static Place Arena() => Open(47, new Vector3(0, 15, 44), new Vector3(0, 4, 0), solid =>
    {
        solid.Ink();
        solid.Bar(new(0, 0, 0), new(0, 1, 0), 19, 19, Houses.Stone, 30);
        solid.Bar(new(0, 1, 0), new(0, 1.2f, 0), 17, 17, paving, 30);
        solid.Bar(new(0, 1.2f, 0), new(0, 1.3f, 0), 8, 8, Palette.Cinnabar.Darker(0.2f), 26);
        for (var i = 0; i < 9; i++)
        {
            // Angles run from half a turn to a full turn, where the sine is zero or negative. The
            // banners therefore form an arc behind the stage and leave the camera's side open. The
            // fifth, at i = 4, stands at x = 0, z = -16.
            var angle = MathF.PI * (1 + i / 8f);
            Houses.Banner(solid, MathF.Cos(angle) * 22, MathF.Sin(angle) * 16, 10,
                i % 2 == 0 ? Palette.Cinnabar : Palette.Ochre);
        }
        Row(solid, -36);
    });

    public static Place Palace() => Open(48, new Vector3(0, 17, 78), new Vector3(0, 12, 0), solid =>
    {
        Pave(solid, 22, 120);
        // The block ends the 2.5 scale before the side halls are added, so they are placed in
        // unscaled coordinates.
        using (solid.At(0, 0, -14, 0, 2.5f))
            CampHouses.Base(solid, Palette.Cinnabar);
        foreach (var side in (int[])[-1, 1])
        {
            using var _ = solid.At(side * 36, 0, 0, -side * 40, 1.4f);
            Houses.Podium(solid, 15, 9, 1);
            using var floor = solid.At(0, 1, 0);
            Houses.Hall(solid, 12, 6, 3, 1, Houses.Tile);
        }
        People(solid, 6, 6);
    });

    public static Place Dock() => Open(49, new Vector3(4, 17, 58), new Vector3(0, 5, 0), solid =>
    {
        for (var i = 0; i < 11; i++)
        {
            solid.Ink();
            // Planks are 2.9 deep at steps of 3.1, which leaves narrow gaps. The deck's top is at
            // 1.1, so the posts, which run from -3 to 1.9, stand out both above and below it.
            solid.Box(-6, 0.6f, 26 - i * 3.1f, 7, 0.5f, 2.9f, i % 2 == 0 ? Houses.Wood : Houses.Wood.Lighter(0.14f));
            foreach (var x in (float[])[-9.2f, -2.8f])
                solid.Bar(new(x, -3, 26 - i * 3.1f), new(x, 1.9f, 26 - i * 3.1f), 0.28f, 0.28f, Houses.DarkWood, 6);
        }
        // Each boat needs its own closed scope; otherwise the next one would be placed relative to
        // it.
        using (solid.At(7, 0, 12, -14))
            Boat(solid, Palette.Cinnabar);
        using (solid.At(-24, 0, -8, 26))
            Boat(solid, Palette.Ochre);
        using (solid.At(26, 0, -24, -40))
            Boat(solid, Palette.Azurite);
    }, river: 60);

    public static Place Mine() => Open(50, new Vector3(0, 16, 44), new Vector3(0, 5, 0), solid =>
    {
        using (solid.At(0, 0, -6, 0, 1.7f))
            CampHouses.Iron(solid, Palette.Ochre);
        using (solid.At(24, 0, 0, -24, 1.3f))
            CampHouses.Stone(solid, Palette.Ochre);
        using (solid.At(-24, 0, 2, 24, 1.3f))
            CampHouses.Wood(solid, Palette.Ochre);
    });

    public static Place Hut() => Open(51, new Vector3(6, 13, 42), new Vector3(0, 5, 0), solid =>
    {
        using (solid.At(-4, 0, -6, 14, 1.6f))
        {
            Houses.Podium(solid, 9, 7, 0.7f);
            using var floor = solid.At(0, 0.7f, 0);
            // The storey is 2.8 high and the roof starts at 2.8, so these two values must change
            // together.
            Houses.Storey(solid, 0, 7, 5, 2.8f);
            Houses.Roof(solid, 2.8f, 10, 7.6f, 3, new SKColor(0xC8, 0x9E, 0x5C), 0.55f);
        }
        for (var i = 0; i < 26; i++)
        {
            solid.Ink();
            // The fence runs from x = -32 to 33 at z = 12, between the hut and the camera.
            var x = i * 2.6f - 32;
            solid.Bar(new(x, 0, 12), new(x, 2.3f, 12), 0.2f, 0.16f, Houses.Wood, 5);
        }
        foreach (var (x, z, kind) in ((float, float, float)[])[(13, -8, 0.97f), (-22, 0, 0.3f), (22, 2, 0.9f), (-17, -14, 0.96f)])
            Land.Tree(solid, x, 0, z, 2.4f, kind);
    });

    public static Place Road() => Open(52, new Vector3(0, 15, 60), new Vector3(0, 6, 0), solid =>
    {
        Pave(solid, 7, 130);
        // At 176 degrees the riders head away from the camera, slightly off the straight line.
        // Their last arguments differ so that the two horses are not in the same stride.
        using (solid.At(-3, 0, 14, 176, 1.9f))
            Soldiers.Build(solid, Troop.Cavalry, Palette.OwnCamp, Move.Run, 0.2f);
        using (solid.At(3, 0, 4, 176, 1.9f))
            Soldiers.Build(solid, Troop.Cavalry, Palette.OwnCamp, Move.Run, 0.6f);
        Houses.Banner(solid, 8, 10, 9, Palette.Cinnabar);
        // The expression i % 2 * 2 - 1 gives -1 or 1, so trees alternate between the sides and
        // stay at least 14 from the middle of the road. For i = 3, x is 14 + 9 = 23 and z is 5.
        for (var i = 0; i < 12; i++)
            Land.Tree(solid, (i % 2 * 2 - 1) * (14 + i % 5 * 3), 0, 26 - i * 7, 2 + i % 3 * 0.5f, i * 0.37f % 1);
    });

    /// <summary>Builds a forest after a storm, with most of its trees fallen.</summary>
    public static Place Windfall() => Open(54, new Vector3(0, 16, 46), new Vector3(0, 3, 0), solid =>
    {
        for (var i = 0; i < 12; i++)
        {
            var x = i % 4 * 13 - 22 + Noise.At(i, 1) * 7;
            var z = 14 - i / 4 * 12 + Noise.At(i, 2) * 5;
            // The tilt of 90 lays the tree down. The tree is added at the local origin, so that it
            // turns around its own foot.
            using var fallen = solid.At(x, 1.6f, z, 60 + Noise.At(i, 3) * 50, tilt: 90);
            Land.Tree(solid, 0, 0, 0, 2.4f + Noise.At(i, 4), i * 0.23f % 0.9f);
        }
        for (var i = 0; i < 8; i++)
            Land.Tree(solid, (i % 2 * 2 - 1) * (24 + i % 3 * 5), 0, 10 - i * 7, 2.2f + i % 3 * 0.4f, i * 0.37f % 0.9f);
    });

    /// <summary>Builds an army that attacks a gate. The soldiers stand in rows, one row for each soldier type.</summary>
    public static Place Siege() => BeforeGate(Palette.Cinnabar, static solid =>
    {
        const int PerRow = 15;
        // The bound comes from the array, so i / PerRow is always a valid index into it. A further
        // soldier type adds a row 7 units nearer the camera; the four present rows stand at z = 8,
        // 15, 22 and 29.
        for (var i = 0; i < besiegers.Length * PerRow; i++)
        {
            using var man = solid.At(i % PerRow * 4.6f - 32, 0, 8 + i / PerRow * 7, 180, 1.7f);
            Soldiers.Build(solid, besiegers[i / PerRow], Faction.Wu.Color, Move.Run, i * 0.21f % 1);
        }
    });

    /// <summary>Builds a crowd of farmers with yellow scarves who attack a gate. Every fourth farmer carries a bow.</summary>
    public static Place Revolt() => BeforeGate(yellow, static solid =>
    {
        const int PerRow = 26;
        const int Rows = 9;
        for (var i = 0; i < Rows * PerRow; i++)
        {
            // Subtracting half a row centers the crowd, and the noise is added before scaling, so
            // that the shift is measured in grid cells and breaks up the straight lines.
            var x = (i % PerRow - PerRow / 2 + Noise.At(i, 21)) * 3.2f;
            var z = 4 + (i / PerRow + Noise.At(i, 22)) * 3.9f;
            using var man = solid.At(x, 0, z, 165 + Noise.At(i, 23) * 30, 1.7f);
            // A row of 26 is not a multiple of 4, so the archers do not line up in columns. They
            // start at column 0 in the first row and at column 2 in the second, where i = 28.
            if (i % 4 == 0)
                Soldiers.Build(solid, Troop.Archer, yellow, Move.Run, i * 0.21f % 1);
            else
                Soldiers.Villager(solid, yellow, i * 0.21f % 1, hat: false);
        }
    });

    /// <summary>The soldier type of each row of attackers. The first row is the furthest from the camera.</summary>
    private static readonly Troop[] besiegers = [Troop.Cavalry, Troop.Crossbow, Troop.Shield, Troop.Infantry];

    private static readonly SKColor yellow = new(0xF2, 0xC2, 0x3C);

    private static readonly SKColor brown = new(0x7A, 0x5A, 0x44);

    /// <summary>Returns a place with level ground, mountains in the background, and the objects that <paramref name="build"/> adds.</summary>
    private static Place Open(int seed, Vector3 eye, Vector3 target, Action<Solid> build, float pines = 0.46f,
        float river = 0)
    {
        // The mountains depend on the distance from z = 26, with depth stretched by 1.2 and noise
        // to roughen the edge. At x = 0, z = -64 that distance is 108, between the limits 74 and
        // 130. The second factor depends on z alone and keeps the peaks away from the camera's
        // side.
        var land = new Land(seed, 420, 340, 4)
        {
            River = river > 0 ? _ => 0 : null,
            RiverWidth = river,
            Mountains = (x, z) => Noise.Step(74, 130, new Vector2(x, (z - 26) * 1.2f).Length()
                + (Noise.Cloud(x * 0.05f, z * 0.05f, 2, seed) - 0.5f) * 34) * Noise.Step(40, 0, z),
            PeakHeight = 58,
        };
        // Clearings are added before the land is built and planted, so that both steps run with
        // the full list.
        land.Clearings.Add(new Vector3(0, 0, 52));
        land.Clearings.Add(new Vector3(0, 40, 44));
        var solid = new Solid();
        land.Build(solid);
        land.Plant(solid, 4.6f, pines);
        // With a river the origin is at 0.4 instead of ground level, so y = 0 lies near the water
        // for boats and piers. Only the callback runs inside this scope; the land is already in
        // place.
        using (solid.At(0, river > 0 ? 0.4f : Ground, 0))
            build(solid);
        // A river also decides whether Scene paints a sun and clouds, since it sets HasSky.
        return new Place(solid, new Camera(eye, target, 44)) { Mist = (100, 260), HasSky = river > 0 };
    }

    /// <summary>Returns a place with a gate and people who attack it.</summary>
    /// <param name="banners">Color of the attackers' banners.</param>
    private static Place BeforeGate(SKColor banners, Action<Solid> buildMen) => Open(53, new Vector3(0, 22, 72), new Vector3(0, 7, 0), solid =>
    {
        Wall(solid, -14);
        Tower(solid, -14);
        // Runs in the same raised coordinates as the wall, so the men must be placed in front of z
        // = -14.
        buildMen(solid);
        for (var i = 0; i < 4; i++)
            Houses.Banner(solid, i * 18 - 27, 6, 12, banners);
    });

    private static void Pave(Solid solid, float width, float length)
    {
        solid.NoInk();
        // Strips are laid from z = 50 away from the camera, 5 apart and 4.9 long, which leaves
        // thin joints. A length of 64 gives 64 / 5 = 12.8 and therefore 13 strips. Their tops are
        // 0.1 above the ground, so the land does not cover them.
        for (var i = 0; i < length / 5; i++)
            solid.Box(0, -0.4f, 50 - i * 5, width, 0.5f, 4.9f, i % 2 == 0 ? paving : paving.Darker(0.06f));
    }

    /// <summary>Builds a row of houses for the background.</summary>
    private static void Row(Solid solid, float z)
    {
        for (var i = -3; i <= 3; i++)
        {
            using var _ = solid.At(i * 16.5f, 0, z);
            // Math.Abs is needed because -3 % 2 is -1 in C#, which would make the fifth argument 0
            // instead of 2.
            Houses.Hall(solid, 11, 7, 3.4f, 1 + Math.Abs(i) % 2, i % 2 == 0 ? Houses.Tile : brown);
        }
    }

    private static void Wall(Solid solid, float z)
    {
        solid.Ink();
        solid.Box(0, 0, z, 150, 13, 9, Houses.Stone, 0.98f);
        // Battlements sit on the top at 13, close to the side facing the camera. They are 3 wide
        // at steps of 5.4, which leaves openings of 2.4.
        for (var i = -13; i <= 13; i++)
            solid.Box(i * 5.4f, 13, z + 3.8f, 3, 2.4f, 1, Houses.Stone.Lighter(0.2f));
    }

    private static void Tower(Solid solid, float z)
    {
        solid.Ink();
        solid.Box(0, 0, z, 28, 14, 13, Houses.Stone.Lighter(0.1f), 0.97f);
        solid.Box(0, 0, z + 6.6f, 8, 9, 0.6f, Houses.DarkWood);
        // A disc of radius 4 centered on the top edge of the 8 wide door. Its upper half forms the
        // arch, and its lower half merges with the door.
        solid.Bar(new(0, 9, z + 6.2f), new(0, 9, z + 7.1f), 4, 4, Houses.DarkWood, 18);
        solid.Box(0, 11, z + 6.6f, 9, 2.2f, 0.8f, Palette.Azurite);
        solid.Box(0, 11.5f, z + 7.1f, 7, 1.2f, 0.2f, Palette.Gold);
        // The hall's base is at 14, the height of the tower's stone block.
        using var _ = solid.At(0, 14, z);
        Houses.Hall(solid, 22, 9.6f, 4.4f, 2, Houses.Tile);
    }

    private static void Lanterns(Solid solid, float z)
    {
        foreach (var x in (float[])[-3.6f, 3.6f])
        {
            // Positions are relative to the caller's current scope, so Street calls this while the
            // floor of the house is still active.
            solid.Ink();
            solid.Ball(new(x, 3.4f, z), new(0.62f, 0.56f, 0.62f), new SKColor(0xE8, 0x5A, 0x3A), 4, 8);
        }
    }

    /// <summary>Adds people on the street, some walking towards the camera and some away from it.</summary>
    private static void People(Solid solid, int count, float spread)
    {
        SKColor[] clothes = [Palette.Ochre, Palette.Malachite, Palette.Azurite, Palette.Cinnabar, Palette.SilkShade];
        for (var i = 0; i < count; i++)
        {
            // Each person stands 6 further back than the one before, so they cannot collide. The
            // spread only limits how far they stray sideways.
            var (x, z) = ((Noise.At(i, 1, 9) * 2 - 1) * spread, 30 - i * 6f);
            // Even numbers face roughly towards the camera and odd ones away, each with a random
            // turn added.
            using var _ = solid.At(x, 0, z, i % 2 * 180 + Noise.At(i, 2, 9) * 50, 1.6f);
            Soldiers.Villager(solid, clothes[i % clothes.Length], i * 0.3f % 1, i % 2 == 0);
        }
    }

    private static void Boat(Solid solid, SKColor sail)
    {
        solid.Ink();
        // Both outlines run from one side of the stern around the bow to the other side. Points
        // with the same index are joined into the hull, so the arrays need equal length and order.
        var low = new Vector3[] { new(-1.6f, 0, -5), new(-2, 0, 3), new(0, 0, 6), new(2, 0, 3), new(1.6f, 0, -5) };
        var high = new Vector3[]
            { new(-2.3f, 2.6f, -6.4f), new(-2.9f, 1.9f, 3), new(0, 3, 9), new(2.9f, 1.9f, 3), new(2.3f, 2.6f, -6.4f) };
        solid.Band(low, high, Houses.Wood);
        solid.Box(0, 1.2f, -1, 4.6f, 0.3f, 9, Houses.Wood.Lighter(0.3f));
        solid.Ink();
        solid.Bar(new(0, 1, 0), new(0, 14, 0), 0.3f, 0.2f, Houses.DarkWood, 6);
        for (var i = 0; i < 5; i++)
        {
            // Sail strips are 1.8 high at steps of 1.9, so a thin gap shows between them. Each is
            // narrower than the one below, from 4.6 down to 3.2 on either side, and the top edge
            // at 12.8 stays below the mast's 14.
            var y = 3.4f + i * 1.9f;
            var wide = 4.6f - i * 0.35f;
            solid.Quad(new(-wide, y, 0.4f), new(wide, y, 0.4f), new(wide * 0.95f, y + 1.8f, 0.9f),
                new(-wide * 0.95f, y + 1.8f, 0.9f), i % 2 == 0 ? sail : sail.Darker(0.12f));
        }
    }
}
