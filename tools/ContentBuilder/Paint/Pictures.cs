using System.Buffers.Binary;
using Hufu.ContentBuilder.Build;
using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>Converts painted pictures to assets.</summary>
public static class Pictures
{
    /// <summary>Adds a picture under a path without extension, and disposes it.</summary>
    public static void Add(this Package package, string path, SKBitmap picture) =>
        package.Add(path + ".rgba", Pack(picture));

    /// <summary>
    /// Returns the width and height as little-endian 32-bit numbers, followed by the rows from top to bottom. Each pixel has four bytes, with its
    /// colors multiplied by alpha. Compressed by the archive, this format loads four times faster than PNG.
    /// </summary>
    private static byte[] Pack(SKBitmap picture)
    {
        using (picture)
        {
            var row = picture.Width * 4;
            var data = new byte[8 + row * picture.Height];
            BinaryPrimitives.WriteInt32LittleEndian(data, picture.Width);
            BinaryPrimitives.WriteInt32LittleEndian(data.AsSpan(4), picture.Height);
            var info = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var pixels = picture.PeekPixels();
            unsafe
            {
                fixed (byte* target = &data[8]) pixels.ReadPixels(info, (nint)target, row);
            }
            return data;
        }
    }
}
