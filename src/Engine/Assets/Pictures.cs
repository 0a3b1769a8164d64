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
}
