using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Sets the state of the graphics API, such as the current shader and the bound textures. Remembers what was set, to avoid sending unchanged values
/// to the driver.
/// </summary>
internal sealed class DeviceState(GL gl)
{
    /// <summary>
    /// Texture unit that is only used to upload textures. On any other unit, an upload could replace a texture that the next draw call needs.
    /// </summary>
    public const int UploadUnit = 6;

    public const int ShadowUnit = 7;

    /// <summary>Texture unit for multisampled textures.</summary>
    public const int SamplesUnit = 5;

    private readonly uint[] textures = new uint[8];
    private readonly Backlog backlog = new(gl);
    private uint program;
    private uint vertexArray;
    private uint framebuffer;
    private int activeUnit;
    private BlendMode? blend;
    private bool? testsDepth;
    private bool? writesDepth;
    private bool? isClosed;
    private (int X, int Y, int Width, int Height) viewport;

    public void Use(uint wanted)
    {
        if (program == wanted)
            return;
        program = wanted;
        gl.UseProgram(wanted);
    }

    public void BindVertexArray(uint wanted)
    {
        if (vertexArray == wanted)
            return;
        vertexArray = wanted;
        gl.BindVertexArray(wanted);
    }

    public void BindTexture(int unit, uint wanted)
    {
        var isBound = textures[unit] == wanted;
        if (!isBound || unit == UploadUnit)
            Activate(unit);
        if (isBound)
            return;
        textures[unit] = wanted;
        gl.BindTexture(TextureTarget.Texture2D, wanted);
    }

    public void BindSamples(uint wanted)
    {
        Activate(SamplesUnit);
        gl.BindTexture(TextureTarget.Texture2DMultisample, wanted);
    }

    /// <summary>Sets whether neighboring pixels of a texture are interpolated. Turn this off to save time if the texture isn't scaled.</summary>
    public void SetMixed(uint texture, bool isMixed)
    {
        var filter = (int)(isMixed ? GLEnum.Linear : GLEnum.Nearest);
        BindTexture(UploadUnit, texture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
    }

    public void BindFramebuffer(uint wanted)
    {
        if (framebuffer == wanted)
            return;
        framebuffer = wanted;
        EndPiece();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, wanted);
    }

    /// <summary>
    /// Ends the current batch of drawing commands, and waits until the previous batch has been drawn. This saves memory on computers without a
    /// graphics card, because fewer commands wait in memory. On other computers, the method does nothing.
    /// </summary>
    /// <remarks>Some commands make the driver start drawing, for example binding another framebuffer. Always call this method before such a command.
    /// Otherwise, the driver could free the data of the current batch while still using the data, and crash.</remarks>
    public void EndPiece()
    {
        if (Quality.HasNoCard)
            backlog.EndPiece();
    }

    public void SetViewport(int x, int y, int width, int height)
    {
        if (viewport == (x, y, width, height))
            return;
        viewport = (x, y, width, height);
        gl.Viewport(x, y, (uint)width, (uint)height);
        gl.Scissor(x, y, (uint)width, (uint)height);
    }

    public void SetBlend(BlendMode wanted)
    {
        if (blend == wanted)
            return;
        blend = wanted;
        if (wanted == BlendMode.Opaque)
        {
            gl.Disable(EnableCap.Blend);
            return;
        }

        gl.Enable(EnableCap.Blend);
        switch (wanted)
        {
            case BlendMode.Add:
                gl.BlendFuncSeparate(BlendingFactor.One, BlendingFactor.One, BlendingFactor.Zero, BlendingFactor.One);
                break;
            case BlendMode.Multiply:
                gl.BlendFuncSeparate(BlendingFactor.DstColor, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.Zero, BlendingFactor.One);
                break;
            default:
                gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
                break;
        }
    }

    public void SetDepth(bool tests, bool writes)
    {
        if (testsDepth != tests)
        {
            testsDepth = tests;
            if (tests)
                gl.Enable(EnableCap.DepthTest);
            else
                gl.Disable(EnableCap.DepthTest);
        }

        if (writesDepth == writes)
            return;
        writesDepth = writes;
        gl.DepthMask(writes);
    }

    /// <summary>Sets whether only the outer sides of triangles are drawn. This is enough for closed solids.</summary>
    public void SetClosed(bool wanted)
    {
        if (isClosed == wanted)
            return;
        isClosed = wanted;
        gl.CullFace(TriangleFace.Front);
        if (wanted)
            gl.Enable(EnableCap.CullFace);
        else
            gl.Disable(EnableCap.CullFace);
    }

    private void Activate(int unit)
    {
        if (activeUnit == unit)
            return;
        activeUnit = unit;
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
    }

    /// <summary>
    /// Notes that a texture, vertex array or framebuffer is no longer bound. Call this when the object is deleted. Otherwise, a new object with the
    /// same handle would wrongly count as bound.
    /// </summary>
    public void Forget(GpuResource kind, uint handle)
    {
        switch (kind)
        {
            case GpuResource.Texture:
                textures.AsSpan().Replace(handle, 0u);
                break;
            case GpuResource.VertexArray when vertexArray == handle:
                vertexArray = 0;
                break;
            case GpuResource.Framebuffer when framebuffer == handle:
                framebuffer = 0;
                break;
        }
    }
}
