namespace Hufu.Engine;

/// <summary>A texture that fills with letters from the top, in rows.</summary>
internal sealed class GlyphSheet
{
    private const int Side = 1024;

    /// <summary>Free pixels around each letter, so that smoothing does not mix neighbours.</summary>
    private const int Gap = 1;

    private int x = Gap;
    private int y = Gap;
    private int rowHeight;

    public GlyphSheet()
    {
        var pixels = new byte[Side * Side * 4];
        for (var i = 0; i < pixels.Length; i += 4)
            pixels[i] = pixels[i + 1] = pixels[i + 2] = 255;
        Texture = new Texture(Side, Side, pixels) { Name = "letters" };
    }

    public Texture Texture { get; }

    /// <summary>Copies a picture of coverage onto the sheet; false when there is no room left.</summary>
    public bool TryAdd(ReadOnlySpan<byte> coverage, int stride, int width, int height, out Rect uv)
    {
        uv = default;
        if (x + width + Gap > Side)
        {
            x = Gap;
            y += rowHeight + Gap;
            rowHeight = 0;
        }

        if (width + 2 * Gap > Side || y + height + Gap > Side)
            return false;
        var pixels = Texture.Pixels!;
        for (var row = 0; row < height; row++)
        {
            var target = ((y + row) * Side + x) * 4 + 3;
            for (var column = 0; column < width; column++)
                pixels[target + column * 4] = coverage[row * stride + column];
        }

        uv = new Rect((float)x / Side, 1 - (float)(y + height) / Side, (float)width / Side, (float)height / Side);
        x += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        Texture.Changed(y, height);
        return true;
    }
}
