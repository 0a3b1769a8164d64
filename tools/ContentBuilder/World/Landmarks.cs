/*
 * Scatters landmarks over one block of land, using noise drawn from the world grid, so the same
 * block gets the same objects each time. Build tests each scattered point against the terrain and
 * passes those that fit to the methods that add boxes and quads to the site's solid. Holds answers
 * from the pagodas that Build has recorded, so it returns false for every point until Build has
 * run.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>Adds objects that give the land between the cities some variety: boulders, pagodas on hills, and fishing boats on wide water.</summary>
/// <param name="isTaken">Returns whether a point is already used by a field or a hamlet.</param>
public sealed class Landmarks(Site site, Func<Vector2, bool> isTaken)
{
    private const float PagodaRoom = 15;

    private static readonly SKColor boulder = new(0x9C, 0xA4, 0x98);

    private readonly List<Vector2> pagodas = [];

    public bool Holds(Vector2 at) => pagodas.Any(place => Vector2.Distance(place, at) < PagodaRoom);

    public void Build()
    {
        var terrain = site.Terrain;
        // Scatter draws from its seed and the one after it, here 71 and 72, so the storeys use 73.
        // A new draw needs a number of its own, or it would correlate with another.
        foreach (var (at, x, y) in site.Scatter(170, 71))
        {
            if (terrain.Look(at) is { Height: > 15, Rise: < 0.06f } && terrain.IsFree(at, PagodaRoom) && !isTaken(at)) Pagoda(at, 3 + (int)(Noise.At(x, y, 73) * 3));
        }
        foreach (var (at, x, y) in site.Scatter(85, 74))
        {
            // Shore distances are negative in the water, so boats keep more than 15 from the bank.
            if (Noise.At(x, y, 76) < 0.4f && terrain.Shore(at) is > -70 and < -15 && terrain.IsFree(at, 30)) Sail(at, Noise.At(x, y, 77) * 360);
        }
        foreach (var (at, x, y) in site.Scatter(38, 78))
        {
            var (height, rise) = terrain.Look(at);
            // Within 3 of the water level the chance is 0.6. Elsewhere it starts at 0.12 and grows
            // with dryness.
            var chance = MathF.Abs(height - Terrain.WaterLevel) < 3 ? 0.6f : 0.12f + terrain.Dryness(at) * 0.15f;
            if (Noise.At(x, y, 80) < chance && height > Terrain.WaterLevel - 2 && rise < 0.15f && terrain.IsFree(at, 6) && !isTaken(at)) Boulders(at, x, y);
        }
    }

    private void Pagoda(Vector2 at, int storeys)
    {
        pagodas.Add(at);
        var s = site.Solid;
        using var _ = site.At(at, site.Surface.HeightAt(at), 25);
        s.Box(0, -6, 0, 14, 8, 14, Houses.Stone, 0.85f);
        for (var i = 0; i < storeys; i++)
        {
            // Storeys narrow by 0.9 and rise by 5: with three, the widths are 7.5, 6.6 and 5.7 at
            // heights 2, 7 and 12.
            var width = 7.5f - i * 0.9f;
            var y = 2 + i * 5;
            s.Box(0, y, 0, width, 3.6f, width, i % 2 == 0 ? Houses.Wall : Houses.Column);
            s.Box(0, y + 3.4f, 0, width * 1.7f, 1.8f, width * 1.7f, Houses.Tile.Lighter(0.1f), i == storeys - 1 ? 0.1f : 0.5f);
        }
        s.Box(0, 2 + storeys * 5, 0, 1.2f, 5, 1.2f, Palette.Gold, 0.1f);
    }

    private void Sail(Vector2 at, float turn)
    {
        var s = site.Solid;
        using var _ = site.At(at, Terrain.WaterLevel, turn);
        s.Box(0, 0, 0, 2.4f, 1.5f, 8, Houses.Wood, 1.4f);
        s.Box(0, 1.5f, -2.6f, 2.8f, 1.6f, 3, Houses.Earth, 0.6f);
        s.Quad(new(-2.6f, 2.4f, 0), new(3, 2.4f, 2.4f), new(2, 11.5f, 2), new(-1.4f, 9.5f, 0.6f), Palette.Silk);
    }

    private void Boulders(Vector2 at, int x, int y)
    {
        site.Solid.Build(near: () => Boulders(at, x, y, 3), far: () => Boulders(at, x, y, 1));
    }

    private void Boulders(Vector2 at, int x, int y, int count)
    {
        // No draw depends on the count, so the single distant boulder matches the first and
        // largest near one.
        for (var i = 0; i < count; i++)
        {
            var place = at + new Vector2(Noise.At(x + i, y, 81) - 0.5f, Noise.At(x, y + i, 82) - 0.5f) * 11;
            var size = (2.6f + Noise.At(x, y, 83) * 2.6f) / (1 + i * 0.45f);
            // The scope ends with each pass, so placements don't add up.
            using var _ = site.At(place, site.Surface.HeightAt(place) - size * 0.4f, Noise.At(x + i, y, 84) * 360, size, tilt: 14);
            site.Solid.Box(0, 0, 0, 1.9f, 1.4f, 1.5f, boulder.Lighter(i * 0.08f), 0.45f);
        }
    }
}
