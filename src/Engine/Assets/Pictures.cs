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
    public static Texture Read(byte[] file, string name = "")
    {
        using var codec = Open(file, name);
        return new Texture(codec.Info.Width, codec.Info.Height)
        {
            Name = name,
            Unpack = () =>
            {
                using var again = Open(file, name);
                return Decode(again, name);
            },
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
    private static SKCodec Open(byte[] file, string name)
    {
        var codec = SKCodec.Create(new SKMemoryStream(file)) ?? throw new InvalidDataException($"'{name}' is no picture.");
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        if (Math.Max(width, height) <= LongestSide && width * height <= MostPixels)
            return codec;
        codec.Dispose();
        throw new InvalidDataException($"The picture '{name}' is too large: {width} x {height}.");
    }

    private static unsafe byte[] Decode(SKCodec codec, string name)
    {
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = PixelRooms.Take(info.BytesSize);
        fixed (byte* target = pixels)
        {
            if (codec.GetPixels(info, (nint)target) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                throw new InvalidDataException($"The picture '{name}' is damaged.");
        }

        return pixels;
    }
}
