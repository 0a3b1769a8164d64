using System.Buffers.Binary;
using SkiaSharp;

namespace Hufu.Engine;

/// <summary>Turns picture files into textures; any thread may do it.</summary>
public static class Pictures
{
    internal const int PackedHeadSize = 8;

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

    /// <summary>Lets go of large pictures that nobody has seen since the last call. They come back when they are drawn again.</summary>
    public static void ForgetUnseen() => GraphicsDevice.Current?.FreeUnseen();

    /// <summary>What is loaded beside the game has its pixels ready, if anything is drawn at all.</summary>
    internal static void UnpackBeside(Texture texture)
    {
        if (GraphicsDevice.Current != null)
            _ = texture.Pixels;
    }

    /// <summary>Reads a picture as the content builder packs it: width, height, then the pixels, ready for the device.</summary>
    internal static Texture Unpack(ReadOnlySpan<byte> file, string name)
    {
        var width = BinaryPrimitives.ReadInt32LittleEndian(file);
        var height = BinaryPrimitives.ReadInt32LittleEndian(file[4..]);
        if (file.Length == PackedHeadSize)
            return Packed(width, height, pixels: null, name);
        var pixels = file[PackedHeadSize..];
        if (pixels.Length != (long)width * height * 4)
            throw new InvalidDataException($"The picture '{name}' is damaged.");
        return Packed(width, height, pixels.ToArray(), name);
    }

    private static Texture Packed(int width, int height, byte[]? pixels, string name) =>
        new(width, height, pixels) { Name = name, IsMultiplied = true, SmallCopies = 2 };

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
        var pixels = new byte[info.BytesSize];
        fixed (byte* target = pixels)
        {
            if (codec.GetPixels(info, (nint)target) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                throw new InvalidDataException($"The picture '{name}' is damaged.");
        }

        return pixels;
    }
}
