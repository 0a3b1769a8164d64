using System.Buffers;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>A texture's copy on the graphics card. Colors are multiplied by alpha there, so that edges stay clean when pictures are stretched.</summary>
internal sealed unsafe class GpuTexture
{
    private readonly GraphicsDevice device;
    private int version;

    public GpuTexture(GraphicsDevice device, Texture texture)
    {
        this.device = device;
        var gl = device.Gl;
        Handle = gl.GenTexture();
        Bind();
        var smallest = texture.HasSmallCopies ? 4 : 0;
        var near = texture.IsSmooth ? GLEnum.Linear : GLEnum.Nearest;
        var far = texture.HasSmallCopies ? GLEnum.LinearMipmapLinear : near;
        var edge = texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge;
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, smallest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)near);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)far);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)edge);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        texture.ChangedRows = (0, texture.Height);
    }

    ~GpuTexture() => device.Discard(GpuResource.Texture, Handle);

    public uint Handle { get; }

    /// <summary>Set when cameras draw into the texture.</summary>
    public GpuTarget? Target { get; set; }

    public bool BelongsTo(GraphicsDevice other) => device == other;

    public void Update(Texture texture)
    {
        if (version == texture.Version)
            return;
        version = texture.Version;
        var (first, end) = texture.ChangedRows;
        texture.ChangedRows = (texture.Height, 0);
        if (texture.Pixels == null || end <= first)
            return;
        var length = (end - first) * texture.Width;
        var rows = ArrayPool<uint>.Shared.Rent(length);
        Multiply(texture, first, end, rows);
        Bind();
        fixed (uint* data = rows)
            device.Gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, texture.Height - end, (uint)texture.Width, (uint)(end - first), PixelFormat.Rgba, PixelType.UnsignedByte, data);
        ArrayPool<uint>.Shared.Return(rows);
        if (texture.HasSmallCopies)
            device.Gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    private void Bind() => device.State.BindTexture(0, Handle);

    /// <summary>Writes the rows from the lowest to the highest, as the graphics card counts them.</summary>
    private static void Multiply(Texture texture, int first, int end, uint[] target)
    {
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(texture.Pixels);
        var at = 0;
        for (var row = end - 1; row >= first; row--)
        {
            foreach (var pixel in pixels.Slice(row * texture.Width, texture.Width))
            {
                var alpha = pixel >> 24;
                target[at++] = alpha == 255 ? pixel : Multiply(pixel, alpha);
            }
        }
    }

    private static uint Multiply(uint pixel, uint alpha)
    {
        if (alpha == 0)
            return 0;
        var redAndBlue = (pixel & 0xFF00FF) * alpha + 0x800080;
        redAndBlue = redAndBlue + (redAndBlue >> 8 & 0xFF00FF) >> 8 & 0xFF00FF;
        var green = (pixel >> 8 & 0xFF) * alpha + 0x80;
        green = green + (green >> 8) >> 8;
        return alpha << 24 | green << 8 | redAndBlue;
    }
}
