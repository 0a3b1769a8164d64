using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>A framebuffer with a color texture and usually a depth buffer. It can be multisampled.</summary>
internal sealed class GpuTarget
{
    private readonly GraphicsDevice device;
    private uint depth;

    /// <summary>Creates a framebuffer that draws into a texture.</summary>
    public GpuTarget(GraphicsDevice device, Texture texture)
        : this(device, texture.Width, texture.Height, 1)
    {
        Colors = texture;
        device.Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, device.Find(texture), 0);
        Check();
    }

    /// <summary>Creates a framebuffer that draws into a texture.</summary>
    /// <param name="other">The framebuffer whose depth buffer is shared. If null, there is no depth buffer.</param>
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

    /// <summary>Frees the memory of the framebuffer, but not the texture in <see cref="Colors"/>.</summary>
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

    /// <summary>Allocates the memory of a multisampled framebuffer again after <see cref="Free"/>. Does nothing if the memory wasn't freed.</summary>
    public void TakeSamples()
    {
        if (Handle != 0)
            return;
        GC.ReRegisterForFinalize(this);
        TakeDepth();
        TakeColors();
    }

    public uint Handle { get; private set; }

    /// <summary>The texture that the framebuffer draws into, or null if it is multisampled.</summary>
    public Texture? Colors { get; }

    /// <summary>The multisampled color texture, or 0 if there is only one sample per pixel.</summary>
    public uint SampledColors { get; private set; }

    public int Samples { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Creates a multisampled framebuffer. Its samples must be merged into another framebuffer afterwards.</summary>
    public static GpuTarget WithSamples(GraphicsDevice device, int width, int height, int samples)
    {
        var target = new GpuTarget(device, width, height, samples);
        target.TakeColors();
        return target;
    }

    /// <summary>Copies the colors of a framebuffer of the same size.</summary>
    public void CopyColors(GpuTarget from) => Copy(from, device.Find(from.Colors), device.Find(Colors), CopyImageSubDataTarget.Texture2D, ClearBufferMask.ColorBufferBit);

    public void CopyDepth(GpuTarget from) => Copy(from, from.depth, depth, CopyImageSubDataTarget.Renderbuffer, ClearBufferMask.DepthBufferBit);

    /// <summary>
    /// Copies the image data directly if possible: with software rendering this is several times faster than drawing one picture onto another.
    /// </summary>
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
