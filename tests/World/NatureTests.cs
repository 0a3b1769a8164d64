/*
 * Runs a real world scene and checks what its plants and sound sources do as settings, camera and
 * nodes change. The tests change global state through singletons, then step time with Run so that
 * components can react before the asserts look at them. The constructor shows the world for every
 * test, and Dispose puts the quality plan back before the base class unloads the scene. The test
 * of plant counts instead calls the mesh generator directly on a small made-up map.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Settings;
using Hufu.Game.World;

namespace Hufu.World.Tests;

/// <summary>Tests the plants and the sounds of the landscape.</summary>
public sealed class NatureTests : WorldTest
{
    public NatureTests() => WorldPreview.Show(level: 0);

    public override void Dispose()
    {
        // The quality plan belongs to a singleton that outlives the test, so a test that leaves it
        // at high or low would change the start of the next one.
        SettingManager.Instance.UseQualityPlan(QualityPlan.PLAN_MEDIUM);
        base.Dispose();
    }

    [Fact]
    public void Plants_come_with_high_quality_keep_their_places_and_rest_with_the_camera()
    {
        var grass = TerrainTree.Instance.Node.Find("Grass")!;
        Run(0.5);
        Assert.Null(grass.Get<MeshRenderer>());

        SettingManager.Instance.UseQualityPlan(QualityPlan.PLAN_HIGH);
        // Loading goes on over several frames, so the loop steps until the terrain reports that it
        // is done.
        while (!TerrainTree.Instance.IsLoadingDone)
            Run(0.05);
        Run(0.1);
        var renderer = grass.Get<MeshRenderer>()!;
        var mesh = renderer.Mesh!;
        var version = mesh.Version;
        var here = mesh.Positions[..mesh.VertexCount];
        Assert.InRange(here.Length / 4, 100, 10000);
        // Each vertex position must equal its own projection onto the land, so no plant floats or
        // sinks.
        Assert.All(here, static foot => Assert.Equal(Util.GetPointOnLand(foot), foot));
        Run(1);
        // An unchanged version after a second shows that the mesh isn't rebuilt while the camera
        // rests.
        Assert.Equal(version, mesh.Version);

        WorldPreview.Look(0, 9);
        Assert.Empty(mesh.Positions[..mesh.VertexCount].Intersect(here));
        WorldPreview.Look(0, 1);
        // Coming back must give the same positions in the same order, so placement may not depend
        // on the camera's path.
        Assert.Equal(here, mesh.Positions[..mesh.VertexCount]);

        SettingManager.Instance.UseQualityPlan(QualityPlan.PLAN_LOW);
        Run(0.05);
        Assert.False(renderer.Enabled);
    }

    [Theory]
    [InlineData(255, 0, 1, 0, 100)]
    [InlineData(128, 0, 1, 0, 0)]
    [InlineData(255, 4, 1, 0, 0)]
    [InlineData(255, 0, 1, 5, 50)]
    [InlineData(255, 0, 1, 20, 0)]
    [InlineData(255, 0, 200, 0, 10834)]
    public void A_map_tells_how_many_plants_stand_in_a_square(byte value, int channel, float density, float west, int plants)
    {
        var settings = new DetailGenerateSettingData { GenerateTreeAreaSize = new Vector2(10), DetailDensity = density };
        // The map is 10 x 10 pixels with four bytes each, hence 400 bytes. At density 1 the 10 x
        // 10 square holds 100 plants. Moved west by 5, half of it lies off the map and 50 remain.
        // Density 200 would ask for 20000, but the mesh stops at 10834.
        var layer = new DetailRenderData(new DetailConfigData { ChannelIdx = channel }, new Texture(10, 10, [.. Enumerable.Repeat(value, 400)]), settings);
        layer.generateDetailMesh(new Vector2(west, 0), new Vector2(10));
        Assert.Equal(plants * 6, layer.Mesh.IndexCount);
    }

    [Fact]
    public void A_kind_of_sound_has_one_voice_at_its_nearest_place()
    {
        var ears = AudioManager.Instance.Node;
        Run(3);
        Audio.Add("Brook", new SoundGroup { Clips = ["AmbientRiver"], Loops = true });
        var far = Place(60);
        var near = Place(30);
        Run(0.1);
        var first = near.Voice!;
        Assert.Equal((true, null), (first.IsPlaying, far.Voice));

        Camera.WorldCamera.Enabled = false;
        // The source is now 530 away, beyond its Distance of 100, yet it keeps its voice while the
        // camera is disabled.
        near.Node.Position += new Vector3(500, 0, 0);
        Run(0.1);
        Assert.Same(first, near.Voice);

        Camera.WorldCamera.Enabled = true;
        Run(0.1);
        var second = far.Voice!;
        Assert.Equal((false, true), (first.IsPlaying, second.IsPlaying));
        far.Node.Active = false;
        Run(0.1);
        // The remaining source is out of range, so nobody takes over the voice.
        Assert.Equal((false, null), (second.IsPlaying, near.Voice));

        WorldSoundController Place(float aside) =>
            new Node("Brook") { Position = ears.Position + new Vector3(aside, 0, 0) }.Add(new WorldSoundController { SoundName = "Brook", Distance = 100 });
    }
}
