/*
 * Builds the scenery of duels as two Solids, the ground and the armies, which DuelModels then cuts
 * into slices. Noise values, looked up by index or position, vary the shapes and colors. Armies
 * and trees are placed with Around, which measures from an ellipse around the centre. Soldiers and
 * trees are first built in Solids of their own, so that IsSeen can drop hidden facets before the
 * rest is added. Soldiers, tents and grass are put at height 0 and therefore must stay on the
 * level middle of the ground.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Duels;

/// <summary>The place where duels are fought: level, trampled earth between two armies, surrounded by tents, woods and mountains.</summary>
internal static class DuelGround
{
    private const int Rings = 40;
    private const int Spokes = 72;
    private const float Edge = 420;
    private const int Ranks = 2;
    private const int Files = 34;
    /// <summary>
    /// The smallest area of a facet that IsSeen keeps. A right triangle with two sides of 0.07 has
    /// 0.00245 and is dropped; with sides of 0.08 it has 0.0032 and can stay.
    /// </summary>
    private const float Speck = 0.003f;

    /// <summary>
    /// Half the width (x) and half the depth (z) of the ellipse on which the front ranks stand.
    /// </summary>
    private static readonly Vector2 front = new(41, 23);
    private static readonly SKColor earth = new(0xCE, 0xAF, 0x7A);
    private static readonly SKColor grass = new(0x8C, 0xAE, 0x70);
    private static readonly SKColor slope = new(0x4E, 0xA4, 0x86);
    private static readonly SKColor peak = new(0x2A, 0x6C, 0xA4);
    private static readonly SKColor enemyCamp = new(0xC8, 0x3C, 0x2C);

    public static Solid Ground()
    {
        var s = new Solid();
        for (var ring = 0; ring < Rings; ring++)
        {
            for (var spoke = 0; spoke < Spokes; spoke++)
            {
                var a = Corner(ring, spoke);
                var b = Corner(ring, spoke + 1);
                var c = Corner(ring + 1, spoke);
                var d = Corner(ring + 1, spoke + 1);
                Facet(s, a, c, d);
                // In the innermost ring, a and b are both the centre, so the second triangle of
                // the cell would have no area.
                if (ring > 0)
                    Facet(s, a, d, b);
            }
        }

        Scatter(s);
        return s;
    }

    /// <summary>
    /// Builds the two armies that watch the duel. The x axis is reversed when a model is saved. The player's army is therefore at positive x here,
    /// but at negative x in the game.
    /// </summary>
    public static Solid Armies()
    {
        var s = new Solid();
        foreach (var (camp, middle) in ((SKColor, float)[])[(Palette.OwnCamp, 0), (enemyCamp, MathF.PI)])
        {
            for (var file = 0; file < Files; file++)
            {
                // Spreads the files evenly around the middle of the army, from -1.41 to 1.41
                // radians. An arc of 2.9 is less than a half circle, which leaves a gap between
                // the armies on both sides.
                var angle = middle + ((file + 0.5f) / Files - 0.5f) * 2.9f;
                // Files are about 0.085 radians apart, so a shift of 0.04 puts the second rank in
                // the gaps of the first.
                for (var rank = 0; rank < Ranks; rank++)
                    Man(s, camp, angle + rank * 0.04f, rank, file);
                var post = Around(angle, 4.5f);
                if (file % 3 == 1)
                    Houses.Banner(s, post.X, post.Y, 7, camp);
                // Tents stand behind files 2, 8, 14 and so on. These never have a banner, because
                // banners need a remainder of 1 when the file is divided by 3.
                if (file % 6 != 2)
                    continue;
                // The placement lasts until the end of this pass of the loop, so the tent must be
                // built after it, and nothing else may follow.
                using var pitched = s.At(Around(angle, 13).X, 0, Around(angle, 13).Y, Facing(post), 0.9f);
                CampHouses.Tent(s, camp);
            }
        }

        return s;
    }

    private static void Man(Solid s, SKColor camp, float angle, int rank, int file)
    {
        var place = Around(angle, rank * 2);
        var man = new Solid();
        var kind = rank == 0 ? Troop.Shield : Troop.Infantry;
        var move = Noise.At(file, rank, 3) > 0.6f ? Move.Cheer : Move.Idle;
        using (man.At(place.X, 0, place.Y, Facing(place), 1.2f))
            Soldiers.Build(man, kind, camp, move, 0.4f);
        // IsSeen compares facets with the point 4 above the centre, so it needs their final
        // positions on the field. Its limit of -0.4 also keeps facets turned up to about 114
        // degrees away from that point, which leaves room for a moving camera.
        s.Facets.AddRange(man.Facets.Where(IsSeen));
    }

    /// <summary>
    /// Returns whether a facet (triangle) of a soldier or tree is visible during the duel. The camera always stays between the two armies, so it
    /// never sees the backs of soldiers and trees. Very small facets count as invisible.
    /// </summary>
    private static bool IsSeen(Facet facet) =>
        Vector3.Cross(facet.B - facet.A, facet.C - facet.A).Length() / 2 > Speck
        && Vector3.Dot(facet.Normal, Vector3.Normalize(Vector3.UnitY * 4 - facet.A)) > -0.4f;

    /// <summary>
    /// The distance is added to both half axes: with 4.5 behind, angle 0 gives (45.5, 0) and a
    /// quarter turn gives (0, 27.5).
    /// </summary>
    private static Vector2 Around(float angle, float behind) => new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (front + new Vector2(behind));

    /// <summary>
    /// Returns the turn in degrees that makes something at this place look at the centre. A model
    /// without a turn faces positive z, so (0, -27.5) gives 0 and (45.5, 0) gives -90.
    /// </summary>
    private static float Facing(Vector2 place) => float.RadiansToDegrees(MathF.Atan2(-place.X, -place.Y));

    /// <summary>Returns the position of a point of the ground's grid. The grid consists of rings around the centre.</summary>
    private static Vector3 Corner(int ring, int spoke)
    {
        // Spoke 72 must become 0 before the noise is read, or the last cell of a ring wouldn't
        // meet the first.
        spoke %= Spokes;
        var along = ring == 0 ? 0 : (ring + Noise.At(ring, spoke, 1) * 0.7f) / Rings;
        // The fifth power keeps cells small near the duel and makes them large far away: halfway
        // out the radius is about 38, at the full distance 470.
        var radius = along * 50 + MathF.Pow(along, 5) * Edge;
        var angle = (spoke + Noise.At(ring, spoke, 2) * 0.7f) * MathF.Tau / Spokes;
        // The minus sign sets the direction in which spokes run. Without it, the triangles in
        // Ground would face the other way.
        var point = new Vector2(MathF.Cos(angle), -MathF.Sin(angle)) * radius;
        return new Vector3(point.X, Height(point), point.Y);
    }

    private static float Height(Vector2 point)
    {
        // Noise of 0.5 gives a crest of 1, and noise of 0 or 1 gives 0. The power narrows the
        // crests: noise of 0.25 only gives about 0.16.
        var ridges = MathF.Pow(1 - MathF.Abs(Noise.Cloud(point.X * 0.014f, point.Y * 0.014f, 3, 9) * 2 - 1), 2.6f);
        return Noise.Step(62, 130, point.Length()) * 7 * Noise.Cloud(point.X * 0.03f, point.Y * 0.03f) + Noise.Step(120, 330, point.Length()) * (6 + ridges * 62);
    }

    private static void Facet(Solid s, Vector3 a, Vector3 b, Vector3 c)
    {
        var middle = (a + b + c) / 3;
        var grain = Noise.At((int)(middle.X * 7), (int)(middle.Z * 7), 5) - 0.5f;
        // Distance as a share of the front ellipse, where 1 is the front rank. The noise frays the
        // border between earth and grass.
        var away = (new Vector2(middle.X, middle.Z) / front).Length() + (Noise.Cloud(middle.X * 0.15f, middle.Z * 0.15f) - 0.5f) * 0.9f;
        var color = Palette.Mix(earth.Darker(Noise.Cloud(middle.X * 0.4f, middle.Z * 0.4f, 2, 4) * 0.14f), grass, Noise.Step(0.45f, 0.75f, away));
        color = Palette.Mix(Palette.Mix(color, slope, Noise.Step(3, 16, middle.Y)), peak, Noise.Step(16, 48, middle.Y + grain * 8));
        s.Triangle(a, b, c, color.Lighter((grain + 0.5f) * 0.04f));
    }

    private static void Scatter(Solid s)
    {
        var trees = new Solid();
        for (var i = 0; i < 220; i++)
        {
            var wood = Around(Noise.At(i, 0, 6) * MathF.Tau, 24 + Noise.At(i, 1, 6) * 70);
            // Trees are sunk by 0.4 because the flat facets of the ground can lie lower than
            // Height between their corners.
            Land.Tree(trees, wood.X, Height(wood) - 0.4f, wood.Y, 1.3f + Noise.At(i, 2, 6), Noise.At(i, 3, 6));
        }

        s.Facets.AddRange(trees.Facets.Where(IsSeen));
        for (var i = 0; i < 520; i++)
        {
            // Covers 42 to each side in x and 22 in z, at most about 47 from the centre, where the
            // ground is still level.
            var foot = new Vector3((Noise.At(i, 0, 7) - 0.5f) * 84, 0, (Noise.At(i, 1, 7) - 0.5f) * 44);
            var size = 0.5f + Noise.At(i, 2, 7);
            // Each fifth place gets a stone. The condition in the loop below gives the other
            // places three leaves of grass instead.
            if (i % 5 == 0)
                s.Ball(foot, new Vector3(0.16f, 0.09f, 0.13f) * size, Houses.Stone, 3, 5);
            for (var blade = -1; blade <= 1 && i % 5 != 0; blade++)
                s.Leaf(foot - new Vector3(0.05f, 0, 0.04f), foot + new Vector3(0.05f, 0, 0.04f), foot + new Vector3(blade * 0.16f, 0.3f, blade * 0.1f) * size, grass.Darker(0.1f));
        }
    }
}
