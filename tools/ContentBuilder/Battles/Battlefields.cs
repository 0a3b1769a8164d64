using System.Numerics;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder.Battles;

/// <summary>Builds the ground of a battlefield from its file, and the map on which the player draws the routes of legions.</summary>
public static class Battlefields
{
    /// <summary>Side length of the blocks that the ground is split into. The game only draws blocks that the camera sees.</summary>
    private const float BlockSide = 170;

    /// <summary>
    /// Side length of the blocks inside the battlefield. These blocks are smaller than those outside (<see cref="BlockSide"/>), because the camera is
    /// closer to them.
    /// </summary>
    private const float SideInField = 60;

    /// <summary>Maximum distance of a vertex from the centre of the battlefield.</summary>
    private const float Reach = 1000;

    private const int MapWidth = 1240;
    private const int MapHeight = 760;

    public static void Add(Package package, string file)
    {
        var plan = new FieldPlan(file);
        var climate = Climate.Of(plan.Name);
        var ground = new FieldGround(plan, climate);
        var solid = new Solid();
        ground.Build(solid);
        new FieldProps(plan, climate, ground, solid).Build();

        // Switch off the dark outlines by setting Part to 0. Drawing outlines for the whole battlefield would be too slow.
        var facets = solid.Facets.ConvertAll(facet => facet with { Part = 0 });
        var blocks = facets.GroupBy(facet => BlockOf(plan, facet)).ToList();
        for (var i = 0; i < blocks.Count; i++)
        {
            var block = new Solid();
            block.Facets.AddRange(blocks[i]);
            package.Add($"BattleGround/{plan.Name}/{i}.model", ModelFile.Write(block, Reach));
        }

        var camera = new Camera(new Vector3(0, 400, -1), Vector3.Zero, 30) { FlatHeight = plan.Size.Y };
        var light = new Light { ToSun = Vector3.Normalize(new Vector3(0.62f, 0.85f, -0.42f)) };
        var map = new Renderer(MapWidth, MapHeight, camera, light) { InkWidth = 0, ShadowSize = 2048 }
            .Draw(facets.FindAll(facet => plan.Beyond(new Vector2(facet.A.X, facet.A.Z)) < 40));
        package.Add($"BattleMap/map_{plan.Name["Battle".Length..].ToLowerInvariant()}", map);
    }

    private static (float Side, float X, float Z) BlockOf(FieldPlan plan, in Facet facet)
    {
        var isFoughtIn = plan.Beyond(new Vector2(facet.A.X, facet.A.Z)) < 0;
        var side = isFoughtIn ? SideInField : BlockSide;
        return (side, MathF.Round(facet.A.X / side), MathF.Round(facet.A.Z / side));
    }
}
