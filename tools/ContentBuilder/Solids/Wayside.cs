using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Builds objects beside the roads of the world, such as resource points, ruins, resting troops and boats.</summary>
public static class Wayside
{
    private static readonly SKColor thatch = new(0xC8, 0x9C, 0x54);
    private static readonly SKColor moss = new(0x8C, 0xA0, 0x84);

    /// <summary>Colors for resource points with 1 to 5 stars.</summary>
    private static readonly SKColor[] ranks = [new(0x5F, 0xAE, 0x6B), new(0x5F, 0xAE, 0x6B), new(0x3F, 0x8F, 0xD0), new(0xA0, 0x63, 0xCC), new(0xE8, 0xA0, 0x35)];

    /// <summary>Builds a resource point: a building on bare earth, and one banner for each star.</summary>
    public static void Site(Solid s, Action<Solid, SKColor> house, int stars)
    {
        var color = ranks[Math.Clamp(stars, 1, ranks.Length) - 1];
        s.NoInk();
        s.Bar(new(0, -1, 0), new(0, 0.12f, 0), 9.6f, 8.8f, Houses.Earth, 11);
        house(s, color);
        for (var i = 0; i < stars; i++)
        {
            var (sin, cos) = MathF.SinCos(0.8f + i * MathF.Tau / stars);
            Houses.Banner(s, cos * 8, sin * 8, 5.6f, color);
        }
    }

    /// <summary>Builds the thatched hut of a hermit among trees.</summary>
    public static void Hermitage(Solid s)
    {
        s.Ink();
        s.Box(0, 0, 0, 5, 2.6f, 3.6f, Houses.Wall);
        s.Box(0.5f, 0, 1.8f, 1.2f, 1.9f, 0.1f, Houses.DarkWood);
        Houses.Roof(s, 2.6f, 6.8f, 5.2f, 2.4f, thatch, 0.55f, isSmall: true);
        Land.Tree(s, -3.6f, 0, -2, 1.2f, 0.3f);
        Land.Tree(s, 3.8f, 0, -1.6f, 1, 0.97f);
        Houses.Banner(s, -2.6f, 3, 5, Palette.Silk);
    }

    /// <summary>Builds broken columns and a stone tablet around a chest.</summary>
    public static void Ruin(Solid s)
    {
        s.Ink();
        s.Box(0, 0, 0, 7.4f, 0.5f, 6, moss, 0.94f);
        foreach (var (x, z, height) in ((float, float, float)[])[(-2.8f, -2, 4.4f), (2.8f, -2, 2.8f), (-2.8f, 2, 1.6f), (2.8f, 2, 0.9f)])
            s.Bar(new(x, 0.5f, z), new(x, 0.5f + height, z), 0.5f, 0.42f, Houses.Column, 6);
        s.Ink();
        s.Box(0, 0.5f, -1.8f, 1.8f, 4, 0.6f, Houses.Stone, 0.86f);
        s.Ink();
        s.Box(0, 0.5f, 0.8f, 2.2f, 1.2f, 1.4f, Houses.Wood);
        s.Box(0, 1.7f, 0.8f, 2.3f, 0.5f, 1.5f, Palette.Gold, 0.8f);
    }

    /// <summary>Builds a river boat with a ribbed sail.</summary>
    public static void Boat(Solid s, SKColor sail)
    {
        s.Ink();
        s.Box(0, -0.1f, 0, 1.1f, 0.65f, 3, Houses.Wood, 1.35f);
        using (s.At(0, 0.15f, 2.1f, tilt: -18)) s.Box(0, 0, 0, 0.7f, 0.45f, 1, Houses.Wood, 1.3f);
        s.Box(0, 0.55f, 0, 1.25f, 0.05f, 3.7f, Houses.Earth);
        s.Box(0, 0.55f, -1.3f, 1.1f, 0.6f, 1.1f, Houses.Wall);
        s.Box(0, 1.15f, -1.3f, 1.5f, 0.35f, 1.5f, Houses.Tile, 0.4f);
        s.Ink();
        s.Bar(new(0, 0.5f, 0.4f), new(0, 4.2f, 0.4f), 0.07f, 0.05f, Houses.DarkWood, 5);
        using var turned = s.At(0, 0, 0.45f, 40);
        for (var i = 0; i < 4; i++)
            s.Box(0.15f, 1.3f + i * 0.68f, 0.08f, 2.3f - i * 0.22f, 0.63f, 0.06f, i % 2 == 0 ? sail : sail.Lighter(0.25f));
    }

    /// <summary>Builds the camp of a resting troop: a tent, a banner and a guard.</summary>
    public static void Bivouac(Solid s, SKColor camp)
    {
        using (s.At(0, 0, -0.5f, 0, 0.55f)) CampHouses.Tent(s, camp);
        using (s.At(1.3f, 0, 1.2f)) Soldiers.Build(s, Troop.Infantry, camp, Move.Idle, 0);
        Houses.Banner(s, -1.5f, 0.9f, 4.4f, camp);
    }

    /// <summary>Builds a row of attacking soldiers.</summary>
    /// <param name="isMet">Whether there is also a row of defenders in front of them.</param>
    public static void Assault(Solid s, SKColor camp, bool isMet, float phase)
    {
        Rank(s, camp, Troop.Infantry, phase);
        Houses.Banner(s, 0, -1.2f, 4.4f, camp);
        if (!isMet)
            return;
        using var opposite = s.At(0, 0, 2.6f, 180);
        Rank(s, new SKColor(0x6A, 0x64, 0x60), Troop.Shield, (phase + 0.5f) % 1);
    }

    private static void Rank(Solid s, SKColor camp, Troop kind, float phase)
    {
        for (var i = 0; i < 3; i++)
        {
            using var man = s.At((i - 1) * 1.3f, 0, i % 2 * 0.4f);
            Soldiers.Build(s, kind, camp, Move.Attack, (phase + i * 0.31f) % 1);
        }
    }
}
