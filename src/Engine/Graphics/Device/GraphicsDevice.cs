using System.Collections.Concurrent;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Draws all cameras with OpenGL, first onto a picture of its own, so that screenshots, snapshots and the window show the
/// same.
/// </summary>
internal sealed unsafe class GraphicsDevice : IDisposable
{
    private readonly ConcurrentQueue<(GpuResource Kind, uint Handle)> discarded = [];
    private readonly Texture white = new(1, 1, [255, 255, 255, 255]);
    private readonly ListPainter painter;
    private readonly uint sceneValues;
    private RenderTarget picture = new(1, 1);

    public GraphicsDevice(GL gl)
    {
        Gl = gl;
        State = new DeviceState(gl);
        Shaders = new ShaderLibrary(this);
        painter = new ListPainter(this);
        sceneValues = gl.GenBuffer();
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, sceneValues);
        gl.Enable(EnableCap.ScissorTest);
        Current = this;
    }

    public static GraphicsDevice? Current { get; private set; }

    public GL Gl { get; }

    public DeviceState State { get; }

    public ShaderLibrary Shaders { get; }

    /// <summary>The texture's number on the graphics card, with its newest pixels; plain white for none.</summary>
    public uint Find(Texture? texture)
    {
        texture ??= white;
        if (texture.Gpu is not { } gpu || !gpu.BelongsTo(this))
            texture.Gpu = gpu = new GpuTexture(this, texture);
        gpu.Update(texture);
        return gpu.Handle;
    }

    public void DrawFrame()
    {
        FreeDiscarded();
        FitPicture();
        Open(picture);
        Clear(Color.Black);
        var cameras = Camera.Running;
        for (var i = 0; i < cameras.Count; i++)
            Draw(cameras[i]);
    }

    /// <summary>Copies the picture into the window and fills the bars around it.</summary>
    public void ShowPicture()
    {
        var place = Screen.Picture;
        var (width, height) = ((int)Screen.WindowSize.X, (int)Screen.WindowSize.Y);
        State.BindFramebuffer(0);
        State.SetViewport(0, 0, width, height);
        if (picture.Width != width || picture.Height != height)
            Clear(Color.Black);
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Gpu!.Target!.Handle);
        Gl.BlitFramebuffer(
            0, 0, picture.Width, picture.Height,
            (int)place.X, (int)place.Y, (int)place.Right, (int)place.Top,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
    }

    public Texture ReadPicture() => Read(picture);

    /// <summary>A copy of what was drawn into a target, as plain data.</summary>
    public Texture Read(RenderTarget target)
    {
        Open(target);
        var pixels = new byte[target.Width * target.Height * 4];
        var row = target.Width * 4;
        fixed (byte* data = pixels)
        {
            for (var y = 0; y < target.Height; y++)
                Gl.ReadPixels(0, target.Height - 1 - y, (uint)target.Width, 1, PixelFormat.Rgba, PixelType.UnsignedByte, data + y * row);
        }

        return new Texture(target.Width, target.Height, pixels);
    }

    /// <summary>Takes back something of the graphics card's; may be called from any thread.</summary>
    public void Discard(GpuResource kind, uint handle) => discarded.Enqueue((kind, handle));

    public void Dispose()
    {
        if (Current == this)
            Current = null;
    }

    private void Draw(Camera camera)
    {
        camera.Collect();
        var target = camera.Target ?? picture;
        Open(target);
        var area = camera.Viewport;
        State.SetViewport(
            (int)MathF.Round(area.X * target.Width),
            (int)MathF.Round(area.Y * target.Height),
            (int)MathF.Round(area.Width * target.Width),
            (int)MathF.Round(area.Height * target.Height));
        if (camera.Background is { } background)
            Clear(background);
        SetScene(camera);
        painter.Draw(camera.List);
    }

    private void SetScene(Camera camera)
    {
        var values = new SceneValues
        {
            ViewProjection = camera.ViewProjection,
            Eye = new Vector4(camera.Node.Position, (float)(Time.RealNow % 3600)),
        };
        Gl.BindBuffer(BufferTargetARB.UniformBuffer, sceneValues);
        Gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(SceneValues), &values, BufferUsageARB.StreamDraw);
    }

    private void Open(RenderTarget target)
    {
        Find(target);
        var gpu = target.Gpu!.Target ??= new GpuTarget(this, target);
        State.BindFramebuffer(gpu.Handle);
        State.SetViewport(0, 0, target.Width, target.Height);
    }

    private void Clear(Color color)
    {
        State.SetDepth(tests: true, writes: true);
        Gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    private void FitPicture()
    {
        var (width, height) = ((int)Screen.Picture.Width, (int)Screen.Picture.Height);
        if (picture.Width != width || picture.Height != height)
            picture = new RenderTarget(width, height);
    }

    private void FreeDiscarded()
    {
        while (discarded.TryDequeue(out var resource))
        {
            State.Forget(resource.Kind, resource.Handle);
            switch (resource.Kind)
            {
                case GpuResource.Texture:
                    Gl.DeleteTexture(resource.Handle);
                    break;
                case GpuResource.Buffer:
                    Gl.DeleteBuffer(resource.Handle);
                    break;
                case GpuResource.VertexArray:
                    Gl.DeleteVertexArray(resource.Handle);
                    break;
                case GpuResource.Framebuffer:
                    Gl.DeleteFramebuffer(resource.Handle);
                    break;
                case GpuResource.Renderbuffer:
                    Gl.DeleteRenderbuffer(resource.Handle);
                    break;
            }
        }
    }
}
