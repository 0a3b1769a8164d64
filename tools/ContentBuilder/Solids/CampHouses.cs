/*
 * Assembles camp buildings from boxes, bars and balls, with larger parts such as halls, roofs and
 * banners taken from Houses. The public methods that fit the delegate type are listed in All,
 * whose order is the numbering, so a new building must not be put in between. Private helpers
 * build single props such as stalls, crags and log piles. Blocks under At use coordinates relative
 * to the given point, until the returned object is disposed. Y is up, boxes are placed by the
 * middle of their foot, and the front of a building faces positive Z.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// Builds the ten buildings of a camp. Each covers about 14 by 14 units, and has a feature by which players can recognise it from afar.
/// </summary>
public static class CampHouses
{
    private static readonly SKColor grass = new(0x8F, 0xB2, 0x6A);
    private static readonly SKColor grain = new(0xF0, 0xC6, 0x52);
    private static readonly SKColor rock = new(0x9C, 0xA4, 0xA6);
    private static readonly SKColor ore = new(0x5A, 0x6C, 0x86);
    private static readonly SKColor log = new(0xB4, 0x7A, 0x48);
    private static readonly SKColor logEnd = new(0xEC, 0xC8, 0x92);
    private static readonly SKColor fire = new(0xFF, 0x9A, 0x3A);

    /// <summary>
    /// All buildings in the order of their numbers: headquarters, market, farm, barracks, armoury, lumber yard, quarry, iron mine, altar, trading
    /// post.
    /// </summary>
    public static readonly Action<Solid, SKColor>[] All =
        [Base, Market, Farm, Barracks, Armoury, Wood, Stone, Iron, Altar, Trade];

    /// <summary>
    /// All needs a method with exactly two parameters, so this overload fixes the storeys at three.
    /// An optional parameter would not fit the delegate.
    /// </summary>
    public static void Base(Solid s, SKColor owner) => Base(s, owner, storeys: 3);

    /// <summary>Builds the headquarters. With two storeys it also has banners, and with three storeys stone lions too.</summary>
    public static void Base(Solid s, SKColor owner, int storeys)
    {
        // The podium grows with the building: 0.8 high for one storey, 1.6 for three. The hall is
        // raised by the same value, so both must change together.
        var podium = 0.4f + storeys * 0.4f;
        Houses.Podium(s, 9 + storeys * 2, 9 + storeys, podium);
        using (s.At(0, podium, -0.6f)) Houses.Hall(s, 7.8f + storeys * 0.6f, 5.4f + storeys * 0.4f, 3, storeys, s.Tile);
        foreach (var side in (int[])[-1, 1])
        {
            if (storeys > 1) Houses.Banner(s, side * (3.4f + storeys), 2.2f + storeys, 2.5f + storeys * 2, owner, podium - 0.2f);
            // The place of the lions is fixed, because they appear only with three storeys. The
            // podium is then 12 deep and ends at z = 6, so the lions at 7.2 stand in front of it.
            if (storeys > 2) Lion(s, side * 3.2f, 7.2f);
        }
    }

    private static void Lion(Solid s, float x, float z)
    {
        s.Ink();
        s.Box(x, 0, z, 1.3f, 0.9f, 1.3f, Houses.Stone);
        s.Box(x, 0.9f, z - 0.1f, 0.8f, 1.1f, 0.9f, Houses.Stone.Lighter(0.3f), 0.8f);
        s.Ball(new(x, 2.2f, z + 0.2f), new(0.55f), Houses.Stone.Lighter(0.3f), 4, 7);
    }

    public static void Market(Solid s, SKColor owner)
    {
        Gate(s, -3.6f);
        SKColor[] awnings = [Palette.Cinnabar, Palette.Azurite, Palette.Ochre, Palette.Malachite];
        for (var i = 0; i < 4; i++)
        {
            // Sets the stalls in two columns at x = -3.3 and 3.3 and two rows at z = -0.2 and 4.8;
            // i / 2 is a whole-number division. The shift ends with each pass of the loop, so
            // shifts don't add up.
            using var _ = s.At(i % 2 * 6.6f - 3.3f, 0, i / 2 * 5 - 0.2f, i % 2 == 0 ? 12 : -12);
            Stall(s, awnings[i]);
        }
        Crates(s, 0, 5.4f);
    }

    /// <summary>Builds a gate over a street: tall posts, a beam with a golden sign, and a roof.</summary>
    private static void Gate(Solid s, float z)
    {
        s.Ink();
        foreach (var x in (float[])[-5.2f, -1.9f, 1.9f, 5.2f])
        {
            s.Bar(new(x, 0, z), new(x, 6, z), 0.36f, 0.32f, Houses.Column, 8);
            s.Box(x, 0, z, 1.1f, 0.8f, 1.1f, Houses.Stone);
        }
        s.Ink();
        s.Box(0, 4.8f, z, 11.6f, 0.6f, 0.6f, Houses.Wood);
        s.Box(0, 5.4f, z, 3.4f, 1.3f, 0.5f, Palette.Azurite);
        // The sign must stick out of its board to be seen. The board reaches 0.25 in front of z,
        // and the gold panel reaches 0.33.
        s.Box(0, 5.6f, z + 0.28f, 2.4f, 0.8f, 0.1f, Palette.Gold);
        using (s.At(0, 6.7f, z)) Houses.Roof(s, 0, 5.8f, 2.4f, 1.5f, s.Tile, 0.66f);
        foreach (var x in (float[])[-4, 4])
            using (s.At(x, 5.5f, z)) Houses.Roof(s, 0, 4.6f, 2, 1.2f, s.Tile, 0.66f);
    }

    private static void Stall(Solid s, SKColor cloth)
    {
        s.Ink();
        // The back posts are taller because the awning slopes to the front. At z = -1.3 the cloth
        // is about 3.14 high and at z = 1.3 about 2.62, just above posts of 3.1 and 2.5.
        foreach (var (x, z) in ((float, float)[])[(-1.9f, -1.3f), (1.9f, -1.3f), (-1.9f, 1.3f), (1.9f, 1.3f)])
            s.Bar(new(x, 0, z), new(x, z < 0 ? 3.1f : 2.5f, z), 0.12f, 0.12f, Houses.Wood, 5);
        s.Box(0, 0, 0.5f, 3.8f, 1.1f, 1.5f, log, 1.04f);
        for (var i = 0; i < 5; i++)
            s.Ball(new(i * 0.7f - 1.4f, 1.3f, 0.5f), new(0.32f), i % 2 == 0 ? fire : grass, 3, 6);
        s.Ink();
        for (var i = 0; i < 8; i++)
        {
            var a = i * 0.56f - 2.24f;
            var b = (i + 1) * 0.56f - 2.24f;
            var color = i % 2 == 0 ? cloth : Palette.Silk;
            // A facet is visible from one side only, and the order of its corners decides which.
            // This order shows the slope from above and the hanging edge below it from the front.
            // The eight strips of 0.56 span -2.24 to 2.24.
            s.Quad(new(a, 3.2f, -1.6f), new(a, 2.5f, 1.9f), new(b, 2.5f, 1.9f), new(b, 3.2f, -1.6f), color);
            s.Quad(new(a, 2.5f, 1.9f), new(a, 2, 2), new(b, 2, 2), new(b, 2.5f, 1.9f), color.Darker(0.1f));
        }
    }

    private static void Crates(Solid s, float x, float z)
    {
        for (var i = 0; i < 4; i++)
        {
            s.Ink();
            // The fourth crate goes on top of the first: i % 3 is 0 again, and its foot is 1, the
            // height of a crate. It also gets the other color, so the two stay distinguishable.
            var foot = i == 3 ? 1 : 0;
            s.Box(x + i % 3 * 1.25f - 1.2f, foot, z, 1.1f, 1, 1.1f, i % 2 == 0 ? log : log.Lighter(0.2f));
        }
    }

    public static void Farm(Solid s, SKColor owner)
    {
        SKColor[] crops = [grain, grass, grain.Lighter(0.2f), new(0x6F, 0xA8, 0x5A)];
        for (var i = 0; i < 4; i++)
        {
            // Two by two fields, at x = -3.2 and 3.2 and z = -0.4 and 5.2. With beds of 6 by 5.2
            // this leaves paths of 0.4 between them.
            using var _ = s.At(i % 2 * 6.4f - 3.2f, 0, i / 2 * 5.6f - 0.4f);
            s.Ink();
            s.Box(0, 0, 0, 6, 0.4f, 5.2f, new SKColor(0xB0, 0x84, 0x54));
            for (var row = 0; row < 5; row++)
            {
                for (var k = 0; k < 8; k++)
                {
                    // Plants start at 0.4, the top of the bed. Five rows of eight on four fields
                    // make 160 bars, so a small change to these counts adds many facets.
                    s.Bar(new(k * 0.7f - 2.45f, 0.4f, row - 2), new(k * 0.7f - 2.45f, 1.25f, row - 2), 0.3f, 0.12f,
                        crops[i], 4);
                }
            }
        }
        using (s.At(-3.4f, 0, -5.4f))
        {
            s.Ink();
            s.Box(0, 0, 0, 4.6f, 2.2f, 3, Houses.Wall);
            s.Box(0.6f, 0, 1.5f, 1, 1.6f, 0.1f, Houses.DarkWood);
            Houses.Roof(s, 2.2f, 6.2f, 4.6f, 2.2f, new SKColor(0xC0, 0x92, 0x50), 0.55f);
        }
        Wheel(s, 3.6f, -5.2f);
    }

    private static void Wheel(Solid s, float x, float z)
    {
        s.Ink();
        for (var i = 0; i < 12; i++)
        {
            // Splits the rim into twelve pieces, each ending where the next begins; the last ends
            // at a full turn and closes the ring. The hub is 2.4 high and the radius 2.2, so the
            // lowest paddle, reaching 0.2 below the rim, just touches the ground.
            var a = i * MathF.Tau / 12;
            var b = (i + 1) * MathF.Tau / 12;
            var here = new Vector3(x + MathF.Cos(a) * 2.2f, 2.4f + MathF.Sin(a) * 2.2f, z);
            var next = new Vector3(x + MathF.Cos(b) * 2.2f, 2.4f + MathF.Sin(b) * 2.2f, z);
            s.Bar(here, next, 0.2f, 0.2f, Houses.Wood, 4);
            s.Bar(new(x, 2.4f, z), here, 0.1f, 0.1f, log, 4);
            s.Box(here.X, here.Y - 0.2f, z, 0.5f, 0.4f, 1.1f, log);
        }
    }

    public static void Barracks(Solid s, SKColor owner)
    {
        using (s.At(0, 0, -3.2f))
        {
            Houses.Podium(s, 13, 6, 0.7f);
            using (s.At(0, 0.7f, 0)) Houses.Hall(s, 10, 4.2f, 2.8f, 1, s.Tile.Darker(0.15f));
        }
        for (var i = 0; i < 3; i++) Dummy(s, i * 2.4f - 4.6f, 3.4f);
        s.Ink();
        s.Box(3.6f, 0, 3.4f, 4.2f, 0.3f, 0.5f, Houses.Wood);
        s.Box(3.6f, 1.5f, 3.4f, 4.2f, 0.25f, 0.3f, Houses.Wood);
        for (var i = 0; i < 6; i++)
        {
            var x = 1.9f + i * 0.68f;
            // The spear leans back from z = 3.7 to 3.2 and so rests near the upper rail. The blade
            // starts at the shaft's end and keeps almost the same slope, so a change to one needs
            // a change to the other.
            s.Bar(new(x, 0, 3.7f), new(x, 3.4f, 3.2f), 0.07f, 0.07f, log, 4);
            s.Bar(new(x, 3.4f, 3.2f), new(x, 4.1f, 3.1f), 0.16f, 0, Palette.Silk, 4);
        }
        Houses.Banner(s, -6.4f, 1.4f, 8, owner);
        Houses.Banner(s, 6, 1.4f, 8, owner);
    }

    private static void Dummy(Solid s, float x, float z)
    {
        s.Ink();
        s.Bar(new(x, 0, z), new(x, 1.2f, z), 0.14f, 0.14f, Houses.DarkWood, 5);
        s.Bar(new(x, 1, z), new(x, 2.4f, z), 0.5f, 0.42f, grain, 7);
        s.Bar(new(x - 1, 2, z), new(x + 1, 2, z), 0.14f, 0.14f, log, 5);
        s.Ball(new(x, 2.8f, z), new(0.42f), grain.Lighter(0.2f), 4, 7);
        // The band is a little wider than the straw body, which is at most 0.5 here, or it would
        // vanish inside it.
        s.Bar(new(x, 1.6f, z), new(x, 1.8f, z), 0.54f, 0.54f, Palette.Cinnabar, 7);
    }

    public static void Armoury(Solid s, SKColor owner)
    {
        s.Ink();
        s.Box(0, 0, -1.6f, 9.6f, 0.5f, 7.4f, Houses.Stone);
        s.Box(0, 0.5f, -3.6f, 8.4f, 3, 3, rock);
        Houses.Roof(s, 3.7f, 11, 8, 2.8f, new SKColor(0x4A, 0x4C, 0x5C), 0.6f);
        foreach (var x in (float[])[-4, 4])
            s.Bar(new(x, 0.5f, 1.2f), new(x, 3.8f, 1.2f), 0.26f, 0.26f, Houses.Column, 7);
        s.Ink();
        s.Box(3.2f, 0, -3.8f, 2.4f, 8.6f, 2.4f, rock.Darker(0.15f), 0.7f);
        s.Box(3.2f, 8.5f, -3.8f, 2, 0.5f, 2, rock.Lighter(0.1f));
        s.Ink();
        s.Box(0.4f, 0.5f, -1.9f, 3, 2.2f, 0.6f, rock.Darker(0.3f));
        // The glow starts at z = -1.6, exactly where the front of the dark hearth ends, so it lies
        // on the hearth and is not hidden in it.
        s.Box(0.4f, 0.7f, -1.55f, 1.8f, 1.3f, 0.1f, fire);
        Anvil(s, -2.2f, 2.6f);
        for (var i = 0; i < 3; i++)
        {
            s.Ink();
            // Shields are very short, wide bars that lie along Z, so their flat ends face the
            // front. The first and third show the owner's color, the middle one gold.
            s.Bar(new(2 + i * 1.3f, 1.2f, 3.4f), new(2 + i * 1.3f, 1.24f, 3.66f), 0.72f, 0.66f,
                i % 2 == 0 ? owner : Palette.Gold, 9);
        }
    }

    private static void Anvil(Solid s, float x, float z)
    {
        s.Ink();
        s.Bar(new(x, 0, z), new(x, 0.9f, z), 0.8f, 0.7f, log, 8);
        s.Box(x, 0.9f, z, 0.9f, 0.4f, 0.6f, ore.Darker(0.3f), 0.7f);
        s.Box(x, 1.3f, z, 1.9f, 0.5f, 0.8f, ore.Darker(0.15f));
        s.Bar(new(x - 0.9f, 1.56f, z), new(x - 1.7f, 1.66f, z), 0.3f, 0, ore.Darker(0.15f), 5);
    }

    public static void Wood(Solid s, SKColor owner)
    {
        using (s.At(-2.6f, 0, -3))
        {
            foreach (var (x, z) in ((float, float)[])[(-2.6f, -1.8f), (2.6f, -1.8f), (-2.6f, 1.8f), (2.6f, 1.8f)])
                s.Bar(new(x, 0, z), new(x, 3, z), 0.22f, 0.22f, Houses.Wood, 6);
            Houses.Roof(s, 3, 7.4f, 5.4f, 2.2f, new SKColor(0x8A, 0x6A, 0x42), 0.6f);
            // Three rows of logs reach about 2.98, just below the roof at 3. A fourth row would go
            // through it.
            Logs(s, 0, 0, 3, 4.6f);
        }
        using (s.At(3.6f, 0, 2.6f, 20)) Logs(s, 0, 0, 4, 5.4f);
        s.Ink();
        s.Bar(new(-3, 0, 3.6f), new(-3, 1.1f, 3.6f), 0.9f, 0.8f, log, 8);
        s.Bar(new(-3, 1.1f, 3.6f), new(-3, 1.12f, 3.6f), 0.78f, 0.78f, logEnd, 8);
        s.Bar(new(-2.8f, 1.1f, 3.6f), new(-1.6f, 2.6f, 4), 0.09f, 0.09f, logEnd, 5);
        s.Box(-2.8f, 1, 3.6f, 0.9f, 0.6f, 0.2f, Palette.Silk);
        foreach (var (x, z, size) in ((float, float, float)[])[
            (4.6f, -4.6f, 1.5f), (6.6f, -2.4f, 1.2f), (2.2f, -6, 1.3f), (-6.8f, -5.4f, 1.4f)])
        {
            Land.Tree(s, x, 0, z, size, 0.3f);
        }
    }

    private static void Logs(Solid s, float x, float z, int bottom, float length)
    {
        for (var row = 0; row < bottom; row++)
        {
            for (var i = 0; i < bottom - row; i++)
            {
                s.Ink();
                // Centres each row over the one below. With three logs at the bottom, x is -1.1, 0
                // and 1.1, and then -0.55 and 0.55, which needs the division by 2f. Rows rise by
                // 0.94, less than the log's thickness of 1.1, so upper logs settle into the gaps.
                // A pile with a bottom of 3 has 6 logs, one of 4 has 10.
                var at = new Vector3(x + (i - (bottom - row - 1) / 2f) * 1.1f, 0.55f + row * 0.94f, z);
                var half = new Vector3(0, 0, length / 2);
                s.Bar(at - half, at + half, 0.55f, 0.55f, log, 8);
                // A thin, lighter disc for the cut end, 2 percent beyond the log so that it is not
                // buried. Only the end towards positive Z gets one.
                s.Bar(at + half, at + half * 1.02f, 0.46f, 0.46f, logEnd, 8);
            }
        }
    }

    public static void Stone(Solid s, SKColor owner)
    {
        Crag(s, -1.6f, -3.4f, 5.4f, 6.4f, rock);
        Crag(s, 3.4f, -4, 3.8f, 4.4f, rock.Darker(0.08f));
        Crag(s, -5.6f, -2.6f, 3, 3.2f, rock.Darker(0.05f));
        for (var i = 0; i < 7; i++)
        {
            s.Ink();
            // Four blocks below and three on top, since i / 4 gives the row. Rows are 1.1 apart
            // and blocks 1.05 high, which leaves a thin joint.
            s.Box(i % 4 * 1.7f - 4.2f, i / 4 * 1.1f, 2.8f, 1.5f, 1.05f, 1.4f,
                Houses.Stone.Lighter(0.15f + i % 3 * 0.1f));
        }
        s.Ink();
        s.Bar(new(4, 0, 1.4f), new(4, 6.6f, 1.4f), 0.24f, 0.2f, Houses.Wood, 6);
        s.Bar(new(5.4f, 4.4f, 1.2f), new(0.4f, 7.4f, 1.8f), 0.2f, 0.16f, Houses.Wood, 6);
        // The rope hangs from the end of the crane's arm and stops at 4.6, the top of the block
        // below it (3.4 + 1.2). Moving the arm or the block means moving the rope too.
        s.Bar(new(0.4f, 7.4f, 1.8f), new(0.4f, 4.6f, 1.8f), 0.05f, 0.05f, Palette.Silk, 4);
        s.Box(0.4f, 3.4f, 1.8f, 1.5f, 1.2f, 1.4f, Houses.Stone.Lighter(0.3f));
    }

    private static void Crag(Solid s, float x, float z, float width, float height, SKColor color)
    {
        s.Ink();
        // The lower part ends at 55 percent of the height and the upper one starts at 50 percent,
        // so they overlap and no gap opens between them. The upper part starts narrower, which
        // leaves a ledge.
        s.Bar(new(x, 0, z), new(x + 0.4f, height * 0.55f, z), width * 0.62f, width * 0.46f, color, 7);
        s.Bar(new(x + 0.4f, height * 0.5f, z), new(x - 0.2f, height, z - 0.3f), width * 0.42f, width * 0.16f,
            color.Lighter(0.12f), 6);
    }

    public static void Iron(Solid s, SKColor owner)
    {
        Crag(s, 0, -3, 8.6f, 7.6f, ore.Lighter(0.12f));
        Crag(s, -4.8f, -2.6f, 4.4f, 4.4f, ore);
        Crag(s, 4.8f, -2.8f, 4, 4, ore.Darker(0.06f));
        s.Ink();
        s.Box(0, 0, 1.9f, 3.4f, 3.4f, 2.4f, Houses.DarkWood.Darker(0.4f));
        foreach (var x in (float[])[-1.8f, 1.8f]) s.Box(x, 0, 3.1f, 0.6f, 3.6f, 0.6f, Houses.Wood);
        s.Box(0, 3.5f, 3.1f, 5, 0.7f, 0.8f, Houses.Wood);
        foreach (var x in (float[])[-0.8f, 0.8f]) s.Box(x, 0, 5.4f, 0.16f, 0.16f, 5, rock);
        // Sleepers lie across the rails at z = 3.6 to 7.6, inside the rails' range of 2.9 to 7.9.
        for (var i = 0; i < 5; i++) s.Box(0, 0, 3.6f + i, 2.4f, 0.1f, 0.36f, Houses.DarkWood);
        s.Ink();
        s.Box(0, 0.5f, 5.6f, 1.9f, 1.1f, 2.3f, Houses.Wood, 1.2f);
        foreach (var (x, z) in ((float, float)[])[(-0.4f, 5.1f), (0.5f, 5.5f), (-0.1f, 6.2f)])
            s.Ball(new(x, 1.7f, z), new(0.6f, 0.5f, 0.6f), new SKColor(0x8C, 0xB0, 0xD8), 3, 5);
        foreach (var (x, z) in ((float, float)[])[(-4.4f, 2.6f), (4.2f, 2.8f), (-3.4f, 4)])
        {
            s.Ink();
            s.Ball(new(x, 0.5f, z), new(0.9f, 0.8f, 0.8f), new SKColor(0x7A, 0x9C, 0xC6), 3, 5);
        }
    }

    public static void Altar(Solid s, SKColor owner)
    {
        s.Ink();
        for (var i = 0; i < 3; i++)
        {
            // Each of the three round steps is 0.9 high and 1.5 narrower than the one below. The
            // top lies at 2.7, where the legs of the cauldron start.
            s.Bar(new(0, i * 0.9f, 0), new(0, i * 0.9f + 0.9f, 0), 6.2f - i * 1.5f, 6 - i * 1.5f,
                Houses.Stone.Lighter(i * 0.18f), 16);
        }
        for (var i = 0; i < 5; i++)
            s.Box(0, 0, 6.6f - i * 0.75f, 2.4f, 0.5f + i * 0.5f, 0.8f, Houses.Stone.Lighter(0.42f));
        s.Ink();
        var bronze = new SKColor(0x4E, 0x8C, 0x7A);
        foreach (var angle in (float[])[0.5f, 2.6f, 4.7f])
        {
            s.Bar(new(MathF.Cos(angle) * 1.2f, 2.7f, MathF.Sin(angle) * 1.2f),
                new(MathF.Cos(angle), 4, MathF.Sin(angle)), 0.26f, 0.3f, bronze, 6);
        }
        s.Bar(new(0, 3.8f, 0), new(0, 5.6f, 0), 1.2f, 1.7f, bronze, 10);
        s.Bar(new(0, 5.5f, 0), new(0, 5.8f, 0), 1.85f, 1.85f, Palette.Gold, 10);
        foreach (var x in (float[])[-1.5f, 1.5f]) s.Box(x, 5.8f, 0, 0.3f, 1.1f, 0.9f, bronze);
        s.NoInk();
        s.Bar(new(0, 5.8f, 0), new(0.2f, 8.4f, 0), 1.1f, 0, fire, 7);
        s.Bar(new(0.2f, 5.8f, 0.5f), new(-0.2f, 7.6f, 0.6f), 0.7f, 0, new SKColor(0xFF, 0xD8, 0x6A), 6);
        for (var i = 0; i < 4; i++)
        {
            var angle = MathF.PI / 4 + i * MathF.PI / 2;
            // At 5.2 from the middle the banners stand on the lowest step, outside the second one,
            // whose foot reaches 4.7. Their foot at 0.8 sinks slightly into the step's top at 0.9.
            // Opposite banners share a color.
            Houses.Banner(s, MathF.Cos(angle) * 5.2f, MathF.Sin(angle) * 5.2f, 7,
                i % 2 == 0 ? owner : Palette.Ochre, 0.8f);
        }
    }

    /// <summary>Builds a round tent with bands in the owner's color.</summary>
    public static void Tent(Solid s, SKColor owner)
    {
        s.Ink();
        s.Bar(new(0, 0, 0), new(0, 1.5f, 0), 2.3f, 2.3f, Palette.Silk, 10);
        // The band is wider than the wall and begins below the wall's top, so it hangs over it
        // like eaves.
        s.Bar(new(0, 1.4f, 0), new(0, 2, 0), 2.75f, 2.3f, owner, 10);
        s.Bar(new(0, 2, 0), new(0, 4.3f, 0), 2.3f, 0.14f, Palette.Silk, 10);
        s.Bar(new(0, 4.2f, 0), new(0, 4.9f, 0), 0.1f, 0.1f, Palette.Gold, 5);
        s.Box(0, 0, 2.1f, 1.1f, 1.4f, 0.4f, Houses.DarkWood, 0.6f);
    }

    public static void Trade(Solid s, SKColor owner)
    {
        using (s.At(-1, 0, -3))
        {
            Houses.Podium(s, 11, 6, 0.6f, false);
            // Uses the teal roof only when the solid has no tile color of its own.
            using (s.At(0, 0.6f, 0)) Houses.Hall(s, 8, 4.2f, 2.5f, 2, s.OwnTile ?? new SKColor(0x3A, 0x76, 0x6C));
        }
        Cart(s, 3.4f, 3.6f);
        for (var i = 0; i < 4; i++)
        {
            s.Ink();
            s.Bar(new(-5 + i % 3 * 1.5f, 0, 3 + i / 3 * 1.5f), new(-5 + i % 3 * 1.5f, 1.6f, 3 + i / 3 * 1.5f),
                0.6f, 0.5f,
                i % 2 == 0 ? new SKColor(0x6F, 0xA8, 0xC0) : Palette.Ochre, 8);
        }
        Houses.Banner(s, 5.8f, -0.6f, 7.5f, Palette.Ochre);
    }

    private static void Cart(Solid s, float x, float z)
    {
        using var _ = s.At(x, 0, z, 70);
        s.Ink();
        s.Box(0, 1, 0, 2.4f, 0.9f, 3.6f, log, 1.08f);
        // A wheel of size 1 with its axle at height 1 just touches the ground. Multiplying by 1.12
        // moves the outer face away from the cart on both sides, because the sign of side is kept.
        foreach (var side in (float[])[-1.4f, 1.4f])
            s.Bar(new(side, 1, -0.2f), new(side * 1.12f, 1, -0.2f), 1, 1, Houses.Wood, 10);
        s.Bar(new(-0.7f, 1.2f, 1.8f), new(-0.7f, 0.5f, 4.4f), 0.1f, 0.1f, Houses.Wood, 5);
        s.Bar(new(0.7f, 1.2f, 1.8f), new(0.7f, 0.5f, 4.4f), 0.1f, 0.1f, Houses.Wood, 5);
        foreach (var (a, b) in ((float, float)[])[(-0.5f, -0.8f), (0.5f, -0.2f), (-0.3f, 0.8f)])
        {
            s.Ink();
            s.Ball(new(a, 2.2f, b), new(0.75f, 0.6f, 0.75f), Palette.Silk, 4, 7);
        }
    }
}
