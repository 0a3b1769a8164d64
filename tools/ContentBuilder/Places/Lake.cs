/*
 * Builds a lake scene with two halls on the shore. The lake is the land's river made 40 wide, and
 * the mountains rise with the distance from its winding centre line.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder.Places;

/// <summary>A lake between steep mountains in the morning. It is the background of the login page and of some other pages.</summary>
public static class Lake
{
    public static Place Build()
    {
        var land = new Land(11, 620, 520, 4.6f)
        {
            River = z => MathF.Sin(z * 0.018f) * 30 + 6,
            RiverWidth = 40,
            Mountains = (x, z) =>
            {
                // This repeats the formula of River, so both must change together. At z = 0 the
                // centre line is at x = 6.
                var shore = MathF.Abs(x - 6 - MathF.Sin(z * 0.018f) * 30);
                return Noise.Step(56, 112, shore + (Noise.Cloud(x * 0.03f, z * 0.03f, 2, 8) - 0.5f) * 60);
            },
            PeakHeight = 74,
        };
        // The two clearings have the same x and z as the halls placed below.
        land.Clearings.Add(new Vector3(-62, 96, 9));
        land.Clearings.Add(new Vector3(70, 40, 10));
        var solid = new Solid();
        land.Build(solid);
        land.Plant(solid, 5.2f, 0.5f);
        using (solid.At(-62, 3.2f, 96, 30, 1.1f))
            Houses.Hall(solid, 9, 6, 2.6f, 3, Houses.Tile);
        using (solid.At(70, 3.2f, 40, -30, 1.3f))
            Houses.Hall(solid, 8, 6, 2.6f, 4, Houses.Tile);
        var camera = new Camera(new Vector3(8, 54, 238), new Vector3(2, 42, 0), 40);
        return new Place(solid, camera) { Mist = (150, 440), HasSky = true };
    }
}
