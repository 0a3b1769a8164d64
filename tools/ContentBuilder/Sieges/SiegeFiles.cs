using System.Numerics;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using Hufu.ContentBuilder.Towns;
using SkiaSharp;

namespace Hufu.ContentBuilder.Sieges;

/// <summary>Builds the models for sieges: the ground of each map, and everything that the game places on the ground.</summary>
public static class SiegeFiles
{
    /// <summary>Side length of the pieces that the ground is split into. The game only draws pieces that the camera sees.</summary>
    private const float PieceSide = 130;

    /// <summary>Maximum distance of a vertex from the origin.</summary>
    private const float Reach = 900;

    private static readonly SKColor own = new(0x2A, 0x74, 0xC4);
    private static readonly SKColor enemy = new(0xD0, 0x3C, 0x28);
    private static readonly SKColor nobody = new(0xA8, 0xA0, 0x8C);

    /// <summary>
    /// The colors of the land in spring, summer and autumn. The maps use them in turn: map 1 is in spring, map 2 in summer, and so on.
    /// </summary>
    private static readonly TownLook[] looks =
    [
        Look("8AA85C", "7CB85C", "F0B0B8", "9CC462"), Look("76A45E", "5CA860", "7CB85C", "F4D0D8"), Look("9CA058", "E0782C", "D0482C", "E8B040"),
    ];

    public static void AddGround(Package package, SiegePlan plan)
    {
        var land = new Solid();
        var folder = $"SiegeGround/{plan.Number}/";
        new SiegeLand(plan, new Fittings(land, looks[(plan.Number - 1) % looks.Length], new Random(plan.Number))).Build();
        foreach (var facets in land.Facets.GroupBy(facet => $"{MathF.Round(facet.A.X / PieceSide)}_{MathF.Round(facet.A.Z / PieceSide)}"))
        {
            // The land already has the game's coordinates. But ModelFile.Write mirrors every model and swaps the corners B and C of each facet. Do
            // the same here first, so that the two changes cancel each other out.
            var piece = new Solid();
            piece.Facets.AddRange(facets.Select(facet => facet with { A = Mirror(facet.A), B = Mirror(facet.C), C = Mirror(facet.B) }));
            package.Add($"{folder}Still/{facets.Key}.model", ModelFile.Write(piece, Reach));
        }

        package.Add(folder + "plan.txt", plan.Text);

        static Vector3 Mirror(Vector3 point) => point with { X = -point.X };
    }

    public static void AddModels(Package package)
    {
        foreach (var (ending, color) in ((string, SKColor)[])[("", nobody), ("_Own", own), ("_Enemy", enemy)])
        {
            void Held(string name, Action<SiegeWorks> build) => Add($"WorldWarScene{name}{ending}", kit => build(new SiegeWorks(kit, color)));

            Held("Base", works => works.Base());
            Held("Tower", works => works.Tower());
            Held("Barn", works => works.Barn());
            Held("Barrack", works => works.Barrack());
            Held("Stronghold", works => works.Stronghold());
            Held("StoneGate", works => works.StoneGate());
            Held("WoodGate", works => works.WoodenGate());
            Add("WorldWarSceneCatapult" + ending, kit => Props.Catapult(kit.Solid, color), 2.4f);
            foreach (var grade in (int[])[1, 2, 3])
            {
                Held($"StoneWall{grade}", works => works.StoneWall(grade));
                Held($"WoodWall{grade}", works => works.WoodenWall(grade));
            }
        }

        Add("WorldWarSceneZhaLan1", kit => new SiegeWorks(kit, nobody).Palisade());
        Add("WorldWarSceneMountain1", kit => new SiegeWorks(kit, nobody).Mountain());
        Add("WorldWarSceneRuin", kit => new SiegeWorks(kit, nobody).Ruin());
        Add("WorldWarSceneRock1", kit => new SiegeWorks(kit, nobody).Crags(5));
        Add("WorldWarSceneRock2", kit => new SiegeWorks(kit, nobody).Crags(7));
        Add("WorldWarSceneTree1", kit => kit.Tree(0, 0, -2, 1, looks[0].Leaves[0]), 3.6f);
        Add("WorldWarSceneWell", kit => Props.Well(kit.Solid), 2.6f);
        Add("WorldWarSceneFlag", kit => Houses.Banner(kit.Solid, 0, 0, 24, new SKColor(0xFF, 0xD2, 0x4C)));
        Add("WorldWarSceneArrow", kit => SiegeMarks.Arrow(kit.Solid, Palette.Text));
        Add("WorldWarSceneArrowMove", kit => SiegeMarks.Arrow(kit.Solid, new SKColor(0x5C, 0xE0, 0x78)));
        Add("WorldWarSceneArrowAttack", kit => SiegeMarks.Arrow(kit.Solid, new SKColor(0xFF, 0x8A, 0x2A)));
        Add("RingOwnForce", kit => SiegeMarks.Ring(kit.Solid, new SKColor(0xFF, 0xDC, 0x5C), 24, 12, 1.3f));
        Add("FrameFree", kit => SiegeMarks.Ring(kit.Solid, Palette.Text, 6, Hexagon.Radius, 1.6f));
        Add("FrameOwn", kit => SiegeMarks.Ring(kit.Solid, own.Lighter(0.6f), 6, Hexagon.Radius, 1.6f));
        Add("FrameEnemy", kit => SiegeMarks.Ring(kit.Solid, enemy.Lighter(0.5f), 6, Hexagon.Radius, 1.6f));
        Add("Sights", kit => SiegeMarks.Sights(kit.Solid, Palette.GoldLight));
        Add("SpawnOwn", kit => SiegeMarks.Spawn(kit.Solid, own));
        Add("SpawnEnemy", kit => SiegeMarks.Spawn(kit.Solid, enemy));
        Add("Arrow", kit => Props.Arrow(kit.Solid, 11, Palette.Silk));
        Add("Volley", kit => Several(kit, 14, 10, 0, solid => Props.Arrow(solid, 8, Palette.Silk)));
        Add("WarShip", kit => Several(kit, 1, 0, -90, solid => Wayside.Boat(solid, enemy)), 7);
        Add("Ships", kit => Several(kit, 3, 3.4f, 90, solid => Wayside.Boat(solid, Palette.Ochre)), 4.5f);

        void Add(string name, Action<Fittings> build, float size = 1)
        {
            var solid = new Solid();
            using (solid.At(0, 0, 0, 0, size))
                build(new Fittings(solid, looks[0], new Random(1)));
            package.Add($"WorldWar/{name}.model", ModelFile.Write(solid));
        }
    }

    /// <summary>Builds an object several times, spread evenly over a circle.</summary>
    private static void Several(Fittings kit, int count, float radius, float turn, Action<Solid> build)
    {
        const float goldenAngle = 2.4f;
        for (var i = 0; i < count; i++)
        {
            var reach = radius * MathF.Sqrt((i + 1f) / count);
            using var _ = kit.Solid.At(MathF.Cos(i * goldenAngle) * reach, 0, MathF.Sin(i * goldenAngle) * reach, turn);
            build(kit.Solid);
        }
    }

    private static TownLook Look(string meadow, params string[] leaves) => new(
        SKColor.Parse(meadow), new SKColor(0xC4, 0xBC, 0xAA), new SKColor(0xB4, 0xAA, 0x94),
        [Houses.Tile, Houses.Tile.Lighter(0.15f), new SKColor(0x5C, 0x66, 0x68), Fittings.Thatch], Array.ConvertAll(leaves, SKColor.Parse));
}
