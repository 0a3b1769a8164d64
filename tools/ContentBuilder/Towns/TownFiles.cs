using System.Numerics;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>Adds the files for towns: the models of each town, the objects that move in towns, and close-up pictures of buildings.</summary>
public static class TownFiles
{
    /// <summary>Side length of the blocks that the land is split into. The game only draws blocks that the camera sees.</summary>
    private const float BlockSide = 110;

    /// <summary>Maximum distance of a vertex from the centre of the town.</summary>
    private const float Reach = 450;

    /// <summary>Turns a town so that its front faces the game's camera. In the town's file, the front faces the positive z direction.</summary>
    private static readonly Matrix4x4 intoGame = Matrix4x4.CreateRotationY(-MathF.PI / 2);

    /// <summary>The camera for the close-up of each building. Its position and the point it looks at are relative to the building's centre.</summary>
    private static readonly (string Building, Vector3 Eye, Vector3 Target)[] views =
    [
        ("MARKET", new(7, 15, 27), new(1, 2.5f, -2)),
        ("STREET", new(-4, 13, 28), new(1, 6, -4)),
        ("BARRACK", new(8, 14, 27), new(1, 3.5f, -3)),
        ("FARMLAND", new(-6, 11, 26), new(1, 3, -6)),
    ];

    public static void Add(Package package, string plan)
    {
        var town = new Town(plan, isClose: false);
        var folder = $"Town/{Path.GetFileNameWithoutExtension(plan)}/";
        var facets = town.Solid.Facets.Where(facet => facet.A.Y > 0.01f || facet.Normal.Y > -0.99f).Select(static facet => facet with
        {
            A = Vector3.Transform(facet.A, intoGame), B = Vector3.Transform(facet.B, intoGame), C = Vector3.Transform(facet.C, intoGame),
        });

        // Split the town into several models. All facets with dark outlines go into one model, "built". The other facets, for example land and water,
        // are split into square blocks. Each block becomes a model of its own, so that the game can skip blocks that the camera doesn't see.
        var blocks = facets.GroupBy(facet => facet.Part != 0 ? "built" : $"{MathF.Round(facet.A.X / BlockSide)}_{MathF.Round(facet.A.Z / BlockSide)}");
        foreach (var block in blocks)
        {
            var solid = new Solid();
            solid.Facets.AddRange(block);
            package.Add($"{folder}Still/{block.Key}.model", ModelFile.Write(solid, Reach));
        }

        package.Add(folder + "life.txt", town.Life);
    }

    public static void AddMovers(Package package)
    {
        for (var i = 0; i < Fittings.Cloths.Length; i++)
        {
            Add($"walk{i}", kit =>
            {
                kit.Disc(0, 0, 1.9f, 1.9f, new SKColor(0x94, 0x8C, 0x7C), 0.2f);
                kit.Person(Fittings.Cloths[i], hasHat: i % 2 == 0);
            });
        }

        Add("boat0", kit => Boat(kit.Solid, Palette.Ochre));
        Add("boat1", kit => Boat(kit.Solid, Palette.CinnabarLight));
        Add("wheel0", kit =>
        {
            using var _ = kit.Solid.At(0, 0, 0, -90);
            new Farmstead(kit).Wheel(Town.WheelRadius);
        });
        package.Add("Town/Movers/cart0.model", ModelFile.Write((solid, move, phase) =>
        {
            using var _ = solid.At(0, 0.1f, 1.5f, 0, 1.3f);
            Props.Cart(solid, Palette.Ochre, move, phase);
        }, Motion.Traveller));

        void Add(string name, Action<Fittings> build)
        {
            var solid = new Solid();
            build(new Fittings(solid, new TownLook(default, default, default, [], []), new Random(1)));
            package.Add($"Town/Movers/{name}.model", ModelFile.Write(solid));
        }

        static void Boat(Solid solid, SKColor sail)
        {
            using var _ = solid.At(0, 0, 0, 0, 2.1f);
            Wayside.Boat(solid, sail);
        }
    }

    public static void AddViews(Package package, string plan)
    {
        var town = new Town(plan, isClose: true);
        Work.Each(views, view =>
        {
            var (middle, scale) = town.Sites[view.Building];
            var camera = new Camera(middle + view.Eye * scale, middle + view.Target * scale, 44);
            var light = new Light { MistStart = 45, MistEnd = 260 };
            var near = town.Solid.Facets.FindAll(facet =>
            {
                // In front of the building, keep only the ground. Anything higher would hide the building.
                var isHigh = MathF.Max(facet.A.Y, facet.C.Y) > 0.3f;
                var front = isHigh ? middle.Z + 15 * scale : camera.Eye.Z;
                return facet.A.Z < front && Vector3.Distance(facet.A, middle) < light.MistEnd;
            });
            using var land = new Renderer(1600, 900, camera, light) { CornerRadius = 1.2f }.Draw(near);
            using var picture = new SKBitmap(new SKImageInfo(land.Width, land.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
            using var canvas = new SKCanvas(picture);
            canvas.Clear(light.Mist);
            canvas.DrawBitmap(land, 0, 0, SKSamplingOptions.Default);
            using var pixels = picture.PeekPixels();
            using var data = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 88));
            package.Add($"TownView/{Path.GetFileNameWithoutExtension(plan)}/{view.Building}.webp", data!.ToArray());
        });
    }
}
