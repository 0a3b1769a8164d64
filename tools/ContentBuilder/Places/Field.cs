/*
 * Builds the scene of two armies on open ground. Build makes the land first, because Grass and
 * Host ask it for the height under each object. Host is called once per army with a different
 * depth and direction, and the camera at z = 70 is nearer to the army in the OwnCamp colour.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>A field between woods and hills on which two armies face each other. The camera is behind the player's army.</summary>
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
        // The rows reach 8 further in z, so the armies stand at -22 to -14 and 12 to 20, with 26
        // between them.
        Host(solid, land, Palette.Cinnabar, -22, 0);
        Host(solid, land, Palette.OwnCamp, 12, 180);
        var camera = new Camera(new Vector3(0, 36, 70), new Vector3(0, 0, -6), 36);
        return new Place(solid, camera) { Mist = (120, 240) };
    }

    /// <summary>Builds an army. It consists of five groups side by side, each with a banner.</summary>
    private static void Host(Solid solid, Land land, SKColor camp, float z, float turn)
    {
        Troop[] kinds = [Troop.Archer, Troop.Shield, Troop.Cavalry, Troop.Infantry, Troop.Crossbow];
        for (var i = 0; i < kinds.Length; i++)
        {
            var x = (i - 2) * 22 + Noise.At(i, 7) * 3;
            // Each group has three rows of five. Man 7 is in column 2 and row 1, so he stands at x
            // + 0 and z + 4.
            for (var man = 0; man < 15; man++)
                Put(x + man % 5 * 3.6f - 7.2f, z + man / 5 * 4, 2, () => Soldiers.Build(solid, kinds[i], camp, Move.Idle, man * 0.13f % 1));
            Put(x + 10, z + 4, 1.5f, () => Houses.Banner(solid, 0, 0, 8, camp, 1.2f));
        }

        // The turn applies to a figure on its spot, not to the formation. The action runs at once,
        // so it still sees the current values of i and man.
        void Put(float x, float at, float size, Action build)
        {
            using var _ = solid.At(x, land.Height(x, at), at, turn, size);
            build();
        }
    }

    private static void Grass(Solid solid, Land land)
    {
        for (var i = 0; i < 320; i++)
        {
            var (x, z) = (Noise.At(i, 1) * 130 - 65, Noise.At(i, 2) * 90 - 40);
            var color = i % 9 == 0 ? new SKColor(0xF4, 0xE6, 0xC0) : new SKColor(0x6C, 0x9C, 0x5E);
            // The foot is 0.2 below the surface, so blades do not float on a slope.
            var foot = new Vector3(x, land.Height(x, z) - 0.2f, z);
            // One blade leans left, one stands upright and one leans right. The end radius of 0
            // makes them pointed.
            for (var blade = -1; blade <= 1; blade++)
            {
                solid.Bar(foot, foot + new Vector3(blade * 0.4f, 1 + Noise.At(i, 3) * 0.5f, 0.1f * blade), 0.16f,
                    0, color, 3);
            }
        }
    }
}
