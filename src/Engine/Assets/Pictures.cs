using System.Buffers.Binary;
using SkiaSharp;

namespace Hufu.Engine;

/// <summary>Turns picture files into textures; any thread may do it.</summary>
public static class Pictures
{
    /// <summary>Reads a PNG, JPEG or WebP file.</summary>
    public static Texture Read(byte[] file, string name = "")
    {
        using var codec = SKCodec.Create(new SKMemoryStream(file)) ?? throw new InvalidDataException($"'{name}' is no picture.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* target = pixels)
            {
                if (codec.GetPixels(info, (nint)target) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                    throw new InvalidDataException($"The picture '{name}' is damaged.");
            }
        }

        return new Texture(info.Width, info.Height, pixels) { Name = name };
    }

    /// <summary>Reads a picture file from the disk beside the game.</summary>
    public static Loading<Texture> LoadAsync(string path) => new(() =>
    {
        var texture = Read(File.ReadAllBytes(path), path);
        return () => texture;
    });

    /// <summary>Reads a picture as the content builder packs it: width, height, then the pixels, ready for the device.</summary>
    internal static Texture Unpack(ReadOnlySpan<byte> file, string name)
    {
        var width = BinaryPrimitives.ReadInt32LittleEndian(file);
        var height = BinaryPrimitives.ReadInt32LittleEndian(file[4..]);
        var pixels = file[8..];
        if (pixels.Length != (long)width * height * 4)
            throw new InvalidDataException($"The picture '{name}' is damaged.");
        return new Texture(width, height, pixels.ToArray()) { Name = name, IsMultiplied = true, SmallCopies = 2 };
    }
}
