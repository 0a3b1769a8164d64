/*
 * Checks when particles and trails appear, age and vanish, partly by their state and partly by the
 * pixels that Stage reads from a drawn frame. The tests put their effect on one shared node in the
 * interface layer and move time on with Frame.Step, directly or through Stage.Draw. Most
 * randomness and fading is switched off where a test needs exact colors. Time.Scale and
 * HeightField.Current belong to the whole program, so Dispose sets them back after each test.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Graphics;

public sealed class EffectTests : IDisposable
{
    private readonly Node node = new("effect") { Layer = Layers.Interface };

    public void Dispose()
    {
        node.DestroyNow();
        Time.Scale = 1;
        // Replaces the land of the landing test with a field of a single point, so that later
        // tests don't meet it.
        HeightField.Current = new HeightField(Vector2.Zero, 1, 1, 1, [0], float.MinValue);
    }

    [Fact]
    public void Particles_are_born_pause_and_end()
    {
        // With a rate of 0, the particles come from the burst alone. As the effect doesn't loop,
        // no others follow once these have ended.
        var effect = node.Add(new ParticleSystem { Rate = 0, Burst = 20, Duration = 0.2f, Loops = false, Life = 1, Variety = 0 });
        Frame.Step(0.1);
        Assert.Equal(20, effect.Particles.Length);

        // Rewind brings the burst back but holds it: after 0.3 seconds there are 20 particles with
        // age 0, until Play is called.
        effect.Rewind();
        Frame.Step(0.3);
        Assert.Equal((20, 0f), (effect.Particles.Length, effect.Particles[0].Age));
        effect.Play();
        Time.Scale = 0;
        Frame.Step(0.3);
        Assert.Equal(0, effect.Particles[0].Age);
        // Now the effect ignores the scale, which is still 0. Four frames make 1.2 seconds, more
        // than the life of 1, so the particles end.
        effect.IsScaled = false;
        for (var i = 0; i < 4; i++)
            Frame.Step(0.3);
        Assert.Empty(effect.Particles.ToArray());
        Assert.False(effect.IsAlive);
    }

    [Fact]
    public void Particles_say_where_they_meet_the_land()
    {
        // Two by two points with a spacing of 20 cover x and z from -10 to 10, at a height of 4.
        HeightField.Current = new HeightField(new(-10, -10), 20, 2, 2, [4, 4, 4, 4], 0);
        node.LocalPosition = new(0, 10, 0);
        var effect = node.Add(new ParticleSystem { Rate = 0, Burst = 1, Loops = false, Life = 9, Speed = 0, Gravity = new(0, -10, 0), MeetsLand = true });
        var places = new List<Vector3>();
        effect.Landed += places.Add;
        // The particle falls 6 units, from 10 to 4, with an acceleration of 10. That takes about
        // 1.1 seconds, so the 2 seconds here are enough. The list must still have one entry,
        // because a landing is reported once.
        for (var i = 0; i < 20; i++)
            Frame.Step(0.1);
        Assert.Equal([new Vector3(0, 4, 0)], places);
    }

    [Fact]
    public void An_effect_lies_between_two_panels()
    {
        using var stage = new Stage();
        var effect = node.Add(new ParticleSystem
        {
            Material = new Material("Particles/Alpha") { Queue = 20 },
            Sprite = "", Rate = 0, Burst = 1, Loops = false, Life = 9, Variety = 0, Speed = 0, Size = 400, FadeIn = 0, EndColor = Color.White, Tint = Color.Parse("00FF00"),
        });
        void Show(Camera camera)
        {
            // The event is raised for other cameras too. The squares belong in the list of the
            // interface camera.
            if (camera != Camera.Interface)
                return;
            Square(camera.List, 800, "FF0000", 10);
            Square(camera.List, 100, "0000FF", 30);
        }

        // The event is static. A handler that stays subscribed would draw these squares in other
        // tests as well.
        Camera.Collecting += Show;
        stage.Draw();
        Camera.Collecting -= Show;
        // The squares reach 50 and 400 units from the center and the particle reaches 200. So x =
        // 0 shows queue 30, x = 150 the particle with queue 20, and x = 300 queue 10.
        Assert.Equal(["0000FF", "00FF00", "FF0000"], [stage.At(0, 0), stage.At(150, 0), stage.At(300, 0)]);
    }

    [Fact]
    public void Particles_are_cut_off_at_the_edges_of_a_panel()
    {
        using var stage = new Stage();
        var effect = node.Add(new ParticleSystem
        {
            Material = new Material("Hidden/Particles/Alpha 1"),
            Sprite = "", Rate = 0, Burst = 1, Loops = false, Life = 9, Variety = 0, Speed = 0, Size = 800, FadeIn = 0, EndColor = Color.White,
        });

        // Only show the effect where x is from 100 to 300 and y is from -100 to 100. The shader calculates x * 0.01 - 2 and y * 0.01. It shows the
        // points for which both results are between -1 and 1.
        effect.Material.Set("_ClipRange0", new Vector4(-2, 0, 0.01f, 0.01f));
        stage.Draw();
        // The particle reaches 400 units to each side, so only the clipping can make a point
        // black. For x, 80 gives -1.2 and 320 gives 1.2, both outside, while 120 gives -0.8 and
        // 280 gives 0.8. At the last point x is inside, but y = 120 gives 1.2.
        Assert.Equal(["000000", "FFFFFF", "FFFFFF", "000000", "000000"], [stage.At(80, 0), stage.At(120, 0), stage.At(280, 80), stage.At(320, 0), stage.At(200, 120)]);
    }

    [Fact]
    public void A_trail_follows_fades_and_begins_anew()
    {
        using var stage = new Stage();
        var trail = node.Add(new Trail { Material = Material.Interface, Width = 60, Step = 5, Seconds = 9 });
        // Draws a frame at each of seven places. The trail grows from the movement between frames,
        // and 0.7 seconds are too short for it to fade within its 9.
        for (var x = -300; x <= 300; x += 100)
        {
            node.LocalPosition = new Vector3(x, 0, 0);
            stage.Draw();
        }

        Assert.NotEqual("000000", stage.At(200, 0));
        // A width of 60 reaches 30 units to either side of the path, so 60 is beside it.
        Assert.Equal("000000", stage.At(200, 60));
        // Stage.Draw moves time on by 0.1 seconds, just as long as the fading takes.
        trail.FadeOut(0.1f);
        stage.Draw();
        Assert.Equal(("000000", false), (stage.At(200, 0), trail.IsActive));
        trail.Restart();
        stage.Draw();
        // After the restart the trail runs straight up from (300, 0). The old path through (200,
        // 0) must not show again.
        node.LocalPosition = new Vector3(300, 300, 0);
        stage.Draw();
        Assert.Equal("000000", stage.At(200, 0));
        Assert.NotEqual("000000", stage.At(300, 200));
    }

    /// <summary>
    /// Adds a square around the origin as two triangles. The side is halved, so a size of 800
    /// reaches from -400 to 400.
    /// </summary>
    private static void Square(DrawList list, float size, string color, int queue)
    {
        var half = size / 2;
        var packed = Color.Parse(color).Packed;
        list.Add(
            new DrawItem { Material = Material.Interface, Queue = queue, Alpha = 1, Transform = Matrix4x4.Identity },
            [
                new(new(-half, -half, 0), default, packed),
                new(new(half, -half, 0), default, packed),
                new(new(half, half, 0), default, packed),
                new(new(-half, half, 0), default, packed),
            ],
            [0, 1, 2, 0, 2, 3]);
    }
}
