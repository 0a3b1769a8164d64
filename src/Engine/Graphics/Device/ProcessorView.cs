using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Draws a camera's view if the game uses software rendering. This is slow, so the class avoids drawing everything in each frame. While the camera
/// rests, it reuses a stored picture of all objects that never move, and only draws the moving objects. While the camera moves, it draws the world at
/// a smaller size and scales the picture up.
/// </summary>
internal sealed class ProcessorView(GraphicsDevice device, ListPainter painter, ShadowPass shadows)
{
    /// <summary>Number of samples per pixel for objects that never move. More samples make their edges smoother.</summary>
    private const int Samples = 4;

    /// <summary>
    /// Maximum height, in pixels, of a picture whose dark outlines can be drawn with a faster shader. This shader only draws outlines that are one
    /// pixel wide. Taller pictures may need thicker outlines, so they use a slower shader.
    /// </summary>
    private const int MostLinesForFineInk = 1619;

    /// <summary>While the camera moves, a smaller picture is drawn and scaled up. This is its size relative to the full picture.</summary>
    private const float Smaller = 0.75f;

    /// <summary>
    /// Number of seconds without movement after which the camera counts as resting. Shorter stops don't count, because they often happen while the
    /// player drags the land.
    /// </summary>
    private const double SecondsToSettle = 0.1;

    /// <summary>
    /// The memory of <see cref="sampled"/> is freed when the view hasn't changed for this number of seconds. The memory is only needed for a moment
    /// each time the camera stops. But the player often moves and stops the camera several times in a row. Keeping the memory for a while avoids
    /// allocating it again at each stop.
    /// </summary>
    private const double SecondsBetweenStrokes = 2;

    private readonly Material smooth = new("Screen/Finish");
    private readonly Material ink = new("Screen/Ink");
    private readonly Material wholeInk = new("Screen/Ink Whole");
    private readonly Material stretch = new("Screen/Copy");
    private readonly InkPatches patches = new();

    /// <summary>
    /// A finished picture of all objects that never move, with its depth buffer. It is reused in every frame while the camera rests.
    /// </summary>
    private GpuTarget kept = null!;

    /// <summary>
    /// A picture of the opaque objects without their dark outlines. <see cref="DrawInk"/> copies this picture and adds the outlines. While the camera
    /// rests, this picture contains only the moving objects. The objects that never move are then in <see cref="kept"/>.
    /// </summary>
    private GpuTarget solid = null!;

    /// <summary>
    /// A smaller picture of the world. While the camera moves, this picture is drawn and scaled up to full size. It uses the same texture as <see
    /// cref="kept"/>, so drawing it destroys the picture in <see cref="kept"/>.
    /// </summary>
    private GpuTarget small = null!;

    /// <summary>
    /// The framebuffer of the final picture that is used while the camera rests. It shares the depth buffer of <see cref="solid"/>, which contains
    /// the depth of all opaque objects. Transparent objects that are drawn into this framebuffer are therefore hidden where an opaque object is in
    /// front of them. Null before the first frame and after a call of <see cref="Free"/>.
    /// </summary>
    private GpuTarget? shown;

    /// <summary>
    /// The framebuffer of the final picture, used while the camera moves. It has no depth buffer, so drawing is faster than with <see cref="shown"/>.
    /// No depth buffer is needed, because the world has already been drawn into <see cref="small"/>. Only the scaled-up picture of the world is drawn
    /// here, with labels and bars on top.
    /// </summary>
    private GpuTarget flat = null!;

    /// <summary>
    /// The static objects are first drawn into this picture, with several samples per pixel. The samples are then combined into <see cref="kept"/>,
    /// so that edges look smooth. This picture needs much memory, so it is freed when the view hasn't changed for two seconds.
    /// </summary>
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

            // Mark all areas with opaque moving objects, even if the objects have no dark outlines. DrawInk only copies the marked areas to the final
            // picture, so an object in an unmarked area would be missing.
            Mark(camera.List, figures, scene, onlyOutlined: false);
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

    /// <summary>
    /// Frees the memory for multisampling if the view hasn't changed for two seconds. Call this in every frame, even if there is no active camera.
    /// </summary>
    public void Tidy()
    {
        if (Time.RealNow - lastChange >= SecondsBetweenStrokes)
            sampled?.Free();
    }

    /// <summary>Frees all memory. Called when the size of the picture changes.</summary>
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

    /// <summary>Whether the static objects, the camera, the light and the shadows are unchanged since the last frame.</summary>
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

        // Fill the depth buffer, so that static objects hide the moving objects behind them.
        device.Gl.ColorMask(false, false, false, false);
        Clear(kept, Color.Black);
        painter.Draw(camera.Still);
        device.Gl.ColorMask(true, true, true, true);
    }

    /// <summary>Draws the world at a smaller size and scales it up. Labels and bars are drawn at full size, so that they stay sharp.</summary>
    private void DrawSmaller(Camera camera, SceneValues scene)
    {
        // The smaller picture of the world has extra pixels at its edge, which the player won't see (see Part). Shrink the view slightly, so that it
        // ends before these pixels. Otherwise, the edge of the view would be cut off.
        var viewSize = new Vector2(small.Width, small.Height) * Smaller;
        var pictureSize = new Vector2(Part(small.Width, Smaller), Part(small.Height, Smaller));
        var fit = viewSize / pictureSize;
        var shrink = Matrix4x4.CreateScale(fit.X, fit.Y, 1) with { M41 = fit.X - 1, M42 = fit.Y - 1 };
        var labels = painter.FindLabels(camera.List);
        DrawAnew(camera, scene with { ViewProjection = scene.ViewProjection * shrink, Pixel = scene.Pixel / Smaller }, small, Smaller, labels);
        Begin(flat);
        stretch.MainTexture = small.Colors;
        stretch.Set("_Size", new Vector4(Smaller));
        device.Cover(stretch);

        // End the batch of drawing commands here, so that the labels are drawn in a separate batch. This is much faster with software rendering.
        device.State.EndPiece();
        device.SetScene(scene);
        painter.Draw(camera.List, labels, camera.List.Count);
    }

    /// <summary>Draws everything that the camera sees. Doesn't reuse the stored picture of the static objects.</summary>
    /// <param name="size">Size of the picture, as a fraction of the target's width and height. A smaller picture is drawn in the lower left corner of
    /// the target.</param>
    /// <param name="end">Number of items to draw from <see cref="Camera.List"/>. The caller draws the remaining items, if there are any.</param>
    private void DrawAnew(Camera camera, in SceneValues scene, GpuTarget target, float size, int end)
    {
        device.SetScene(scene);

        // Clear the whole picture, even if only a part of it is drawn now. Dark outlines depend on the neighbouring pixels, so old pixels beside this
        // part could cause wrong outlines.
        Clear(solid, camera.Background!.Value);
        Begin(solid, size);
        var still = Solids(camera.Still);
        var moving = Solids(camera.List);
        patches.Clear(Part(solid.Width, size), Part(solid.Height, size));
        Mark(camera.Still, still, scene, onlyOutlined: true);
        Mark(camera.List, moving, scene, onlyOutlined: true);
        var isWhole = camera.Background.Value.A >= 1 && Part(solid.Height, size) <= MostLinesForFineInk;
        if (!isWhole || !patches.TakeAll())
            target.CopyColors(solid);
        DrawInk(isWhole ? wholeInk : ink, target, size);
        painter.Draw(camera.Still, still, camera.Still.Count);
        painter.Draw(camera.List, moving, end);
    }

    /// <summary>
    /// Draws only the opaque objects of a list, which come first in the drawing order. Returns their number, so that the caller can draw the
    /// remaining objects later.
    /// </summary>
    private int Solids(DrawList list)
    {
        var end = painter.FindClear(list);
        painter.Draw(list, 0, end);
        return end;
    }

    /// <summary>Marks the parts of the picture where opaque objects are. <see cref="DrawInk"/> only draws in these parts.</summary>
    /// <param name="solidCount">Number of opaque objects in the list. They come first in the drawing order.</param>
    /// <param name="onlyOutlined">Whether to ignore objects without dark outlines.</param>
    private void Mark(DrawList list, int solidCount, in SceneValues scene, bool onlyOutlined)
    {
        for (var place = 0; place < solidCount; place++)
        {
            ref readonly var item = ref list.InOrder(place);
            if (item.Mesh is { } mesh && (mesh.HasInk || !onlyOutlined))
                patches.Add(mesh, item.Transform * scene.ViewProjection);
        }
    }

    /// <summary>
    /// Copies the picture <see cref="solid"/> to the target, and adds dark outlines to the objects in it. Only draws in the areas that are marked in
    /// <see cref="patches"/>.
    /// </summary>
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

    /// <summary>
    /// Returns how many pixels of a texture's width or height to draw for a picture of the given size. If the picture doesn't fill the texture, the
    /// scene is drawn one pixel beyond the picture's edge. The player never sees this pixel itself, but scaling up mixes it into the edge. Without
    /// it, old content of the texture would be mixed in instead.
    /// </summary>
    /// <param name="length">Width or height of the texture in pixels.</param>
    /// <param name="size">Size of the picture as a fraction of the texture's size.</param>
    private static int Part(int length, float size) => Math.Min(length, (int)MathF.Ceiling(length * size) + 1);

    private void Clear(GpuTarget target, Color color)
    {
        Begin(target);
        device.Clear(color);
    }
}
