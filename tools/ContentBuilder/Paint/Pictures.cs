using System.Buffers.Binary;
using Hufu.ContentBuilder.Build;
using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>Adds pictures to a bundle in the format that the game loads.</summary>
public static class Pictures
{
    /// <summary>Adds a picture and disposes it. The path has no extension.</summary>
    public static void Add(this Package package, string path, SKBitmap picture) =>
        package.Add(path + ".rgba", Pack(picture));

    /// <summary>
    /// Returns the content of an .rgba file: width and height as little-endian 32-bit numbers, then the pixels row by row from the top. A pixel has
    /// four bytes, and its colors are multiplied by alpha. The game loads this format four times faster than PNG.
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
