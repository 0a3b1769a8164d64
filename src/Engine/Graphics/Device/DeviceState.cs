using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// What the graphics card is set to. Every draw states all that it needs here, and only differences are sent: so no pass
/// can leave something behind for the next one.
/// </summary>
internal sealed class DeviceState(GL gl)
{
    /// <summary>Pictures are sent through a place of their own, so that a draw that is being prepared keeps its textures.</summary>
    public const int UploadUnit = 6;

    public const int ShadowUnit = 7;

    /// <summary>Where the samples of a target are read.</summary>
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

    /// <summary>Chooses whether a texture's neighbouring pixels are mixed. Where each is shown by itself, that would be work for nothing.</summary>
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
    /// Lets a processor that draws begin to fill what it was given. Comes before all that makes the driver end a piece by itself, since nobody
    /// would hold that one's fence (<see cref="Backlog"/>).
    /// </summary>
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

    /// <summary>Of closed solids only the outer sides are drawn.</summary>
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

    /// <summary>A deleted object's number may be given to a new one: it counts as not bound.</summary>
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
