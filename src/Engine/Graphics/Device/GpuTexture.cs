using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// The copy of a texture on the graphics device. Its colors are multiplied by alpha, so that edges stay clean when the picture is scaled.
/// </summary>
internal sealed unsafe class GpuTexture
{
    private const int RowsAtOnce = 128;

    private readonly GraphicsDevice device;

    /// <summary>
    /// Size in bytes on the graphics device, without the mipmaps. The garbage collector is told this size, so that it frees unused textures in time.
    /// </summary>
    private readonly long size;
    private readonly int width;
    private readonly int height;

    /// <summary>
    /// Whether the texture is stored with half the picture's width and height. Each stored pixel is the average of four pixels. This saves time on
    /// computers without a graphics card.
    /// </summary>
    private readonly bool isHalved;
    private readonly int copies;
    private int version;

    public GpuTexture(GraphicsDevice device, Texture texture)
    {
        this.device = device;
        isHalved = texture.IsHalved;
        (width, height) = isHalved ? (texture.Width / 2, texture.Height / 2) : (texture.Width, texture.Height);
        size = Math.Max(1, width * height * (texture.IsCoverage ? 1L : 4L));
        GC.AddMemoryPressure(size);
        var gl = device.Gl;
        Handle = gl.GenTexture();
        Bind();
        var near = texture.IsSmooth ? GLEnum.Linear : GLEnum.Nearest;
        copies = isHalved ? 0 : Math.Min(texture.SmallCopies, BitOperations.Log2((uint)Math.Min(width, height)));
        var far = near;
        if (copies > 0)
            far = Quality.HasNoCard ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear;
        var edge = texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge;
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, copies);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)near);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)far);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)edge);
        if (texture.IsCoverage)
        {
            foreach (var part in (ReadOnlySpan<TextureParameterName>)[TextureParameterName.TextureSwizzleR, TextureParameterName.TextureSwizzleG, TextureParameterName.TextureSwizzleB, TextureParameterName.TextureSwizzleA])
                gl.TexParameter(TextureTarget.Texture2D, part, (int)GLEnum.Red);
        }

        var (kind, format) = texture switch
        {
            { IsCoverage: true } => (InternalFormat.R8, PixelFormat.Red),

            // Store the colors in the window's order: blue, green, red. With another order, copying a picture to the window is many times slower on
            // computers without a graphics card. Don't use Rgba8 here, because the driver would then store red first.
            RenderTarget => (InternalFormat.Rgba, PixelFormat.Bgra),
            _ => (InternalFormat.Rgba8, PixelFormat.Rgba),
        };
        for (var copy = 0; copy <= copies; copy++)
            gl.TexImage2D(TextureTarget.Texture2D, copy, kind, (uint)(width >> copy), (uint)(height >> copy), 0, format, PixelType.UnsignedByte, null);
        texture.ChangedRows = (0, texture.Height);
    }

    ~GpuTexture() => GiveBack();

    public uint Handle { get; }

    public long Size => size;

    /// <summary>Time when the texture was last drawn, in real seconds since the process started.</summary>
    public double LastSeen { get; set; }

    /// <summary>
    /// Whether the texture can be freed to save memory, because its pixels can be unpacked again when they are needed. False for sprite sheets, which
    /// are needed all the time.
    /// </summary>
    public bool CanComeBack { get; private set; }

    /// <summary>
    /// Whether the texture was uploaded ahead of time, so that no frame has to wait for it. Such textures are kept until <see
    /// cref="Pictures.ForgetUnseen"/> is called.
    /// </summary>
    public bool IsPrepared { get; set; }

    public bool IsFree { get; private set; }

    /// <summary>The framebuffer that draws into the texture, or null if nothing was drawn into it yet.</summary>
    public GpuTarget? Target { get; set; }

    /// <summary>
    /// 3D scenes are first drawn into this framebuffer, and then copied to the texture. The framebuffer can have several samples per pixel, which
    /// makes edges smooth.
    /// </summary>
    public GpuTarget? Sampled { get; set; }

    /// <summary>Frees all its memory immediately.</summary>
    public void Free()
    {
        IsFree = true;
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
        var wasSent = version > 0;
        version = texture.Version;
        CanComeBack = texture is { Unpack: not null, IsDouble: false };
        var (first, end) = texture.ChangedRows;
        texture.ChangedRows = (texture.Height, 0);
        if (end <= first || texture.Lend() is not { } pixels)
            return;
        if (wasSent)
            device.State.EndPiece();
        Bind();
        if (isHalved && pixels.Length > size)
            SendHalf(texture, pixels);
        else if (texture.IsCoverage)
            SendCoverage(pixels, first, end);
        else
            SendRows(texture, pixels, first, Math.Min(end, height));
        if (copies > 0 && Quality.HasNoCard)
            SendCopies(texture, pixels);
        else if (copies > 0)
            device.Gl.GenerateMipmap(TextureTarget.Texture2D);
        texture.LetGo();
    }

    private void GiveBack()
    {
        device.Discard(GpuResource.Texture, Handle);
        GC.RemoveMemoryPressure(size);
    }

    private void Bind() => device.State.BindTexture(DeviceState.UploadUnit, Handle);

    /// <summary>Scales the picture down to half its width and height, and uploads the result.</summary>
    private void SendHalf(Texture texture, byte[] content)
    {
        var pixels = new uint[width * height];
        Pictures.Halve(MemoryMarshal.Cast<byte, uint>(content), pixels, texture.Width, texture.Height);
        SendRows(texture, MemoryMarshal.AsBytes<uint>(pixels), 0, height);
    }

    /// <summary>Calculates and uploads the mipmaps. The driver could calculate them too, but this would be slow with software rendering.</summary>
    private void SendCopies(Texture texture, byte[] content)
    {
        var pixels = new uint[(width >> 1) * (height >> 1)];
        ReadOnlySpan<uint> larger = MemoryMarshal.Cast<byte, uint>(content);
        for (var copy = 1; copy <= copies; copy++)
        {
            Pictures.Halve(larger, pixels, width >> copy - 1, height >> copy - 1);
            SendRows(texture, MemoryMarshal.AsBytes<uint>(pixels), 0, height >> copy, copy);
            larger = pixels;
        }
    }

    private void SendRows(Texture texture, ReadOnlySpan<byte> content, int first, int end, int copy = 0)
    {
        for (var last = end; last > first; last -= RowsAtOnce)
            Send(texture, content, Math.Max(first, last - RowsAtOnce), last, copy);
    }

    /// <summary>Uploads some rows in reverse order, because the graphics API counts them from the bottom.</summary>
    private void Send(Texture texture, ReadOnlySpan<byte> content, int first, int end, int copy)
    {
        var width = this.width >> copy;
        var height = this.height >> copy;
        var pixels = MemoryMarshal.Cast<byte, uint>(content);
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
            device.Gl.TexSubImage2D(TextureTarget.Texture2D, copy, 0, height - end, (uint)width, (uint)(end - first), PixelFormat.Rgba, PixelType.UnsignedByte, data);
        ArrayPool<uint>.Shared.Return(rows);
    }

    private void SendCoverage(byte[] pixels, int first, int end)
    {
        var rows = ArrayPool<byte>.Shared.Rent((end - first) * width);
        for (var row = first; row < end; row++)
            pixels.AsSpan(row * width, width).CopyTo(rows.AsSpan((end - 1 - row) * width));
        fixed (byte* data = rows)
            device.Gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, height - end, (uint)width, (uint)(end - first), PixelFormat.Red, PixelType.UnsignedByte, data);
        ArrayPool<byte>.Shared.Return(rows);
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
