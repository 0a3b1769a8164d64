/*
 * Puts together houses, a whole city and a bridge from boxes, bars, balls and quads, which the
 * methods add to the Solid they are given. City is the largest builder: it places walls, towers
 * and a gate, then calls Hall for the keep, Cottages and Banner. Hall in turn stacks pairs of
 * Storey and Roof, and Roof finishes with Ridge. Shapes are centred on x = z = 0 of the current
 * placement, with the front towards positive z, so callers move or turn them with Solid.At. The
 * Solid is the only state the builders share, and the Ink calls and At scopes before a shape apply
 * to it, so their order matters.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Builds the parts of houses: podium, walls, columns, tiled roof and banner.</summary>
public static class Houses
{
    /// <summary>Height of an arched bridge in its middle, as a share of its length.</summary>
    public const float BridgeRise = 0.13f;

    /// <summary>
    /// The base color of roofs. City and TileOf mix it with the owner's color, and Cottages
    /// lightens it, so a change here shows on all of them.
    /// </summary>
    public static readonly SKColor Tile = new(0x35, 0x55, 0x63);
    public static readonly SKColor Wall = new(0xEE, 0xE0, 0xC2);
    public static readonly SKColor Wood = new(0x7A, 0x45, 0x2C);
    /// <summary>
    /// Also the color of tree trunks in Land.
    /// </summary>
    public static readonly SKColor DarkWood = new(0x4B, 0x2F, 0x24);
    public static readonly SKColor Column = new(0xB8, 0x3C, 0x2A);
    public static readonly SKColor Stone = new(0xB8, 0xB2, 0xA2);
    public static readonly SKColor Earth = new(0xC9, 0xA4, 0x70);

    /// <summary>Returns a roof color that shows who owns a building: a mixture of the usual color and the owner's.</summary>
    public static SKColor TileOf(SKColor owner) => Palette.Mix(Tile, owner, 0.55f);

    /// <summary>Builds a roof with four slopes and curved corners. Light and dark strips imitate rows of tiles.</summary>
    /// <param name="isSmall">True if the roof always appears small. The roof then has fewer strips.</param>
    /// <param name="isFar">True if the roof is part of the distant view of a town. The roof then has less detail.</param>
    public static void Roof(Solid s, float y, float w, float d, float h, SKColor tile, float ridge = 0.45f, bool isSmall = false, bool isFar = false)
    {
        // With a single row only the eaves and the ridge are computed, so the slopes become
        // straight. The raised corners remain.
        var rows = isSmall || isFar ? 1 : 3;
        var lift = h * 0.22f;
        s.Ink();
        // Returns a point on one slope. The value part runs from 0 at the eaves to 1 at the ridge,
        // and along from -1 to 1 between the two corners of a side. The end of each side (along =
        // 1) is the start of the next (along = -1), so the slopes meet without a gap.
        Vector3 Point(float part, float along, int side)
        {
            var hw = Noise.Lerp(w / 2, w * ridge / 2, part);
            var hd = Noise.Lerp(d / 2, 0.02f * d, part);
            // The cube keeps the middle of the eaves nearly level and lifts the corners by the
            // full lift. Halfway to a corner the lift is only an eighth. The squared factor lets
            // it fade to nothing at the ridge.
            var bend = MathF.Pow(MathF.Abs(along), 3) * lift * (1 - part) * (1 - part);
            // The exponent makes the slope hollow: halfway up, the roof has reached only about
            // 0.39 of its height.
            var height = y + h * MathF.Pow(part, 1.35f) + bend;
            return side switch
            {
                0 => new Vector3(along * hw, height, hd),
                1 => new Vector3(hw, height, -along * hd),
                2 => new Vector3(-along * hw, height, -hd),
                _ => new Vector3(-hw, height, along * hd),
            };
        }

        for (var side = 0; side < 4; side++)
        {
            var length = side % 2 == 0 ? w : d;
            // Dividing by 2 and multiplying again rounds down to an even number, so a light strip
            // meets a dark one at each corner. A roof with w = 3.5, d = 2.2 and h = 1.2 gets 18
            // strips in front and 10 at the side, where 11 is rounded down.
            var columns = isSmall ? 4 : Math.Clamp((int)(length / (h * 0.16f)), 6, 18) / 2 * 2;
            for (var row = 0; row < rows; row++)
            {
                var (low, high) = (row / (float)rows, (row + 1) / (float)rows);
                for (var i = 0; i < columns; i++)
                {
                    var (left, right) = (i * 2f / columns - 1, (i + 1) * 2f / columns - 1);
                    var color = i % 2 == 0 ? tile : tile.Darker(0.16f);
                    s.Quad(Point(low, left, side), Point(low, right, side),
                        Point(high, right, side), Point(high, left, side), color);
                }
            }
        }
        // The beam under the eaves. It ends slightly above y, so it overlaps the lower edge of the
        // roof.
        if (!isFar) s.Box(0, y - h * 0.10f, 0, w * 0.93f, h * 0.12f, d * 0.93f, DarkWood);
        Ridge(s, y + h * 0.97f, w * ridge, h, tile);
    }

    private static void Ridge(Solid s, float y, float length, float h, SKColor tile)
    {
        s.Ink();
        s.Box(0, y, 0, length * 1.06f, h * 0.14f, h * 0.16f, tile.Darker(0.35f));
        // The golden ornaments sit exactly on the ends of the ridge beam, as 0.53 is half of 1.06.
        foreach (var end in (float[])[-1, 1])
            s.Box(end * length * 0.53f, y, 0, h * 0.14f, h * 0.34f, h * 0.18f, Palette.Gold, 0.5f);
    }

    /// <summary>Builds a storey: plaster walls behind red columns, with a dark door in the middle.</summary>
    public static void Storey(Solid s, float y, float w, float d, float h, int columns = 4, bool door = true)
    {
        s.Ink();
        s.Box(0, y, 0, w * 0.88f, h, d * 0.84f, Wall);
        s.Ink();
        for (var i = 0; i < columns; i++)
        {
            // Spreads the columns evenly from -0.46 to 0.46 of the width, just outside the walls.
            // There must be at least two, because one column would divide zero by zero. An odd
            // number puts a column in front of the door.
            var x = (i / (columns - 1f) - 0.5f) * w * 0.92f;
            foreach (var z in (float[])[-0.45f, 0.45f])
                s.Bar(new Vector3(x, y, z * d), new Vector3(x, y + h, z * d), h * 0.075f, h * 0.075f, Column);
        }
        s.Box(0, y + h * 0.84f, 0, w * 0.98f, h * 0.16f, d * 0.96f, Wood);
        // The door is centred on the front of the wall, so half of its thickness stands out and
        // stays visible.
        if (door) s.Box(0, y, d * 0.42f, w * 0.2f, h * 0.7f, d * 0.03f, DarkWood);
    }

    /// <summary>
    /// Builds a stone base on the ground with its top at about h. A caller that puts a house on it
    /// must pass a matching y.
    /// </summary>
    public static void Podium(Solid s, float w, float d, float h, bool steps = true)
    {
        s.Ink();
        s.Box(0, 0, 0, w, h, d, Stone, 0.96f);
        s.Box(0, h * 0.8f, 0, w * 1.01f, h * 0.22f, d * 1.01f, Stone.Lighter(0.25f));
        if (!steps) return;
        for (var i = 0; i < 3; i++)
        {
            // The first step is the lowest and lies farthest out. Each step is 0.36 h deep but
            // they are 0.35 h apart, so they overlap a little.
            s.Box(0, 0, d / 2 + h * (0.25f + 0.35f * (2 - i)), w * 0.26f, h * (i + 1) / 3.4f, h * 0.36f,
                Stone.Lighter(0.3f));
        }
    }

    /// <summary>Builds a hall. Each storey is smaller than the one below.</summary>
    public static void Hall(Solid s, float w, float d, float storey, int storeys, SKColor tile, float y = 0, bool isFar = false)
    {
        for (var i = 0; i < storeys; i++)
        {
            Storey(s, y, w, d, storey, Math.Max(3, 6 - i), i == 0);
            y += storey;
            var last = i == storeys - 1;
            var height = storey * (last ? 1.15f : 0.7f);
            Roof(s, y, w * 1.34f, d * 1.42f, height, tile, last ? 0.5f : 0.66f, isFar: isFar);
            // The next storey starts below the top of this roof, which is 0.7 storeys high. With y
            // = 0.3 and storey = 1.5, the roof spans 1.8 to 2.85 and the next storey starts at
            // 2.58. This must happen before storey shrinks.
            y += storey * 0.52f;
            w *= 0.72f;
            d *= 0.72f;
            storey *= 0.86f;
        }
    }

    /// <summary>Builds a pole with a long banner in the owner's color.</summary>
    public static void Banner(Solid s, float x, float z, float height, SKColor color, float y = 0)
    {
        s.Ink();
        s.Bar(new Vector3(x, y, z), new Vector3(x, y + height, z), height * 0.018f, height * 0.014f, DarkWood, 5);
        s.Ball(new Vector3(x, y + height * 1.02f, z), new Vector3(height * 0.035f), Palette.Gold, 3, 5);
        s.Ink();
        var w = height * 0.24f;
        for (var i = 0; i < 4; i++)
        {
            var (top, bottom) = (y + height * (0.96f - i * 0.13f), y + height * (0.96f - (i + 1) * 0.13f));
            // The lower edge of a strip uses the same wave value as the upper edge of the next
            // one, so the cloth has no gaps. The edge at the pole doesn't move.
            var a = Wave(i) * w;
            var b = Wave(i + 1) * w;
            var shade = i % 2 == 0 ? color : color.Darker(0.12f);
            s.Quad(new(x, top, z), new(x, bottom, z), new(x + w, bottom, z + b), new(x + w, top, z + a), shade);
        }
    }

    /// <summary>
    /// Returns how far the free edge of the cloth swings, as a share of its width, from -0.22 to
    /// 0.22. Step 0 gives 0, so the upper corner stays straight.
    /// </summary>
    private static float Wave(int step) => MathF.Sin(step * 1.7f) * 0.22f;

    /// <summary>Builds a city as a single model for the map: walls with towers, a gate and a keep. A higher level makes the keep larger.</summary>
    public static void City(Solid s, int level, SKColor owner)
    {
        var isFar = s.IsFar;
        var size = 8.6f + level * 0.8f;
        s.Ink();
        // Its top is at 0.3, the height at which the keep and the cottages start.
        s.Box(0, -1, 0, size * 1.12f, 1.3f, size * 1.12f, Earth);
        foreach (var side in (int[])[0, 90, 180, 270])
        {
            // Turns everything in this pass, so the code describes only the front wall and one
            // corner tower. The Merlon calls must come before the corner placement, because they
            // count from the middle of the wall.
            using var _ = s.At(0, 0, 0, side);
            s.Ink();
            s.Box(0, 0, size / 2, size, 1.7f, 0.8f, Stone, 0.99f);
            for (var i = -4; i <= 4; i++)
                Merlon(i * size / 9, size / 2 + 0.2f);
            using var corner = s.At(size / 2, 0, size / 2);
            s.Ink();
            s.Box(0, 0, 0, 1.7f, 2.5f, 1.7f, Stone.Lighter(0.1f), 0.9f);
            Roof(s, 2.6f, 2.6f, 2.6f, 1.25f, Palette.Mix(Tile, owner, 0.3f), 0.2f, isFar: isFar);
        }
        // Placed after the loop, so only the front side gets a gate. The block is higher than the
        // merlons and deeper than the wall, and so hides the merlon in the middle.
        using (s.At(0, 0, size / 2 + 0.1f))
        {
            s.Ink();
            s.Box(0, 0, 0, 2.8f, 2.2f, 1.5f, Stone.Lighter(0.15f));
            s.Box(0, 0, 0.75f, 1.1f, 1.5f, 0.1f, DarkWood);
            Storey(s, 2.2f, 2.4f, 1.2f, 0.9f, 4, false);
            Roof(s, 3.1f, 3.5f, 2.2f, 1.2f, Palette.Mix(Tile, owner, 0.3f), isFar: isFar);
        }
        Hall(s, size * 0.40f, size * 0.30f, 1.5f, level > 3 ? 3 : 2, TileOf(owner), 0.3f, isFar);
        Cottages(s, size, isFar);
        Banner(s, size * 0.36f, size * 0.40f, 7.4f, owner);
        Banner(s, -size * 0.36f, size * 0.40f, 7.4f, owner);

        void Merlon(float x, float z)
        {
            var wide = size / 18;
            var deep = 0.35f;
            var high = 2.1f;
            var color = Stone.Lighter(0.2f);
            // From afar only the upper face is drawn. The order of its corners makes the normal
            // point up.
            if (isFar)
                s.Quad(new(x - wide / 2, high, z - deep / 2), new(x - wide / 2, high, z + deep / 2), new(x + wide / 2, high, z + deep / 2), new(x + wide / 2, high, z - deep / 2), color);
            else
                s.Box(x, 1.7f, z, wide, high - 1.7f, deep, color);
        }
    }

    /// <summary>Builds an arched stone bridge along the x axis.</summary>
    public static void Bridge(Solid s, float length, float width, bool hasInk = true)
    {
        const int steps = 9;
        if (hasInk) s.Ink();
        for (var i = 0; i < steps; i++)
        {
            // The middle of the segment, from -1 to 1 along the bridge. The fifth of nine segments
            // has along = 0 and gets the full rise, 13 for a length of 100.
            var along = (i + 0.5f) / steps * 2 - 1;
            var rise = (1 - along * along) * length * BridgeRise;
            // The segments are level boxes, slightly longer than their spacing so that no gaps
            // appear between them.
            s.Box(along * length / 2, rise - 0.2f, 0, length / steps * 1.04f, 0.8f, width, Stone.Lighter(0.12f));
            foreach (var side in (int[])[-1, 1])
            {
                s.Box(along * length / 2, rise + 0.6f, side * width / 2, length / steps * 0.7f, 0.7f, 0.35f,
                    Stone.Lighter(0.32f));
            }
        }
        foreach (var x in (float[])[-0.22f, 0.22f])
            s.Box(x * length, -4, 0, 1.2f, 4.8f, width * 0.9f, Stone.Darker(0.1f));
    }

    private static void Cottages(Solid s, float size, bool isFar)
    {
        for (var i = 0; i < 8; i++)
        {
            // The offset of 22 degrees keeps the cottages away from the axes. The line from the
            // gate to the keep, at 90 degrees, passes between those at 67 and 112.
            var angle = i * 45f + 22;
            var (x, z) = (MathF.Cos(angle * MathF.PI / 180), MathF.Sin(angle * MathF.PI / 180));
            using var _ = s.At(x * size * 0.36f, 0.3f, z * size * 0.36f, i % 2 * 90);
            s.Ink();
            s.Box(0, 0, 0, 1.1f, 0.7f, 0.9f, Wall);
            Roof(s, 0.7f, 1.6f, 1.3f, 0.6f, Tile.Lighter(0.12f), 0.6f, isSmall: true, isFar: isFar);
        }
    }
}
