/*
 * Checks the terrain and the lists of visible blocks against the world layout, and the simplified
 * distant ground against a small generated one. The layout and the terrain are made once and
 * shared by the tests. In these coordinates X and Z span the ground, Y is the height, and south
 * means a smaller Z.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using Hufu.ContentBuilder.World;
using SkiaSharp;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Checks that the terrain fits the world's layout: cities are on dry, level ground, and cameras always have terrain in view.</summary>
public sealed class WorldTests
{
    private static readonly WorldLayout layout = WorldLayout.Read(Root.Project.At("content/world/layout.json"));

    /// <summary>
    /// Static fields are set in the order in which they are written, so this one must stay below
    /// the layout.
    /// </summary>
    private static readonly Terrain terrain = new(layout);

    [Fact]
    public void Cities_stand_on_dry_level_ground()
    {
        foreach (var place in layout.Waypoints)
        {
            var at = new Vector2(place.X, place.Z);
            Vector2[] around = [at, at + new Vector2(12, 0), at - new Vector2(12, 0), at + new Vector2(0, 12)];
            var heights = around.Select(terrain.Height).ToArray();
            Assert.True(heights.Min() > Terrain.WaterLevel && heights.Max() - heights.Min() < 2,
                $"waypoint {place.Id} lies at heights {string.Join(' ', heights)}");
        }
    }

    [Fact]
    public void The_sea_is_wet_and_mountains_are_high()
    {
        Assert.True(terrain.Height(new Vector2(4950, 3300)) < Terrain.WaterLevel);
        // The highest mountain stands for all. One of its points has to rise above a quarter of
        // its stated height.
        var range = layout.Mountains.MaxBy(mountain => mountain.Height)!;
        Assert.True(range.Points.Max(point => terrain.Height(new Vector2(point[0], point[1]))) > range.Height / 4);
    }

    [Fact]
    public void No_mountain_hides_a_city_from_a_camera_that_looks_at_it()
    {
        foreach (var camera in layout.Cameras)
        {
            var slope = MathF.Tan(camera.Eular[0] * MathF.PI / 180);
            foreach (var place in layout.Waypoints)
            {
                // Walks south from the waypoint along the line of sight, until that line is as
                // high as the camera. With a pitch of 45 degrees, land 50 units south must stay
                // below about 62. The camera must look down, otherwise the loop would not end.
                for (var south = 0f; south * slope < camera.Y; south += 5)
                {
                    var height = terrain.Height(new Vector2(place.X, place.Z - south));
                    Assert.True(height < 12 + south * slope, $"{height} high land lies {south} south of waypoint {place.Id}");
                }
            }
        }
    }

    [Fact]
    public void Every_camera_sees_the_block_in_the_middle_of_its_picture()
    {
        for (var level = 0; level < layout.Cameras.Length; level++)
        {
            var camera = layout.Cameras[level];
            // This is the distance on the ground between the camera and the point in the middle of
            // its picture. At 45 degrees it equals the camera's height.
            var ahead = camera.Y / MathF.Tan(camera.Eular[0] * MathF.PI / 180);
            var lines = SeenBlocks.Write(layout, level).Split('\n');
            Assert.Contains($"level:{level}", lines);
            foreach (var place in layout.Waypoints)
            {
                // Cells are 250 units wide, and Z is shifted by 1000 so that cameras south of zero
                // get a cell too. For a waypoint at (600, 300) and a distance of 500, the cell is
                // 2,3. The closing bar keeps 2,3 from matching 2,31.
                var cell = $"pvs:{(int)(place.X / 250)},{(int)((place.Z - ahead + 1000) / 250)}|";
                var seen = lines.Single(line => line.StartsWith(cell)).Split('|')[2].Split(',');
                Assert.Contains($"{layout.Terrain.BlockAt(place.X, place.Z)}", seen);
            }
        }
    }

    /// <summary>
    /// Distant ground is drawn with fewer triangles. The edges of the ground must stay the same. Otherwise, there would be gaps to the ground beside
    /// it. Below roads, the ground must not become higher. Otherwise, it would hide the roads.
    /// </summary>
    [Fact]
    public void Ground_seen_from_afar_has_larger_facets_but_the_same_edges_and_never_covers_a_road()
    {
        const int cells = 16;
        var ground = new List<Facet>();
        for (var i = 0; i < cells * cells; i++)
        {
            var (x, z) = (i % cells, i / cells);
            ground.Add(new Facet(Corner(x, z), Corner(x + 1, z), Corner(x, z + 1), SKColors.Olive.Lighter(Noise.At(x, z, 1) * 0.1f), 0));
            ground.Add(new Facet(Corner(x + 1, z), Corner(x + 1, z + 1), Corner(x, z + 1), SKColors.Olive.Lighter(Noise.At(x, z, 2) * 0.1f), 0));
        }
        // The condition is false for X from 70 to 90, the strip in which the heights are compared
        // below.
        var far = FarGround.Find(ground, new GroundPicture(ground, static at => at.X is < 70 or > 90)).ToArray();

        Assert.InRange(far.Length, 1, ground.Count / 2);
        // Seen from above, both grounds must cover the same area, so a missing piece would show up
        // here.
        Assert.Equal(ground.Sum(Area), far.Sum(Area), 1f);
        Assert.Equal(EdgeCorners(ground), EdgeCorners(far));
        // The far ground may be at most 0.5 higher. These positions avoid the grid lines at
        // multiples of 10, so they lie inside the original facets.
        for (var z = 3; z < cells * 10; z += 5) Assert.True(HeightAt(far, new Vector2(80.5f, z)) < HeightAt(ground, new Vector2(80.5f, z)) + 0.5f);

        static Vector3 Corner(int x, int z) => new(x * 10, Noise.At(x, z, 3) * 6, z * 10);

        // The result is the area seen from above, and it is negative for a facet that faces down.
        static float Area(Facet facet) => Vector3.Cross(facet.C - facet.A, facet.B - facet.A).Y / 2;

        // Sorting makes the comparison independent of the order of the facets.
        static IEnumerable<Vector3> EdgeCorners(IEnumerable<Facet> facets) => facets.SelectMany(static facet => (Vector3[])[facet.A, facet.B, facet.C]).Distinct()
            .Where(static place => place.X is 0 or cells * 10 || place.Z is 0 or cells * 10).OrderBy(static place => place.X).ThenBy(static place => place.Z);

        static float HeightAt(IEnumerable<Facet> facets, Vector2 at) => facets.Select(facet =>
        {
            var across = Vector3.Cross(facet.C - facet.A, facet.B - facet.A);
            // Solves the plane of the facet for the height at this place, which may still lie
            // outside the triangle.
            var height = facet.A.Y - ((at.X - facet.A.X) * across.X + (at.Y - facet.A.Z) * across.Z) / across.Y;
            var place = new Vector3(at.X, height, at.Y);
            // The place is inside if replacing each corner in turn by it never gives a negative
            // area. Other facets return the smallest float, so Max ignores them.
            return new Facet[] { facet with { A = place }, facet with { B = place }, facet with { C = place } }.All(part => Area(part) >= 0) ? height : float.MinValue;
        }).Max();
    }
}
