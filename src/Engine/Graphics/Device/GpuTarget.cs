using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>Something to draw into: a color picture with a depth of its own, with several samples a pixel on request.</summary>
internal sealed class GpuTarget
{
    private readonly GraphicsDevice device;
    private uint depth;

    /// <summary>Draws into a texture that can be shown afterwards.</summary>
    public GpuTarget(GraphicsDevice device, Texture texture)
        : this(device, texture.Width, texture.Height, 1)
    {
        Colors = texture;
        device.Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, device.Find(texture), 0);
        Check();
    }

    /// <summary>Draws into a texture and shares the depth of another target, or has none.</summary>
    public GpuTarget(GraphicsDevice device, Texture texture, GpuTarget? other)
    {
        this.device = device;
        Width = texture.Width;
        Height = texture.Height;
        Samples = 1;
        Colors = texture;
        Handle = device.Gl.GenFramebuffer();
        device.State.BindFramebuffer(Handle);
        if (other != null)
            device.Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, other.depth);
        device.Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, device.Find(texture), 0);
        Check();
    }

    private GpuTarget(GraphicsDevice device, int width, int height, int samples)
    {
        this.device = device;
        Samples = samples;
        Width = width;
        Height = height;
        TakeDepth();
    }

    ~GpuTarget() => GiveBack();

    /// <summary>Gives its memory back, but not the texture it draws into.</summary>
    public void Free()
    {
        if (Handle == 0)
            return;
        GC.SuppressFinalize(this);
        GiveBack();
        Handle = 0;
        depth = 0;
        SampledColors = 0;
    }

    /// <summary>Has the memory for its samples again if that was given back.</summary>
    public void TakeSamples()
    {
        if (Handle != 0)
            return;
        GC.ReRegisterForFinalize(this);
        TakeDepth();
        TakeColors();
    }

    public uint Handle { get; private set; }

    /// <summary>The texture it draws into, when it keeps one sample a pixel.</summary>
    public Texture? Colors { get; }

    /// <summary>The colors of all samples, when it keeps several apart.</summary>
    public uint SampledColors { get; private set; }

    public int Samples { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Keeps several samples a pixel, which are brought together afterwards.</summary>
    public static GpuTarget WithSamples(GraphicsDevice device, int width, int height, int samples)
    {
        var target = new GpuTarget(device, width, height, samples);
        target.TakeColors();
        return target;
    }

    /// <summary>Takes over the colors of a target of the same size, pixel by pixel.</summary>
    public void CopyColors(GpuTarget from) => Copy(from, device.Find(from.Colors), device.Find(Colors), CopyImageSubDataTarget.Texture2D, ClearBufferMask.ColorBufferBit);

    public void CopyDepth(GpuTarget from) => Copy(from, from.depth, depth, CopyImageSubDataTarget.Renderbuffer, ClearBufferMask.DepthBufferBit);

    /// <summary>Processors copy memory several times faster than they draw one picture onto another.</summary>
    private void Copy(GpuTarget from, uint source, uint target, CopyImageSubDataTarget kind, ClearBufferMask what)
    {
        var gl = device.Gl;
        if (device.CopiesImages)
        {
            device.State.EndPiece();
            gl.CopyImageSubData(source, kind, 0, 0, 0, 0, target, kind, 0, 0, 0, 0, (uint)Width, (uint)Height, 1);
            return;
        }

        device.State.BindFramebuffer(Handle);
        device.State.SetViewport(0, 0, Width, Height);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from.Handle);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, what, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Handle);
    }

    private void TakeDepth()
    {
        var gl = device.Gl;
        Handle = gl.GenFramebuffer();
        device.State.BindFramebuffer(Handle);
        depth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, Samples > 1 ? (uint)Samples : 0, InternalFormat.DepthComponent24, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, depth);
    }

    private void TakeColors()
    {
        var gl = device.Gl;
        SampledColors = gl.GenTexture();
        device.State.BindSamples(SampledColors);
        gl.TexImage2DMultisample(TextureTarget.Texture2DMultisample, (uint)Samples, InternalFormat.Rgba8, (uint)Width, (uint)Height, true);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2DMultisample, SampledColors, 0);
        Check();
    }

    private void Check()
    {
        var status = device.Gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"A drawing target of {Width} x {Height} can't be made: {status}.");
    }

    private void GiveBack()
    {
        device.Discard(GpuResource.Framebuffer, Handle);
        if (depth != 0)
            device.Discard(GpuResource.Renderbuffer, depth);
        if (SampledColors != 0)
            device.Discard(GpuResource.Texture, SampledColors);
    }
}
