using System.Buffers;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>A texture's copy on the graphics card. Colors are multiplied by alpha there, so that edges stay clean when pictures are stretched.</summary>
internal sealed unsafe class GpuTexture
{
    private const int RowsAtOnce = 128;

    /// <summary>Pictures with more pixels than this are large.</summary>
    private const int LargeArea = 1 << 20;

    private readonly GraphicsDevice device;

    /// <summary>
    /// Without a card the picture takes the program's own memory, and no window is so large that sprites show their full
    /// sharpness: half of each side is enough.
    /// </summary>
    private readonly bool isHalved;

    /// <summary>Bytes on the card: the collector sees only this small object.</summary>
    private readonly long size;
    private int version;

    public GpuTexture(GraphicsDevice device, Texture texture)
    {
        this.device = device;
        isHalved = Quality.HasNoCard && texture is { IsMultiplied: true, SmallCopies: > 0 } && texture.Width * texture.Height > LargeArea;
        var (width, height) = isHalved ? (texture.Width / 2, texture.Height / 2) : (texture.Width, texture.Height);
        size = Math.Max(1, width * height * 4L);
        GC.AddMemoryPressure(size);
        var gl = device.Gl;
        Handle = gl.GenTexture();
        Bind();
        var near = texture.IsSmooth ? GLEnum.Linear : GLEnum.Nearest;
        var far = texture.SmallCopies > 0 ? GLEnum.LinearMipmapLinear : near;
        var edge = texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge;
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, texture.SmallCopies);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)near);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)far);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)edge);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        texture.ChangedRows = (0, texture.Height);
    }

    ~GpuTexture() => GiveBack();

    public uint Handle { get; }

    /// <summary>Set when cameras draw into the texture.</summary>
    public GpuTarget? Target { get; set; }

    /// <summary>Where the world is drawn for it with several samples a pixel, before they are brought together.</summary>
    public GpuTarget? Sampled { get; set; }

    /// <summary>Gives all its memory back at once.</summary>
    public void Free()
    {
        GC.SuppressFinalize(this);
        GiveBack();
        Target?.Free();
        Sampled?.Free();
    }

    public bool BelongsTo(GraphicsDevice other) => device == other;

    public void Update(Texture texture)
    {
        if (version == texture.Version)
            return;
        version = texture.Version;
        var (first, end) = texture.ChangedRows;
        texture.ChangedRows = (texture.Height, 0);
        if (end <= first || texture.Pixels == null)
            return;
        var sent = texture;
        if (isHalved)
        {
            sent = Pictures.Halve(texture);
            (first, end) = (0, sent.Height);
        }

        Bind();
        for (var last = end; last > first; last -= RowsAtOnce)
            Send(sent, Math.Max(first, last - RowsAtOnce), last);
        if (texture.SmallCopies > 0)
            device.Gl.GenerateMipmap(TextureTarget.Texture2D);
        texture.ReleasePixels();
    }

    private void GiveBack()
    {
        device.Discard(GpuResource.Texture, Handle);
        GC.RemoveMemoryPressure(size);
    }

    private void Bind() => device.State.BindTexture(DeviceState.UploadUnit, Handle);

    /// <summary>The graphics card counts rows from the lowest.</summary>
    private void Send(Texture texture, int first, int end)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(texture.Pixels);
        var width = texture.Width;
        var rows = ArrayPool<uint>.Shared.Rent((end - first) * width);
        for (var row = first; row < end; row++)
        {
            var target = rows.AsSpan((end - 1 - row) * width, width);
            var source = pixels.Slice(row * width, width);
            if (texture.IsMultiplied)
                source.CopyTo(target);
            else
                Multiply(source, target);
        }

        fixed (uint* data = rows)
            device.Gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, texture.Height - end, (uint)width, (uint)(end - first), PixelFormat.Rgba, PixelType.UnsignedByte, data);
        ArrayPool<uint>.Shared.Return(rows);
    }

    private static void Multiply(ReadOnlySpan<uint> source, Span<uint> target)
    {
        for (var i = 0; i < source.Length; i++)
        {
            var pixel = source[i];
            var alpha = pixel >> 24;
            target[i] = alpha == 255 ? pixel : Multiply(pixel, alpha);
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
