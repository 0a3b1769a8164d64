using System.Numerics;
using Hufu.ContentBuilder.World;

namespace Hufu.ContentBuilder.Tests;

/// <summary>The land fits the layout: people stand on dry level ground, and a camera is never without the land before it.</summary>
public sealed class WorldTests
{
    private static readonly WorldLayout layout = WorldLayout.Read(Root.Project.At("content/world/layout.json"));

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
            var ahead = camera.Y / MathF.Tan(camera.Eular[0] * MathF.PI / 180);
            var lines = SeenBlocks.Write(layout, level).Split('\n');
            Assert.Contains($"level:{level}", lines);
            foreach (var place in layout.Waypoints)
            {
                var cell = $"pvs:{(int)(place.X / 250)},{(int)((place.Z - ahead + 1000) / 250)}|";
                var seen = lines.Single(line => line.StartsWith(cell)).Split('|')[2].Split(',');
                Assert.Contains($"{layout.Terrain.BlockAt(place.X, place.Z)}", seen);
            }
        }
    }
}
