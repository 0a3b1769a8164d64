using System.Numerics;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// While a camera rests, all that never moves is drawn once, with smooth edges, and kept together with its depth. Each frame
/// then only draws what moves over a copy of it. Made for machines whose processor draws: their world costs next to nothing
/// most of the time.
/// </summary>
internal sealed class RestingPicture(GraphicsDevice device, ListPainter painter)
{
    private const int Samples = 4;

    /// <summary>Pixels around a moving thing that its ink line may need.</summary>
    private const int Margin = 10;

    private readonly Material smooth = new("Screen/Finish");
    private readonly Material over = new("Screen/Finish Moving");

    /// <summary>What never moves: its finished picture and its depth.</summary>
    private GpuTarget? kept;

    /// <summary>What moves, before its ink lines are drawn.</summary>
    private GpuTarget? moving;

    /// <summary>The picture itself, with the depth of what moves.</summary>
    private GpuTarget? shown;

    private int content;
    private bool isKept;

    /// <summary>Draws the camera onto the picture, or answers false: it or something that should be still has moved since the last frame.</summary>
    public bool Draw(Camera camera, RenderTarget picture, in SceneValues scene, int shadows)
    {
        var now = Describe(camera, picture, scene, shadows);
        if (now != content)
        {
            (content, isKept) = (now, false);
            return false;
        }

        Fit(picture);
        if (!isKept)
            Keep(camera, scene);
        isKept = true;
        device.SetScene(scene);
        ShowMoving(camera, scene);
        return true;
    }

    /// <summary>Gives back the memory of a picture that is gone.</summary>
    public void Free()
    {
        foreach (var target in (GpuTarget?[])[kept, moving, shown])
            target?.Free();
        kept?.Colors!.Gpu!.Free();
        moving?.Colors!.Gpu!.Free();
        (kept, moving, shown, isKept) = (null, null, null, false);
    }

    private static int Describe(Camera camera, RenderTarget picture, in SceneValues scene, int shadows)
    {
        var sum = new HashCode();
        sum.Add(picture);
        sum.Add(shadows);
        sum.Add(scene.ViewProjection);
        sum.Add(scene.ToSun);
        sum.Add(scene.Sun);
        sum.Add(scene.Sky);
        sum.Add(scene.Ground);
        sum.Add(scene.Mist);
        sum.Add(scene.MistRange);
        camera.Still.Describe(ref sum);
        return sum.ToHashCode();
    }

    private void Fit(RenderTarget picture)
    {
        if (kept != null && shown!.Colors == picture)
            return;
        Free();
        kept = new GpuTarget(device, new RenderTarget(picture.Width, picture.Height));
        moving = new GpuTarget(device, new RenderTarget(picture.Width, picture.Height));
        shown = new GpuTarget(device, picture, moving);
    }

    private void Keep(Camera camera, SceneValues scene)
    {
        scene.Pixel.Z *= Samples;
        device.SetScene(scene);
        var sampled = GpuTarget.WithSamples(device, kept!.Width, kept.Height, Samples);
        Clear(sampled, camera.Background!.Value);
        painter.Draw(camera.Still);
        device.State.BindSamples(sampled.SampledColors);
        smooth.Set("_Samples", Samples);
        Begin(kept);
        device.Shaders.Get(smooth).Use(smooth, null);
        painter.DrawOverAll();
        sampled.Free();

        // Moving things keep one sample a pixel, so they are hidden by a depth of that kind.
        device.Gl.ColorMask(false, false, false, false);
        Clear(kept, Color.Black);
        painter.Draw(camera.Still);
        device.Gl.ColorMask(true, true, true, true);
    }

    private void ShowMoving(Camera camera, in SceneValues scene)
    {
        Copy(kept!, shown!, ClearBufferMask.ColorBufferBit);
        Clear(moving!, Color.Clear);
        Copy(kept!, moving!, ClearBufferMask.DepthBufferBit);
        var list = camera.List;
        var clear = painter.FindClear(list);
        Begin(moving!);
        painter.Draw(list, 0, clear);
        device.State.BindFramebuffer(shown!.Handle);
        over.MainTexture = moving!.Colors;
        for (var place = 0; place < clear; place++)
            Finish(list.InOrder(place), scene);
        Begin(shown);
        painter.Draw(list, clear, list.Count);
    }

    /// <summary>Brings the part of the picture that a thing covers together with its ink lines.</summary>
    private void Finish(in DrawItem item, in SceneValues scene)
    {
        if (item.Mesh == null)
            return;
        var ball = item.Mesh.Bounds.Transform(item.Transform);
        var middle = Vector4.Transform(ball.Center, scene.ViewProjection);
        var (width, height) = (moving!.Width, moving.Height);
        var reach = ball.Radius / (MathF.Max(middle.W - ball.Radius, 0.001f) * scene.Pixel.W) + Margin;
        var (x, y) = ((middle.X / middle.W + 1) / 2 * width, (middle.Y / middle.W + 1) / 2 * height);
        var (left, right) = ((int)Math.Clamp(x - reach, 0, width), (int)Math.Clamp(x + reach, 0, width));
        var (low, high) = ((int)Math.Clamp(y - reach, 0, height), (int)Math.Clamp(y + reach, 0, height));
        if (right <= left || high <= low)
            return;
        device.State.SetViewport(left, low, right - left, high - low);
        device.Shaders.Get(over).Use(over, null);
        painter.DrawOverAll();
    }

    private void Begin(GpuTarget target)
    {
        device.State.BindFramebuffer(target.Handle);
        device.State.SetViewport(0, 0, target.Width, target.Height);
    }

    private void Clear(GpuTarget target, Color color)
    {
        Begin(target);
        device.Clear(color);
    }

    private void Copy(GpuTarget from, GpuTarget to, ClearBufferMask what)
    {
        Begin(to);
        var gl = device.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from.Handle);
        gl.BlitFramebuffer(0, 0, from.Width, from.Height, 0, 0, from.Width, from.Height, what, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, to.Handle);
    }
}
