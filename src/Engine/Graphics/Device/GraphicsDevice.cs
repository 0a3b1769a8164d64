using System.Collections.Concurrent;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Draws all cameras with OpenGL. The cameras draw into an offscreen picture first, so that screenshots and the window show the same.
/// </summary>
internal sealed unsafe class GraphicsDevice : IDisposable
{
    private readonly ConcurrentQueue<(GpuResource Kind, uint Handle)> discarded = [];
    private readonly Texture white = new(1, 1, [255, 255, 255, 255]);
    private readonly ListPainter painter;
    private readonly uint sceneValues;
    private readonly int mostSamples;

    /// <summary>The method <see cref="Draw"/> as a delegate. The delegate is stored, so that no frame has to create a new one.</summary>
    private readonly Action<Camera> draw;
    private readonly ShadowPass shadowPass;
    private readonly ProcessorView processorView;
    private readonly Material finish = new("Screen/Finish");
    private readonly Material finishSingle = new("Screen/Finish Single");
    private readonly Material copy = new("Screen/Copy");
    private readonly Material blurring = new("Screen/Blur");
    private RenderTarget picture = new(1, 1);
    private RenderTarget? open;
    private bool openIsSampled;
    private bool openIsInked;

    /// <summary>True if nothing has been drawn onto <see cref="picture"/> in this frame yet.</summary>
    private bool pictureIsFresh;

    public GraphicsDevice(GL gl)
    {
        Gl = gl;
        State = new DeviceState(gl);
        Shaders = new ShaderLibrary(this);
        painter = new ListPainter(this);
        shadowPass = new ShadowPass(this);
        processorView = new ProcessorView(this, painter, shadowPass);
        sceneValues = gl.GenBuffer();
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, sceneValues);
        gl.Enable(EnableCap.ScissorTest);
        gl.DepthFunc(DepthFunction.Lequal);
        CopiesImages = gl.IsExtensionPresent("GL_ARB_copy_image");
        ReleasesCompiler = gl.IsExtensionPresent("GL_ARB_ES2_compatibility");
        mostSamples = Math.Min(gl.GetInteger(GLEnum.MaxSamples), gl.GetInteger(GLEnum.MaxColorTextureSamples));
        draw = Draw;

        const uint NoResource = 0;

        // The first call of each delete function allocates memory. Let this happen now instead of during the game.
        foreach (var kind in Enum.GetValues<GpuResource>())
            Delete(kind, NoResource);
        if (ReleasesCompiler)
            gl.ReleaseShaderCompiler();
        Current = this;
    }

    public static GraphicsDevice? Current { get; private set; }

    public string? Name => Gl.GetStringS(StringName.Renderer);

    /// <summary>Whether the driver renders in software because there is no graphics card. Drawing must then be much cheaper.</summary>
    public bool IsSoftware => Name is { } name
        && (name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader") || name.Contains("GDI Generic"));

    /// <summary>
    /// Whether the graphics driver can copy one image directly to another. With software rendering, this is several times faster than drawing the
    /// image.
    /// </summary>
    public bool CopiesImages { get; }

    /// <summary>Whether the graphics driver has a command that frees the memory of its shader compiler.</summary>
    public bool ReleasesCompiler { get; }

    public GL Gl { get; }

    public DeviceState State { get; }

    public ShaderLibrary Shaders { get; }

    public PictureStore Pictures { get; } = new();

    public bool HasPicture => picture.Gpu?.Target != null;

    /// <summary>Returns the handle of a texture after uploading its latest pixels. Returns a white texture for null.</summary>
    public uint Find(Texture? texture)
    {
        texture ??= white;
        if (texture.Gpu is { IsFree: false } known && known.BelongsTo(this))
        {
            known.Update(texture);
            PictureStore.See(known);
            return known.Handle;
        }

        var made = new GpuTexture(this, texture);
        texture.Gpu = made;
        made.Update(texture);
        Pictures.Add(made);
        return made.Handle;
    }

    public void DrawFrame()
    {
        processorView.Tidy();
        Pictures.Tidy();
        Shaders.Tidy();
        FreeDiscarded();
        FitPicture();
        pictureIsFresh = true;
        var cameras = Camera.Running;
        for (var i = 0; i < cameras.Count; i++)
            Guard.Run(draw, cameras[i]);
        if (pictureIsFresh)
            Open(picture, isSampled: false);
        Close();
    }

    /// <summary>
    /// Draws what a camera sees: into the camera's target texture if it has one, otherwise into the picture that is shown in the window.
    /// </summary>
    public void Draw(Camera camera)
    {
        camera.Collect();
        var shadows = camera == Camera.Interface ? null : shadowPass.Draw(camera, painter);
        var target = camera.Target ?? picture;
        if (Quality.HasNoCard && target == picture && pictureIsFresh && camera is { Background: not null, Viewport: { Width: 1, Height: 1 } })
        {
            processorView.Draw(camera, picture, SceneValues.For(camera, picture.Width, picture.Height, shadows));
            pictureIsFresh = false;
            return;
        }

        var isFresh = target == picture ? pictureIsFresh : camera.Background != null;
        Open(target, camera != Camera.Interface && (isFresh || target == open && openIsSampled));
        var area = camera.Viewport;
        var (width, height) = ((int)MathF.Round(area.Width * target.Width), (int)MathF.Round(area.Height * target.Height));
        State.SetViewport((int)MathF.Round(area.X * target.Width), (int)MathF.Round(area.Y * target.Height), width, height);
        Clear(camera.Background);
        openIsInked = false;
        SetScene(SceneValues.For(camera, width, height, shadows));
        var still = 0;
        var moving = 0;
        if (openIsSampled && camera is { Background.A: 1, Viewport: { Width: 1, Height: 1 }, Still.Count: > 0 })
        {
            still = painter.FindClear(camera.Still);
            moving = painter.FindClear(camera.List);
            painter.Draw(camera.Still, 0, still);
            painter.Draw(camera.List, 0, moving);
            DrawInk(target);
        }

        painter.Draw(camera.Still, still, camera.Still.Count);
        painter.Draw(camera.List, moving, camera.List.Count);
        if (target != picture)
            Close();
    }

    /// <summary>Copies the picture into the window and fills the bars around it with black.</summary>
    public void ShowPicture()
    {
        var (width, height) = ((int)Screen.WindowSize.X, (int)Screen.WindowSize.Y);
        State.BindFramebuffer(0);
        State.SetViewport(0, 0, width, height);
        if (Screen.Picture.Size != Screen.WindowSize)
            Clear(Color.Black);
        var place = Screen.Picture;
        State.SetViewport((int)place.X, (int)place.Y, (int)place.Width, (int)place.Height);
        State.SetMixed(picture.Gpu!.Handle, place.Size != new Vector2(picture.Width, picture.Height));
        copy.MainTexture = picture;
        Cover(copy);
        State.EndPiece();
    }

    /// <summary>Returns the last drawn frame as a texture whose pixels the program can read.</summary>
    public Texture ReadPicture()
    {
        Open(picture, isSampled: false);
        var pixels = new byte[picture.Width * picture.Height * 4];
        var row = picture.Width * 4;
        fixed (byte* data = pixels)
        {
            for (var y = 0; y < picture.Height; y++)
                Gl.ReadPixels(0, picture.Height - 1 - y, (uint)picture.Width, 1, PixelFormat.Rgba, PixelType.UnsignedByte, data + y * row);
        }

        Close();
        return new Texture(picture.Width, picture.Height, pixels);
    }

    /// <summary>Copies the last picture into a target.</summary>
    /// <param name="blur">Radius of the blur in pixels of the target, or 0 for none.</param>
    public void CopyPicture(RenderTarget target, float blur)
    {
        State.SetMixed(Find(picture), isMixed: true);
        copy.MainTexture = picture;
        Fill(target, copy);
        if (blur > 0)
        {
            var between = new RenderTarget(target.Width, target.Height);
            Blur(target, between, new Vector4(blur / target.Width, 0, 0, 0));
            Blur(between, target, new Vector4(0, blur / target.Height, 0, 0));
        }

        Close();
    }

    /// <summary>Frees a resource before the next frame is drawn. May be called from any thread.</summary>
    public void Discard(GpuResource kind, uint handle) => discarded.Enqueue((kind, handle));

    public void Dispose()
    {
        if (Current == this)
            Current = null;
    }

    public void SetScene(SceneValues values)
    {
        Gl.BindBuffer(BufferTargetARB.UniformBuffer, sceneValues);
        Gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(SceneValues), &values, BufferUsageARB.StreamDraw);
    }

    /// <summary>
    /// Ends drawing into the current render target. If the target shows a 3D scene, this method also smooths the edges and adds the dark outlines.
    /// The outlines are left out if <see cref="DrawInk"/> has already drawn them.
    /// </summary>
    public void Close()
    {
        if (open is { } target && openIsSampled)
        {
            var sampled = target.Gpu!.Sampled!;
            if (sampled.Colors == null)
                State.BindSamples(sampled.SampledColors);
            var material = sampled.Colors == null ? finish : finishSingle;
            material.MainTexture = sampled.Colors;
            material.Set("_Samples", sampled.Samples);
            material.Set("_IsInked", openIsInked ? 1 : 0);
            Fill(target, material);
        }

        open = null;
        openIsInked = false;
    }

    /// <summary>Runs a shader over a whole target.</summary>
    public void Fill(RenderTarget target, Material material)
    {
        open = null;
        Open(target, isSampled: false);
        Cover(material);
    }

    /// <summary>Fills the whole current render target by running the material's shader.</summary>
    public void Cover(Material material)
    {
        Shaders.Get(material).Use(material, null);
        painter.DrawOverAll();

        // Remove the texture from the material. The material is kept for later, and would keep the texture in memory too.
        material.MainTexture = null;
    }

    private void Blur(RenderTarget from, RenderTarget to, Vector4 reach)
    {
        blurring.MainTexture = from;
        blurring.Set("_Reach", reach);
        Fill(to, blurring);
    }

    /// <summary>
    /// Draws dark outlines around the opaque objects. Call this before drawing transparent effects such as fire and mist, so that the effects also
    /// cover the outlines. The depth buffer isn't cleared, so effects behind an object stay hidden.
    /// </summary>
    private void DrawInk(RenderTarget target)
    {
        Close();
        Open(target, isSampled: true);
        copy.MainTexture = target;
        Cover(copy);
        openIsInked = true;
    }

    private void Open(RenderTarget target, bool isSampled)
    {
        if (open == target && openIsSampled == isSampled)
            return;
        Close();
        open = target;
        openIsSampled = isSampled;
        Find(target);
        var texture = target.Gpu!;
        var samples = Math.Clamp(Quality.Samples, 1, mostSamples);
        if (isSampled && texture.Sampled?.Samples != samples)
        {
            texture.Sampled = samples == 1
                ? new GpuTarget(this, new RenderTarget(target.Width, target.Height))
                : GpuTarget.WithSamples(this, target.Width, target.Height, samples);
        }

        var buffer = isSampled ? texture.Sampled! : texture.Target ??= new GpuTarget(this, target);
        State.BindFramebuffer(buffer.Handle);
        State.SetViewport(0, 0, target.Width, target.Height);
        if (target != picture || !pictureIsFresh)
            return;
        pictureIsFresh = false;
        Clear(Color.Black);
    }

    /// <summary>Clears the depth, and also the colors if a color is given.</summary>
    public void Clear(Color? color)
    {
        State.SetDepth(tests: true, writes: true);
        var what = ClearBufferMask.DepthBufferBit;
        if (color is { } ground)
        {
            what |= ClearBufferMask.ColorBufferBit;
            Gl.ClearColor(ground.R * ground.A, ground.G * ground.A, ground.B * ground.A, ground.A);
        }

        Gl.Clear(what);
    }

    private void FitPicture()
    {
        var scale = Math.Min(1, Quality.MostLines / Screen.Picture.Height);
        var (width, height) = ((int)MathF.Round(Screen.Picture.Width * scale), (int)MathF.Round(Screen.Picture.Height * scale));
        if (picture.Width == width && picture.Height == height)
            return;
        processorView.Free();
        picture.Gpu?.Free();
        picture = new RenderTarget(width, height);
    }

    private void FreeDiscarded()
    {
        while (discarded.TryDequeue(out var resource))
        {
            State.Forget(resource.Kind, resource.Handle);
            Delete(resource.Kind, resource.Handle);
        }
    }

    private void Delete(GpuResource kind, uint handle)
    {
        switch (kind)
        {
            case GpuResource.Texture:
                Gl.DeleteTexture(handle);
                break;
            case GpuResource.Buffer:
                Gl.DeleteBuffer(handle);
                break;
            case GpuResource.VertexArray:
                Gl.DeleteVertexArray(handle);
                break;
            case GpuResource.Framebuffer:
                Gl.DeleteFramebuffer(handle);
                break;
            case GpuResource.Renderbuffer:
                Gl.DeleteRenderbuffer(handle);
                break;
        }
    }
}
