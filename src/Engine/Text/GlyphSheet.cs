namespace Hufu.Engine;

/// <summary>A texture that is filled with letters in rows from the top.</summary>
internal sealed class GlyphSheet
{
    private const int Side = 1024;

    /// <summary>Free pixels around each letter, so that neighboring letters aren't mixed when the texture is interpolated.</summary>
    private const int Gap = 1;

    private int x = Gap;
    private int y = Gap;
    private int rowHeight;

    public Texture Texture { get; } = new(Side, Side, new byte[Side * Side]) { Name = "letters", IsCoverage = true };

    /// <summary>Copies the picture of a letter onto the sheet. Returns false if there is no space left.</summary>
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
            coverage.Slice(row * stride, width).CopyTo(pixels.AsSpan((y + row) * Side + x));

        uv = new Rect((float)x / Side, 1 - (float)(y + height) / Side, (float)width / Side, (float)height / Side);
        x += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        Texture.Changed(y, height);
        return true;
    }
}
