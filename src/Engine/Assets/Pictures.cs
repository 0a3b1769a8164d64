using System.Buffers.Binary;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Hufu.Engine;

/// <summary>Creates textures from picture files. Can be used from any thread.</summary>
public static class Pictures
{
    private const int PackedHeadSize = 8;
    private const int PixelSize = 4;

    /// <summary>
    /// Maximum number of smaller versions of a picture. The first version has half the width and height of the original, the second has a quarter.
    /// </summary>
    private const int MostHalvings = 2;

    /// <summary>Pictures with fewer rows than this get no mipmaps. They are color tables, which are never drawn at a smaller size.</summary>
    private const int FewRows = 32;

    /// <summary>Largest width or height that every graphics device supports.</summary>
    private const int LongestSide = 8192;

    private const int MostPixels = 4096 * 8192;

    /// <summary>Reads a PNG, JPEG or WebP file. The pixels are only unpacked when they are needed.</summary>
    public static Texture Read(byte[] file, string name = "") => Read(name, () => new MemoryStream(file));

    internal static Texture Read(string name, Func<Stream> open)
    {
        using var codec = Open(open, name);
        var size = codec.Info.Size;
        var half = codec.GetScaledDimensions(0.5f);
        return new Texture(size.Width, size.Height)
        {
            Name = name,
            Unpack = () => ReadPixels(open, name, size),
            MakeHalf = new SKSizeI(half.Width * 2, half.Height * 2) == size
                ? () => new Texture(half.Width, half.Height) { Name = name, Unpack = () => ReadPixels(open, name, half) }
                : null,
        };
    }

    /// <summary>Reads a picture file from the disk in the background.</summary>
    public static Loading<Texture> LoadAsync(string path) => new(() =>
    {
        var texture = Read(File.ReadAllBytes(path), path);
        UnpackBeside(texture);
        return () => texture;
    });

    /// <summary>Frees the pictures that haven't been drawn since the last call. They are loaded again when they are drawn.</summary>
    public static void ForgetUnseen() => GraphicsDevice.Current?.Pictures.FreeUnseen();

    /// <summary>Frees the pixel buffers that are kept for reuse. Call this before a garbage collection; any thread may do so.</summary>
    public static void ForgetRooms() => PixelRooms.Clear();

    /// <summary>
    /// Unpacks the pixels of a texture now. Background threads call this, so that the game doesn't have to unpack them when it first draws the
    /// texture. Does nothing if the game runs without graphics.
    /// </summary>
    internal static void UnpackBeside(Texture texture)
    {
        if (GraphicsDevice.Current != null)
            texture.Lend();
    }

    /// <summary>
    /// Creates a texture from a picture file that the content builder has written. Only reads the width and the height, which are at the beginning of
    /// the file. The pixels are read later, when they are needed.
    /// </summary>
    internal static Texture ReadPacked(string name, Func<Stream> open)
    {
        Span<byte> head = stackalloc byte[PackedHeadSize];
        using (var file = open())
            file.ReadExactly(head);
        return MakePacked(name, open, BinaryPrimitives.ReadInt32LittleEndian(head), BinaryPrimitives.ReadInt32LittleEndian(head[4..]), halvings: 0);
    }

    /// <summary>Halves the width and height: each new pixel is the average of four. Source and target may be the same memory.</summary>
    internal static void Halve(ReadOnlySpan<uint> pixels, Span<uint> halved, int width, int height)
    {
        for (var row = 0; row < height / 2; row++)
        {
            var upper = pixels.Slice(row * 2 * width, width);
            var lower = pixels.Slice((row * 2 + 1) * width, width);
            var target = halved.Slice(row * (width / 2), width / 2);
            for (var x = 0; x < target.Length; x++)
                target[x] = Mean(upper[x * 2], upper[x * 2 + 1], lower[x * 2], lower[x * 2 + 1]);
        }
    }

    private static Texture MakePacked(string name, Func<Stream> open, int width, int height, int halvings)
    {
        var shownWidth = width >> halvings;
        var shownHeight = height >> halvings;
        return new Texture(shownWidth, shownHeight)
        {
            Name = name,
            IsMultiplied = true,
            SmallCopies = height < FewRows ? 0 : MostHalvings - halvings,
            Unpack = () => ReadPixels(open, width, height, halvings),
            MakeHalf = halvings < MostHalvings && (shownWidth | shownHeight) % 2 == 0 ? () => MakePacked(name, open, width, height, halvings + 1) : null,
        };
    }

    /// <summary>
    /// Returns the average color of four pixels. Adds up only two of the four channels at a time, so that the sum of one channel can't overflow into
    /// the next.
    /// </summary>
    private static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint parts = 0xFF00FF;
        var low = (a & parts) + (b & parts) + (c & parts) + (d & parts) + 0x20002;
        var high = (a >> 8 & parts) + (b >> 8 & parts) + (c >> 8 & parts) + (d >> 8 & parts) + 0x20002;
        return low >> 2 & parts | (high >> 2 & parts) << 8;
    }

    /// <summary>
    /// Reads the pixels of a picture. If the picture is to be scaled down, this is done a few rows at a time, so that the full-size picture is never
    /// in memory.
    /// </summary>
    private static byte[] ReadPixels(Func<Stream> open, int width, int height, int halvings)
    {
        using var file = open();
        file.ReadExactly(stackalloc byte[PackedHeadSize]);
        var pixels = PixelRooms.Take((width >> halvings) * (height >> halvings) * PixelSize);
        if (halvings == 0)
        {
            file.ReadExactly(pixels);
            return pixels;
        }

        var rows = new byte[(width << halvings) * PixelSize];
        for (var filled = 0; filled < pixels.Length;)
        {
            file.ReadExactly(rows);
            var pixelsOfRows = MemoryMarshal.Cast<byte, uint>(rows.AsSpan());
            for (var done = 0; done < halvings; done++)
                Halve(pixelsOfRows, pixelsOfRows, width >> done, 1 << halvings - done);
            var row = rows.AsSpan(0, (width >> halvings) * PixelSize);
            row.CopyTo(pixels.AsSpan(filled));
            filled += row.Length;
        }

        return pixels;
    }

    /// <summary>Opens a picture and checks its size, because even a small file can contain a picture that is too large for memory.</summary>
    private static SKCodec Open(Func<Stream> open, string name)
    {
        using var file = open();
        using var content = SKData.Create(file);
        var codec = SKCodec.Create(content) ?? throw new InvalidDataException($"'{name}' is no picture.");
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        if (Math.Max(width, height) <= LongestSide && width * height <= MostPixels)
            return codec;
        codec.Dispose();
        throw new InvalidDataException($"The picture '{name}' is too large: {width} x {height}.");
    }

    private static unsafe byte[] ReadPixels(Func<Stream> open, string name, SKSizeI size)
    {
        using var codec = Open(open, name);
        var info = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = PixelRooms.Take(info.BytesSize);
        fixed (byte* target = pixels)
        {
            if (codec.GetPixels(info, (nint)target) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                throw new InvalidDataException($"The picture '{name}' is damaged.");
        }

        return pixels;
    }
}
