using System.Buffers.Binary;
using System.Runtime.InteropServices;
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

    /// <summary>The same picture at half the width and height. Its colors must be multiplied by alpha, so that edges stay clean.</summary>
    internal static Texture Halve(Texture picture)
    {
        const uint Pairs = 0x00FF00FF;
        var (width, height) = (picture.Width / 2, picture.Height / 2);
        var pixels = new byte[width * height * 4];
        var source = MemoryMarshal.Cast<byte, uint>(picture.Pixels);
        var target = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        for (var y = 0; y < height; y++)
        {
            var upper = source.Slice(2 * y * picture.Width, 2 * width);
            var lower = source.Slice((2 * y + 1) * picture.Width, 2 * width);
            for (var x = 0; x < width; x++)
            {
                var (a, b, c, d) = (upper[2 * x], upper[2 * x + 1], lower[2 * x], lower[2 * x + 1]);
                var even = (a & Pairs) + (b & Pairs) + (c & Pairs) + (d & Pairs) + 0x00020002;
                var odd = (a >> 8 & Pairs) + (b >> 8 & Pairs) + (c >> 8 & Pairs) + (d >> 8 & Pairs) + 0x00020002;
                target[y * width + x] = (even >> 2 & Pairs) | (odd >> 2 & Pairs) << 8;
            }
        }

        return new Texture(width, height, pixels) { IsMultiplied = true };
    }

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
