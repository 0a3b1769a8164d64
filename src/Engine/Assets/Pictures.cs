using System.Buffers.Binary;
using SkiaSharp;

namespace Hufu.Engine;

/// <summary>Turns picture files into textures; any thread may do it.</summary>
public static class Pictures
{
    private const int PackedHeadSize = 8;

    /// <summary>What every graphics device takes.</summary>
    private const int LongestSide = 8192;

    private const int MostPixels = 4096 * 8192;

    /// <summary>Reads a PNG, JPEG or WebP file. Its pixels wait until somebody looks at them.</summary>
    public static Texture Read(byte[] file, string name = "") => Read(name, () => new MemoryStream(file));

    internal static Texture Read(string name, Func<Stream> open)
    {
        using var codec = Open(open, name);
        var (size, half) = (codec.Info.Size, codec.GetScaledDimensions(0.5f));
        return new Texture(size.Width, size.Height)
        {
            Name = name,
            Unpack = () => ReadPixels(open, name, size),
            UnpackHalf = new SKSizeI(half.Width * 2, half.Height * 2) == size ? () => ReadPixels(open, name, half) : null,
        };
    }

    /// <summary>Reads a picture file from the disk beside the game.</summary>
    public static Loading<Texture> LoadAsync(string path) => new(() =>
    {
        var texture = Read(File.ReadAllBytes(path), path);
        UnpackBeside(texture);
        return () => texture;
    });

    /// <summary>Lets go of pictures that nobody has seen since the last call. They come back when they are drawn again.</summary>
    public static void ForgetUnseen() => GraphicsDevice.Current?.Pictures.FreeUnseen();

    /// <summary>What is loaded beside the game has its pixels ready, if anything is drawn at all.</summary>
    internal static void UnpackBeside(Texture texture)
    {
        if (GraphicsDevice.Current != null)
            texture.Lend();
    }

    /// <summary>Reads a picture as the content builder packs it: width, height, then the pixels, ready for the device. They wait too.</summary>
    internal static Texture ReadPacked(string name, Func<Stream> open)
    {
        Span<byte> head = stackalloc byte[PackedHeadSize];
        using (var file = open())
            file.ReadExactly(head);
        var width = BinaryPrimitives.ReadInt32LittleEndian(head);
        var height = BinaryPrimitives.ReadInt32LittleEndian(head[4..]);
        return new Texture(width, height) { Name = name, IsMultiplied = true, SmallCopies = 2, Unpack = () => ReadPixels(open, width * height * 4) };
    }

    private static byte[] ReadPixels(Func<Stream> open, int size)
    {
        using var file = open();
        file.ReadExactly(stackalloc byte[PackedHeadSize]);
        var pixels = PixelRooms.Take(size);
        file.ReadExactly(pixels);
        return pixels;
    }

    /// <summary>A small file can hold a picture for which no machine has room.</summary>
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
