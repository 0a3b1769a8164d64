/*
 * Builds small binary files in memory, has HeightField.Read and Model.Read load them, and checks
 * the results against numbers worked out by hand. The order and the width of the written values
 * are the file format, so changing a cast or swapping two lines makes a file that is read wrongly.
 * The second test also needs a Stage and a camera, because the model moves as frames are drawn.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Graphics;

public sealed class LandTests
{
    [Fact]
    public void The_height_field_knows_land_and_water_and_stops_slanted_rays()
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        // The grid starts at x = 100 and z = 200 with a spacing of 10, and the water stands at 1.
        // Three columns, two rows and the factor 0.5 follow, so the stored 0, 20 and 40 are
        // heights of 0, 10 and 20.
        foreach (var value in (float[])[100, 200, 10, 1])
            writer.Write(value);
        writer.Write(3);
        writer.Write(2);
        writer.Write(0.5f);
        foreach (var height in (short[])[0, 20, 40, 0, 20, 40])
            writer.Write(height);

        var land = HeightField.Read(file.ToArray());
        Assert.Equal(5, land.HeightAt(105, 205) * 1, 0.001f);
        // A point beyond the edge takes the height at the edge, here 20.
        Assert.Equal(20, land.HeightAt(500, 205), 0.001f);
        // The land is at 0 here, below the water, so the height of the water is returned.
        Assert.Equal(1, land.HeightAt(100, 200, out var isWater));
        Assert.True(isWater);

        // The ray goes down and to the right, and hits a slope of 45 degrees.
        Assert.True(land.Meets(new Ray(new(104, 10, 205), Vector3.Normalize(new(1, -1, 0))), 100, out var point));
        // The land rises as x - 100. After t units to the right the ray is at 10 - t and the land
        // at 4 + t. They meet at t = 3, so at x = 107 and height 7.
        Assert.InRange(Vector3.Distance(point, new(107, 7, 205)), 0, 0.01f);
        Assert.False(land.Meets(new Ray(new(104, 30, 205), Vector3.UnitY), 100, out _));
    }

    [Fact]
    public void A_model_plays_its_clips_and_each_copy_has_a_pose_of_its_own()
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(1);
        writer.Write(0xFF0000FFu);
        writer.Write((ushort)1);
        writer.Write(0.5f);
        writer.Write((ushort)3);
        for (short frame = 0; frame < 3; frame++)
        {
            foreach (var (x, y) in ((short, short)[])[(0, 0), (10, 0), (0, 10)])
            {
                writer.Write(x);
                // Each frame lifts the corners by 20 stored units, which the factor 0.5 above
                // turns into 10.
                writer.Write((short)(y + frame * 20));
                writer.Write((short)0);
            }
        }

        writer.Write((ushort)1);
        writer.Write("run1");
        writer.Write((ushort)0);
        writer.Write((ushort)2);
        writer.Write(2f);
        writer.Write(true);

        using var stage = new Stage();
        var model = Model.Read(file.ToArray(), "soldier");
        var first = model.Place();
        // Cloned before the clip starts, so the copy must still be in its first pose after the
        // other one has moved.
        var second = first.Clone();
        var camera = new Node("camera") { LocalPosition = new(0, 0, -50) };
        camera.Add<Camera>();
        Assert.True(first.Get<ClipPlayer>()!.Play("run1"));
        for (var i = 0; i < 3; i++)
            stage.Draw();

        // The clip has played for 0.3 seconds at 2 frames per second, so it is at frame 0.6. The vertex moves up by 10 units per frame, so it must be
        // at height 6.
        Assert.Equal(6, first.Get<MeshRenderer>()!.Mesh!.Positions[0].Y, 0.01f);
        Assert.Equal(0, second.Get<MeshRenderer>()!.Mesh!.Positions[0].Y);

        first.Get<ClipPlayer>()!.CrossFade("run1", 0.2f);
        stage.Draw();
        // Half of the fade of 0.2 seconds is over. The old pose is held at 6, and the restarted
        // clip is at frame 0.2, or height 2. The middle between them is 4.
        Assert.InRange(first.Get<MeshRenderer>()!.Mesh!.Positions[0].Y, 3.5f, 4.5f);
        foreach (var node in (Node[])[first, second, camera])
            node.DestroyNow();
    }
}
