using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>An open field between woods and hills, seen from behind the own army.</summary>
public static class Field
{
    public static Place Build()
    {
        var land = new Land(21, 300, 240, 2.6f)
        {
            Mountains = (x, z) => Noise.Step(50, 84, new Vector2(x * 0.66f, z * 1.1f + 4).Length()
                + (Noise.Cloud(x * 0.05f, z * 0.05f, 2, 5) - 0.5f) * 22) * Noise.Step(40, 0, z),
            PeakHeight = 34,
        };
        land.Clearings.Add(new Vector3(0, 0, 40));
        var solid = new Solid();
        land.Build(solid);
        land.Plant(solid, 3.6f, 0.4f);
        Grass(solid, land);
        var camera = new Camera(new Vector3(0, 50, 76), new Vector3(0, 0, 3), 36);
        return new Place(solid, camera) { Mist = (120, 240) };
    }

    private static void Grass(Solid solid, Land land)
    {
        for (var i = 0; i < 320; i++)
        {
            var (x, z) = (Noise.At(i, 1) * 130 - 65, Noise.At(i, 2) * 90 - 40);
            var color = i % 9 == 0 ? new SKColor(0xF4, 0xE6, 0xC0) : new SKColor(0x6C, 0x9C, 0x5E);
            var foot = new Vector3(x, land.Height(x, z) - 0.2f, z);
            for (var blade = -1; blade <= 1; blade++)
                solid.Bar(foot, foot + new Vector3(blade * 0.4f, 1 + Noise.At(i, 3) * 0.5f, 0.1f * blade), 0.16f,
                    0, color, 3);
        }
    }
}
