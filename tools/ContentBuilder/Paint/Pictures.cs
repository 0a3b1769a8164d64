using System.Buffers.Binary;
using Hufu.ContentBuilder.Build;
using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>Turns painted pictures into assets.</summary>
public static class Pictures
{
    /// <summary>Adds a picture under its path without extension, and lets go of it.</summary>
    public static void Add(this Package package, string path, SKBitmap picture) =>
        package.Add(path + ".rgba", Pack(picture));

    /// <summary>
    /// Width and height as little-endian 32-bit numbers, then the rows from the top, four bytes a pixel, colours
    /// multiplied by alpha. Packed by the archive this loads four times faster than PNG.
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
