/*
 * Appends trees, stones, plants and camps to the Solid that also receives the ground. Build
 * scatters points over the land in three passes, and the visitor of each pass decides from the
 * place and one random number what stands there, if anything. The two camps follow, and a fort if
 * the plan has a cliff. Shapes are modelled around the origin inside a scope from Put, which moves
 * them to the height of the ground. Random numbers derive from the climate's seed and the
 * position, so the same plan gives the same result again.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Battles;

/// <summary>
/// Adds the objects on a battlefield: trees and rocks on the obstacles, grass and flowers on free ground, and the camps of both armies.
/// </summary>
public sealed class FieldProps(FieldPlan plan, Climate climate, FieldGround ground, Solid solid)
{
    /// <summary>Maximum distance of trees from the battlefield. Mist hides the land beyond.</summary>
    private const float WoodsReach = 190;

    private static readonly SKColor pine = new(0x23, 0x6B, 0x5C);
    private static readonly SKColor boulder = new(0x94, 0x98, 0x90);
    private static readonly SKColor reed = new(0x9C, 0xA4, 0x54);
    private static readonly SKColor enemyCamp = new(0xC8, 0x3C, 0x2C);

    public void Build()
    {
        Scatter(12, WoodsReach, 1, PlantAround);
        Scatter(7.5f, 0, 2, FillObstacle);
        Scatter(8.5f, 40, 3, Sow);
        Camp(-1, Palette.OwnCamp);
        Camp(1, enemyCamp);
        // Depth returns float.MinValue if no obstacle has the given kind, so this asks whether the
        // plan has a cliff for the fort to stand on.
        if (plan.Depth(Obstacle.Cliff, default) > float.MinValue)
            Fort();
    }

    /// <summary>Calls <paramref name="visit"/> for random points on the battlefield and around it.</summary>
    /// <param name="step">Average distance between neighbouring points.</param>
    /// <param name="around">How far the points extend beyond the edges of the battlefield.</param>
    /// <param name="visit">Receives a point and a random number from 0 to 1.</param>
    private void Scatter(float step, float around, int seed, Action<Vector2, float> visit)
    {
        // Counts the cells on one side of the middle. A field 320 wide with 190 around it and a
        // step of 12 gives (160 + 190) / 12 = 29, so columns run from -29 to 29.
        var columns = (int)((plan.Size.X / 2 + around) / step);
        var rows = (int)((plan.Size.Y / 2 + around) / step);
        // Keeps the random numbers of the passes apart, since each pass uses three seeds in a row.
        // With climate seed 62, pass 1 uses 162 to 164 and pass 2 uses 262 to 264.
        seed = climate.Seed + seed * 100;
        for (var column = -columns; column <= columns; column++)
        {
            for (var row = -rows; row <= rows; row++)
                visit(new Vector2(column + Noise.At(column, row, seed), row + Noise.At(column, row, seed + 1)) * step, Noise.At(column, row, seed + 2));
        }
    }

    private void PlantAround(Vector2 point, float chance)
    {
        var beyond = plan.Beyond(point);
        var isSouth = point.Y < -plan.Size.Y / 2;
        // Keeps trees off the field, the river and its banks, the camps and high slopes. The
        // margin is wider in the south, where the camera stands.
        if (beyond < (isSouth ? 14 : 1) || ground.Wetness(point) > -7 || ground.CampShare(point) > 0.2f || ground.Height(point) > 62)
            return;
        // Trees grow where the cloud noise exceeds 1 - Woods, which makes groves instead of an
        // even spread. With Woods at 0.8 the noise must exceed 0.2, or 0.14 right at the edge of
        // the field.
        var thickness = ground.Cloud(point, 0.017f, 8) + climate.Woods - 1 + Noise.Step(40, 0, beyond) * 0.06f;
        // Thins the woods with distance: the number to beat rises from 0.08 near the field to 0.83
        // at WoodsReach. In the south it starts at 0.35 and passes 1, so the far south has no
        // trees.
        if (thickness > 0 && Other(chance) > Noise.Step(30, WoodsReach, beyond) * 0.75f + (isSouth ? 0.35f : 0.08f))
            Tree(point, (isSouth ? 3.6f : 4.4f) + Other(Other(chance)) * 2.4f, chance);
        else if (chance < 0.035f)
            Boulder(point, 3 + Other(chance) * 5, chance);
    }

    private void FillObstacle(Vector2 point, float chance)
    {
        var wood = plan.Depth(Obstacle.Wood, point);
        var rock = plan.Depth(Obstacle.Rock, point);
        var cliff = MathF.Max(plan.Depth(Obstacle.Cliff, point), plan.Depth(Obstacle.Crag, point));
        // The order of the cases gives wood priority over rock and cliff where they overlap. Trees
        // grow taller towards the inside, up to a depth of 12. The fifth of the inner points that
        // fail this test become bushes, like the rim.
        if (wood > 2 && Other(chance) < 0.8f)
            Tree(point, 3.2f + MathF.Min(wood, 12) * 0.16f + Other(chance), chance);
        else if (wood > -2)
            Bush(point, 2.4f + chance * 1.5f, climate.LushGrass);
        else if (rock > -1)
            Boulder(point, 3 + MathF.Max(rock, 0) * 0.65f + chance * 2, chance);
        else if (cliff is > 0 and < 5 && chance < 0.6f)
            Boulder(point, 2.5f + chance * 6, chance);
        else if (cliff > 13 && chance < 0.13f)
            Tree(point, 2.6f + Other(chance) * 1.6f, chance);
    }

    private void Sow(Vector2 point, float chance)
    {
        var wetness = ground.Wetness(point);
        var bareness = ground.Bareness(point);
        if (wetness > 1)
        {
            // Places stones at the fords: in the river and near a water obstacle, but not in it.
            // Without a river, wetness is float.MinValue, and both this case and the next are
            // skipped.
            if (chance < 0.2f && plan.Depth(Obstacle.Water, point) is < 0 and > -22)
                Boulder(point, 1 + chance * 7, chance);
        }
        else if (wetness > -7)
        {
            if (plan.Depth(Obstacle.Water, point) > -12)
                Tuft(point, 5.5f, reed, chance);
        }
        else if (bareness > 0.6f)
        {
            // The ranges of chance do not overlap, so a point gets one object at most: 7% stones,
            // 1.5% arrows and 5% dry grass. The factor 12 spreads the small chance over sizes from
            // 0.6 to 1.44.
            if (chance < 0.07f)
                Boulder(point, 0.6f + chance * 12, chance);
            else if (chance < 0.085f)
                LostArrows(point, Other(chance));
            else if (chance > 0.95f)
                Tuft(point, 2.2f, climate.Earth.Darker(0.2f), chance);
        }
        else if (chance < 0.11f && ground.Cloud(point, 0.03f, 10) > 0.5f)
        {
            Flowers(point, chance);
        }
        else if (chance > 0.62f)
        {
            Tuft(point, 2 + Other(chance) * 1.3f, Other(chance) < 0.3f ? climate.Grass.Lighter(0.22f) : climate.LushGrass.Darker(0.08f), chance);
        }
    }

    private void Tree(Vector2 point, float size, float chance)
    {
        // Ten full turns, so that callers which pass only a narrow range of chance still get
        // varied directions.
        using var place = Put(point, chance * 3600, size);
        solid.Bar(new(0, -0.4f, 0), new(0, 1.5f, 0), 0.2f, 0, Houses.DarkWood, 3);
        if (chance < climate.Pines)
        {
            // Each tier starts 0.95 higher but is 1.8 tall, so it overlaps the one below by 0.85
            // and hides its tip.
            for (var tier = 0; tier < 3; tier++)
                Cone(0.8f + tier * 0.95f, 1.3f - tier * 0.3f, 1.8f, pine.Lighter(Other(chance) * 0.1f + tier * 0.05f));
            return;
        }

        // A color listed twice is chosen twice as often. The index fits the array as long as Other
        // stays below 1.
        var leaves = climate.Leaves[(int)(Other(chance) * climate.Leaves.Length)];
        solid.Ball(new(0, 2.3f, 0), new(1.3f, 1.1f, 1.3f), leaves, 3, 6);
        solid.Ball(new(0.8f, 1.6f, 0.3f), new(0.85f, 0.7f, 0.85f), leaves.Darker(0.08f), 3, 4);
    }

    /// <summary>Builds a cone for a pine. It has no base, because the camera never sees a tree from below.</summary>
    private void Cone(float foot, float radius, float height, SKColor color)
    {
        const int sides = 6;
        // Adding foot to the angle turns each tier differently. The triangles take Rim(i + 1)
        // before Rim(i) so that their normals point outwards.
        Vector3 Rim(int i) => new(MathF.Cos(i * MathF.Tau / sides + foot) * radius, foot, MathF.Sin(i * MathF.Tau / sides + foot) * radius);
        for (var i = 0; i < sides; i++)
            solid.Triangle(Rim(i + 1), Rim(i), new Vector3(0, foot + height, 0), color);
    }

    private void Bush(Vector2 point, float size, SKColor color)
    {
        using var place = Put(point, point.X * 40, size);
        solid.Ball(new(0, 0.4f, 0), new(1.1f, 0.8f, 1), color.Darker(0.12f), 3, 5);
    }

    private void Boulder(Vector2 point, float size, float chance)
    {
        using var place = Put(point, chance * 3600, size);
        var color = Palette.Mix(boulder, climate.Earth, Other(chance) * 0.5f);
        // The centre lies at 0.25 and the half height is at least 0.6, so the stone reaches below
        // the ground and leaves no gap on a slope.
        solid.Ball(new(0, 0.25f, 0), new(1, 0.6f + Other(chance) * 0.7f, 0.8f), color, size > 2 ? 3 : 2, 5);
    }

    private void Tuft(Vector2 point, float height, SKColor color, float chance)
    {
        // Limits the turn to between -50 and 20 degrees, because the blades are flat and would
        // almost vanish if the camera saw them edge-on.
        using var place = Put(point, chance * 70 - 50, height);
        for (var blade = -1; blade <= 1; blade++)
            solid.Triangle(new(blade * 0.16f - 0.12f, 0, 0), new(blade * 0.16f + 0.12f, 0, 0), new(blade * 0.5f, 1 - MathF.Abs(blade) * 0.25f, 0.55f), color);
    }

    /// <summary>Builds arrows that are stuck in the ground, as if left over from an earlier battle.</summary>
    private void LostArrows(Vector2 point, float chance)
    {
        using var place = Put(point, chance * 3600, 1);
        for (var i = 0; i < 3; i++)
        {
            var foot = new Vector3(i * 1.9f, 0, i % 2 * 2.6f);
            var way = new Vector3(1.4f + i * 0.3f, 3.2f, 0.3f * i);
            solid.Bar(foot, foot + way, 0.16f, 0.16f, Houses.DarkWood, 3);
            solid.Bar(foot + way * 0.75f, foot + way * 1.05f, 0.15f, 0.45f, Palette.SilkShade, 3);
        }
    }

    private void Flowers(Vector2 point, float chance)
    {
        var color = climate.Flowers[(int)(Other(chance) * climate.Flowers.Length)];
        for (var i = 0; i < 6; i++)
        {
            // Draws a new number for each flower from the previous one, so the six spread up to 5
            // units from the point in each direction.
            chance = Other(chance + i);
            using var place = Put(point + new Vector2(chance - 0.5f, Other(chance) - 0.5f) * 10, chance * 360, 0.62f);
            solid.Quad(new(-1, 1, 0), new(0, 1, 1), new(1, 1, 0), new(0, 1, -1), color);
        }
    }

    /// <summary>Builds an army's camp behind its end of the battlefield, and banners along its half.</summary>
    /// <param name="side">-1 for the player's army, 1 for the enemy's.</param>
    private void Camp(int side, SKColor color)
    {
        var edge = plan.Size.X / 2;
        foreach (var flank in (int[])[-1, 1])
        {
            // The scope must close before the next Put, because scopes nest and the tower would
            // otherwise be placed relative to the stakes.
            using (Put(new(side * (edge + 10), flank * 54), 90 + side * flank * 8, 2.6f))
                Props.Stakes(solid, 24, 3.4f);
            using (Put(new(side * (edge + 8), flank * 20), side * 90, 1.9f))
                Props.Tower(solid, color);
            // The tents must stay within 75 of the camp's centre, where CampShare removes the
            // hills. The farthest is 16 behind the centre and 71 beside it, a distance of about
            // 73.
            for (var i = 0; i < 4; i++)
            {
                using var tent = Put(new(side * (edge + 36 + i % 2 * 30), flank * (26 + i * 15)), side * 90, 4.2f);
                CampHouses.Tent(solid, color);
            }
        }

        using (Put(new(side * (edge + 88), 0), side * 90, 7))
            CampHouses.Tent(solid, color);
        // Starts at 80 to leave the middle, where the armies meet, free of banners.
        for (var x = 80f; x < edge; x += 36)
        {
            using var place = Put(new(side * x, plan.Size.Y / 2 - 8), side > 0 ? 0 : 180, 1);
            Houses.Banner(solid, 0, 0, 27, color);
        }
    }

    /// <summary>Builds the wall on top of the cliff at the northern edge.</summary>
    private void Fort()
    {
        using var place = Put(new(0, 96), 180, 1.9f);
        using var sunk = solid.At(0, -1.5f, 0);
        // Foundation under the wall. Put samples the height at a single point, so this fills the
        // gap where the cliff drops along the wall's length.
        solid.Box(0, -8, 0, 23, 8, 5, Houses.Stone.Darker(0.08f), 0.92f);
        Props.Wall(solid, 21, true);
    }

    /// <summary>
    /// Opens a scope in which shapes added to the solid are scaled, turned by degrees and moved to
    /// the point. The caller must dispose it to end the placement.
    /// </summary>
    private Solid.Scope Put(Vector2 point, float turn, float size)
    {
        var at = FieldGround.Mirrored(point, ground.Height(point));
        return solid.At(at.X, at.Y, at.Z, turn, size);
    }

    /// <summary>Turns a random number into another random number between 0 and 1. The same input always gives the same result.</summary>
    private static float Other(float chance) => Noise.At((int)(chance * 1e6f), 0);
}
