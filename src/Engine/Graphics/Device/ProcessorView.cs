using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Draws what a camera sees where the processor has to do all the work: one sample a pixel, and ink lines only around what
/// has some. While the camera rests, all that never moves is drawn once, with smooth edges, and kept; each frame then only
/// draws what moves over a copy of it. While the camera moves, a smaller picture is drawn and stretched.
/// </summary>
internal sealed class ProcessorView(GraphicsDevice device, ListPainter painter, ShadowPass shadows)
{
    /// <summary>Samples for each pixel of the picture that is kept.</summary>
    private const int Samples = 4;

    /// <summary>Pictures with more lines have broader ones of ink.</summary>
    private const int MostLinesForFineInk = 1619;

    /// <summary>The size of the smaller picture.</summary>
    private const float Smaller = 0.75f;

    /// <summary>A hand that drags the land stops for single frames, in which the picture should not change its looks.</summary>
    private const double SecondsToSettle = 0.1;

    /// <summary>Who looks around does so in several strokes.</summary>
    private const double SecondsBetweenStrokes = 2;

    private readonly Material smooth = new("Screen/Finish");
    private readonly Material ink = new("Screen/Ink");
    private readonly Material wholeInk = new("Screen/Ink Whole");
    private readonly Material stretch = new("Screen/Copy");
    private readonly InkPatches patches = new();

    /// <summary>All that never moves: its finished picture and its depth.</summary>
    private GpuTarget kept = null!;

    /// <summary>Solid things before their ink lines are drawn.</summary>
    private GpuTarget solid = null!;

    /// <summary>The smaller picture, with the depth of the solid things. Nothing is kept while it is needed, so it has that room.</summary>
    private GpuTarget small = null!;

    /// <summary>The picture itself, with the depth of the solid things.</summary>
    private GpuTarget? shown;

    /// <summary>The picture without any depth: what is only copied onto it takes a processor a third of the time.</summary>
    private GpuTarget flat = null!;

    /// <summary>The samples of the picture that is kept. They take as much memory as all the rest, so they go once the camera has rested for a while.</summary>
    private GpuTarget? sampled;

    private int content;
    private bool isKept;
    private double lastChange = -SecondsBetweenStrokes;
    private Matrix4x4 view;
    private double lastMove;

    public void Draw(Camera camera, RenderTarget picture, SceneValues scene)
    {
        Fit(picture);
        if (view != camera.ViewProjection)
            lastMove = Time.RealNow;
        view = camera.ViewProjection;
        var isMoving = Time.RealNow - lastMove < SecondsToSettle;
        if (Rests(camera, scene) && !isMoving)
        {
            if (!isKept)
                Keep(camera, scene);
            isKept = true;
            device.SetScene(scene);
            Clear(solid, Color.Clear);
            solid.CopyDepth(kept);
            shown!.CopyColors(kept);
            var figures = Solids(camera.List);
            patches.Clear(solid.Width, solid.Height);
            Mark(camera.List, figures, scene, isInkOnly: false);
            DrawInk(ink, shown, size: 1);
            painter.Draw(camera.List, figures, camera.List.Count);
            return;
        }

        isKept = false;
        lastChange = Time.RealNow;
        shadows.SetSoft(false);
        if (isMoving)
            DrawSmaller(camera, scene);
        else
            DrawAnew(camera, scene, shown!, size: 1, camera.List.Count);
    }

    /// <summary>Called in each frame, since the camera may be off when its samples are due to go.</summary>
    public void Tidy()
    {
        if (Time.RealNow - lastChange >= SecondsBetweenStrokes)
            sampled?.Free();
    }

    /// <summary>Gives back the memory of a picture that is gone.</summary>
    public void Free()
    {
        if (shown == null)
            return;
        sampled?.Free();
        sampled = null;
        small.Free();
        shown.Free();
        flat.Free();
        foreach (var target in (GpuTarget[])[kept, solid])
        {
            target.Free();
            target.Colors!.Gpu!.Free();
        }

        shown = null;
        isKept = false;
    }

    /// <summary>Whether nothing that should be still has moved since the last frame, nor the camera, the light or a shadow.</summary>
    private bool Rests(Camera camera, in SceneValues scene)
    {
        var sum = new HashCode();
        sum.Add(shadows.Content);
        sum.Add(scene.ViewProjection);
        sum.Add(scene.ToShadow);
        sum.Add(scene.ToSun);
        sum.Add(scene.Sun);
        sum.Add(scene.Sky);
        sum.Add(scene.Ground);
        sum.Add(scene.Mist);
        sum.Add(scene.MistRange);
        camera.Still.Describe(ref sum);
        var last = content;
        content = sum.ToHashCode();
        return content == last && camera.Still.Count > 0;
    }

    private void Fit(RenderTarget picture)
    {
        if (shown?.Colors == picture)
            return;
        Free();
        kept = new GpuTarget(device, new RenderTarget(picture.Width, picture.Height));
        solid = new GpuTarget(device, new RenderTarget(picture.Width, picture.Height) { IsSmooth = false });
        small = new GpuTarget(device, kept.Colors!, solid);
        shown = new GpuTarget(device, picture, solid);
        flat = new GpuTarget(device, picture, null);
    }

    private void Keep(Camera camera, SceneValues scene)
    {
        shadows.SetSoft(true);
        device.Shaders.IsSoft = true;
        device.SetScene(scene);
        sampled ??= GpuTarget.WithSamples(device, kept.Width, kept.Height, Samples);
        sampled.TakeSamples();
        Clear(sampled, camera.Background!.Value);
        painter.Draw(camera.Still);
        device.Shaders.IsSoft = false;
        device.State.BindSamples(sampled.SampledColors);
        smooth.Set("_Samples", Samples);
        Begin(kept);
        device.Cover(smooth);

        // Moving things have one sample a pixel, so they are hidden by a depth of that kind.
        device.Gl.ColorMask(false, false, false, false);
        Clear(kept, Color.Black);
        painter.Draw(camera.Still);
        device.Gl.ColorMask(true, true, true, true);
    }

    /// <summary>Numbers, names and bars, which come last and ignore depth, stay as sharp as the interface.</summary>
    private void DrawSmaller(Camera camera, SceneValues scene)
    {
        // Only whole pixels can be drawn on: what they cover beyond the share shows more of the world.
        var fit = new Vector2(small.Width, small.Height) * Smaller / new Vector2(Part(small.Width, Smaller), Part(small.Height, Smaller));
        var shrink = Matrix4x4.CreateScale(fit.X, fit.Y, 1) with { M41 = fit.X - 1, M42 = fit.Y - 1 };
        var labels = painter.FindLabels(camera.List);
        DrawAnew(camera, scene with { ViewProjection = scene.ViewProjection * shrink, Pixel = scene.Pixel / Smaller }, small, Smaller, labels);
        Begin(flat);
        stretch.MainTexture = small.Colors;
        stretch.Set("_Size", new Vector4(Smaller));
        device.Cover(stretch);

        // A piece of work that does more than copy is drawn the slow way.
        device.State.EndPiece();
        device.SetScene(scene);
        painter.Draw(camera.List, labels, camera.List.Count);
    }

    /// <summary>Draws all that the camera sees.</summary>
    /// <param name="size">The share of the target's width and height that is drawn on, from its lower left corner.</param>
    /// <param name="end">The place in the order of the camera's list where drawing ends.</param>
    private void DrawAnew(Camera camera, in SceneValues scene, GpuTarget target, float size, int end)
    {
        device.SetScene(scene);

        // All of it: ink lines at the edge of the share look at the pixel beyond.
        Clear(solid, camera.Background!.Value);
        Begin(solid, size);
        var still = Solids(camera.Still);
        var moving = Solids(camera.List);
        patches.Clear(Part(solid.Width, size), Part(solid.Height, size));
        Mark(camera.Still, still, scene, isInkOnly: true);
        Mark(camera.List, moving, scene, isInkOnly: true);
        var isWhole = camera.Background.Value.A >= 1 && Part(solid.Height, size) <= MostLinesForFineInk;
        if (!isWhole || !patches.TakeAll())
            target.CopyColors(solid);
        DrawInk(isWhole ? wholeInk : ink, target, size);
        painter.Draw(camera.Still, still, camera.Still.Count);
        painter.Draw(camera.List, moving, end);
    }

    /// <summary>Draws the solid things of a list and answers the place of the first one that isn't.</summary>
    private int Solids(DrawList list)
    {
        var end = painter.FindClear(list);
        painter.Draw(list, 0, end);
        return end;
    }

    /// <summary>Notes where the solid things of a list are seen.</summary>
    /// <param name="isInkOnly">Those without ink lines are on the picture already.</param>
    private void Mark(DrawList list, int solids, in SceneValues scene, bool isInkOnly)
    {
        for (var place = 0; place < solids; place++)
        {
            ref readonly var item = ref list.InOrder(place);
            if (item.Mesh is { } mesh && (mesh.HasInk || !isInkOnly))
                patches.Add(mesh, item.Transform * scene.ViewProjection);
        }
    }

    /// <summary>Brings the marked things onto the picture with their ink lines.</summary>
    private void DrawInk(Material look, GpuTarget target, float size)
    {
        Begin(target, size);
        look.MainTexture = solid.Colors;
        look.Set("_Size", new Vector4(Part(target.Width, size) / (float)target.Width, Part(target.Height, size) / (float)target.Height, 0, 0));
        painter.Draw(patches.Cover(look));
    }

    private void Begin(GpuTarget target, float size = 1)
    {
        device.State.BindFramebuffer(target.Handle);
        device.State.SetViewport(0, 0, Part(target.Width, size), Part(target.Height, size));
    }

    /// <summary>So many pixels are drawn for a share of a length, and one more, which is looked at when the share is stretched.</summary>
    private static int Part(int length, float size) => Math.Min(length, (int)MathF.Ceiling(length * size) + 1);

    private void Clear(GpuTarget target, Color color)
    {
        Begin(target);
        device.Clear(color);
    }
}
