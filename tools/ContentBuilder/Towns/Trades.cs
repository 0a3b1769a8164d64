using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>Builds the market with its striped awnings, and a street with taverns, red roofs and lanterns.</summary>
public sealed class Trades(Fittings kit)
{
    public static readonly Vector2 MarketSize = new(38, 28);
    public static readonly Vector2 StreetSize = new(42, 26);

    private static readonly SKColor brick = new(0xB0, 0x4A, 0x32);
    private static readonly SKColor[] wares = [new(0xFF, 0x9A, 0x3A), new(0x8F, 0xC2, 0x5A), Palette.CinnabarLight, new(0xF0, 0xD0, 0x52), new(0x6F, 0xB0, 0xD0)];

    private readonly Solid s = kit.Solid;

    public void Market()
    {
        kit.Pave(0, 0, MarketSize.X, MarketSize.Y, kit.Look.Paving.Lighter(0.12f), slab: 3);
        Archway(0, -11.5f);
        for (var i = 0; i < 12; i++)
        {
            var (column, row) = (i % 4, i / 4);
            var (x, z) = ((column - 1.5f) * 7.6f + (column < 2 ? -3 : 3), row * 8.2f - 8.6f);
            if (row == 0 && column is 1 or 2)
            {
                Crates(x, z + 1);
                continue;
            }

            using (s.At(x, 0, z, kit.Between(-7, 7)))
                Stall(Fittings.Cloths[(i + row) % 5]);
            kit.Bystander(x + kit.Between(-2, 2), z + 3.6f);
        }

        kit.Parasol(0, 1, Palette.Gold);
        foreach (var (x, z) in ((float, float)[])[(-1.6f, -5), (1.4f, -3.6f), (2, 5), (-1.4f, 8), (1, 11)])
            kit.Bystander(x, z);
    }

    public void Street()
    {
        var houses = new Dwellings(kit);
        kit.Pave(0, 3, StreetSize.X, 20, kit.Look.Paving.Darker(0.08f), slab: 2.6f);
        using (s.At(0, 0, -7))
        {
            Houses.Podium(s, 15, 10, 0.7f);
            using var top = s.At(0, 0.7f, 0);
            Houses.Hall(s, 12, 7.4f, 3.7f, 3, brick);
            for (var i = 0; i < 4; i++)
                kit.Lantern((i - 1.5f) * 4.4f, 3, 5.2f);
            for (var i = 0; i < 4; i++)
                kit.Lantern((i - 1.5f) * 3.2f, 8.2f, 3.9f);
        }

        foreach (var side in (int[])[-1, 1])
        {
            using (s.At(side * 14.6f, 0, -7.6f))
                houses.House(10, 6, 2, brick.Darker(0.12f), Houses.Column);
            using (s.At(side * 18, 0, 4.6f, -side * 90))
                houses.House(10, 4.6f, 1, brick.Lighter(0.08f), Houses.Column);
            WineFlag(side * 9.4f, -1.4f, side < 0 ? Palette.Azurite : Palette.Gold);
            for (var i = 0; i < 3; i++)
                kit.Jar(side * (11.4f + i * 1.4f), -3 + i % 2, Houses.Wood.Lighter(i * 0.1f), 1.2f);
            s.NoInk();
            kit.Post(side * 13.6f, 0, 11.6f, 6.4f, 0.22f, 0.18f, Houses.Column);
            kit.Garland(new(side * 13.6f, 6.2f, 11.6f), new(side * 6, 6.4f, -2.6f), 6);
            kit.Parasol(side * 7.6f, 7, side < 0 ? Palette.Silk : Palette.Ochre);
        }

        kit.Garland(new(-13.6f, 6.2f, 11.6f), new(13.6f, 6.2f, 11.6f), 10);
        foreach (var (x, z) in ((float, float)[])[(-10, 8.6f), (-5.2f, 8.4f), (-2, 2), (0.6f, 3), (2.6f, 8), (5.4f, 9), (10, 8), (-11.6f, 2), (12, 1.6f)])
            kit.Bystander(x, z);
    }

    /// <summary>Builds a gateway with four red posts, three roofs and a golden sign.</summary>
    public void Archway(float x, float z)
    {
        using var _ = s.At(x, 0, z);
        s.Ink();
        foreach (var post in (float[])[-6.4f, -2.8f, 2.8f, 6.4f])
        {
            kit.Post(post, 0, 0, 6.4f, 0.42f, 0.38f, Houses.Column, 6);
            s.Box(post, 0, 0, 1.2f, 1, 1.4f, Houses.Stone);
        }

        s.Box(0, 5.2f, 0, 14, 0.7f, 0.7f, Palette.Malachite);
        s.Box(0, 5.9f, 0, 6, 1.9f, 0.6f, Palette.Azurite);
        kit.Panel(0, 6.2f, 0.34f, 3.8f, 1.1f, Palette.Gold);
        Houses.Roof(s, 7.9f, 8.4f, 2.8f, 1.7f, Houses.Tile, 0.66f);
        foreach (var side in (int[])[-1, 1])
        {
            using var wing = s.At(side * 5.2f, 0, 0);
            Houses.Roof(s, 6.2f, 5.2f, 2.4f, 1.3f, Houses.Tile, 0.66f);
        }
    }

    private void Stall(SKColor cloth)
    {
        const int stripes = 7;
        s.NoInk();
        for (var i = 0; i < 4; i++)
            kit.Post(i % 2 * 5.2f - 2.6f, 0, i / 2 * 3.4f - 1.8f, i < 2 ? 4.4f : 3.4f, 0.15f, 0.15f, Houses.Wood, 3);
        s.Ink();
        s.Box(0, 0, 1.6f, 5, 1.2f, 1.8f, Fittings.Timber);
        s.NoInk();
        for (var i = 0; i < 4; i++)
            s.Ball(new(i * 1.2f - 1.8f, 1.4f, 1.9f), new(0.5f, 0.4f, 0.5f), kit.OneOf(wares), 3, kit.IsClose ? 7 : 4);
        s.Ink();
        for (var i = 0; i < stripes; i++)
        {
            var a = (i / (float)stripes - 0.5f) * 6;
            var b = ((i + 1f) / stripes - 0.5f) * 6;
            var color = i % 2 == 0 ? cloth : Palette.Silk;
            s.Quad(new(a, 4.5f, -2.2f), new(a, 3.4f, 1.8f), new(b, 3.4f, 1.8f), new(b, 4.5f, -2.2f), color);
            s.Quad(new(a, 3.4f, 1.8f), new(a, 2.9f, 1.9f), new(b, 2.9f, 1.9f), new(b, 3.4f, 1.8f), color.Darker(0.08f));
        }
    }

    private void Crates(float x, float z)
    {
        for (var i = 0; i < 3; i++)
        {
            s.Ink();
            var shift = i == 2 ? 0 : i * 1.7f - 0.85f;
            var foot = i == 2 ? 1.5f : 0;
            s.Box(x + shift, foot, z, 1.6f, 1.5f, 1.6f, Fittings.Timber.Lighter(i * 0.12f));
        }

        kit.Jar(x - 1.4f, z + 2, wares[^1], 1.2f);
        kit.Jar(x + 0.6f, z + 2.2f, Palette.Ochre, 1.2f);
    }

    private void WineFlag(float x, float z, SKColor color)
    {
        s.Ink();
        kit.Post(x, 0, z, 13, 0.2f, 0.14f, Houses.DarkWood);
        s.Box(x, 12.2f, z, 3.2f, 0.2f, 0.2f, Houses.DarkWood);
        kit.Panel(x, 7, z + 0.25f, 2.8f, 5.2f, color);
        kit.Panel(x, 7.7f, z + 0.3f, 1.7f, 3.8f, Palette.Silk);

        // Add a gourd, the traditional sign of a wine shop.
        s.Bar(new(x, 9, z), new(x, 9, z + 0.36f), 0.7f, 0.7f, Houses.Wood, 8);
        s.Bar(new(x, 10, z), new(x, 10, z + 0.36f), 0.48f, 0.48f, Houses.Wood, 8);
        kit.Panel(x, 10.3f, z + 0.34f, 0.3f, 0.6f, Houses.Wood);
    }
}
