using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>Something to draw into: a color picture with a depth of its own, with several samples a pixel on request.</summary>
internal sealed class GpuTarget
{
    private readonly GraphicsDevice device;
    private readonly uint[] buffers;

    /// <summary>Draws into a texture that can be shown afterwards.</summary>
    public GpuTarget(GraphicsDevice device, Texture texture)
        : this(device, texture.Width, texture.Height, 0, texture)
    {
    }

    /// <summary>Draws into a buffer of its own, that has to be copied to be seen.</summary>
    public GpuTarget(GraphicsDevice device, int width, int height, int samples)
        : this(device, width, height, samples, null)
    {
    }

    private GpuTarget(GraphicsDevice device, int width, int height, int samples, Texture? texture)
    {
        this.device = device;
        Width = width;
        Height = height;
        var gl = device.Gl;
        Handle = gl.GenFramebuffer();
        device.State.BindFramebuffer(Handle);
        var depth = Buffer(InternalFormat.DepthComponent24, samples);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, depth);
        if (texture != null)
        {
            buffers = [depth];
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, device.Find(texture), 0);
        }
        else
        {
            var color = Buffer(InternalFormat.Rgba8, samples);
            buffers = [depth, color];
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, color);
        }

        var status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"A drawing target of {width} x {height} can't be made: {status}.");
    }

    ~GpuTarget()
    {
        device.Discard(GpuResource.Framebuffer, Handle);
        foreach (var buffer in buffers ?? [])
            device.Discard(GpuResource.Renderbuffer, buffer);
    }

    public uint Handle { get; }

    public int Width { get; }

    public int Height { get; }

    private uint Buffer(InternalFormat format, int samples)
    {
        var gl = device.Gl;
        var buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)Width, (uint)Height);
        return buffer;
    }
}
