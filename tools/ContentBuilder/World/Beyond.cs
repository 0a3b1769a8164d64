using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder.World;

/// <summary>What lies around the world's square, so that no camera looks past its edge: plain or sea, in large facets.</summary>
public static class Beyond
{
    private const float Cell = 125;
    private const float Reach = 1500;

    public static Solid Build(Terrain terrain)
    {
        var solid = new Solid();
        solid.NoInk();
        for (var x = -Reach; x < terrain.Size + Reach; x += Cell)
        {
            for (var z = -Reach; z < terrain.Size + Reach; z += Cell)
            {
                if (x >= 0 && z >= 0 && x < terrain.Size && z < terrain.Size) continue;
                Facet(solid, terrain, new(x, z), new(x + Cell, z), new(x, z + Cell));
                Facet(solid, terrain, new(x + Cell, z), new(x + Cell, z + Cell), new(x, z + Cell));
            }
        }
        return solid;
    }

    /// <summary>Calmer than the world itself, and a little lower than its edge.</summary>
    private static void Facet(Solid solid, Terrain terrain, Vector2 a, Vector2 b, Vector2 c)
    {
        var middle = (a + b + c) / 3;
        var height = terrain.Height(middle);
        var color = Pigments.Land(new Vector3(middle.X, MathF.Min(height, Terrain.Plain), middle.Y), 0, terrain.Dryness(middle));
        if (height > Terrain.WaterLevel) color = Palette.Mix(color, Palette.Mix(Pigments.Meadow, Pigments.Foot, terrain.Dryness(middle)), 0.7f);

        Vector3 Place(Vector2 at) => new(-at.X, terrain.Shore(at) > 0 ? Terrain.Plain - 0.05f : Terrain.WaterLevel - 0.05f, at.Y);

        solid.Triangle(Place(a), Place(b), Place(c), color);
    }
}
