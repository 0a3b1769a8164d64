namespace Hufu.Engine;

/// <summary>Stands in for pictures that no atlas holds: a quiet plate that fits any size, so that nothing is ever an empty hole.</summary>
internal static class MissingSprite
{
    private const int Side = 24;
    private const int Rim = 8;

    private static readonly SpriteFrame drawn = Draw();

    /// <summary>The atlas may bring its own: "missing_icon" for squares, "missing_frame" for the rest.</summary>
    public static SpriteFrame For(float width, float height)
    {
        var name = Math.Abs(width - height) <= 0.2f * Math.Max(width, height) ? "missing_icon" : "missing_frame";
        return Atlas.Shared.Find(name) ?? drawn;
    }

    private static SpriteFrame Draw()
    {
        var pixels = new byte[Side * Side * 4];
        for (var y = 0; y < Side; y++)
        {
            for (var x = 0; x < Side; x++)
            {
                var edge = Math.Min(Math.Min(x, Side - 1 - x), Math.Min(y, Side - 1 - y));
                ReadOnlySpan<byte> color = edge is 0 or 1 ? [0x8B, 0x63, 0x30, 0xFF] : [0x1B, 0x27, 0x2D, 0xDC];
                color.CopyTo(pixels.AsSpan((y * Side + x) * 4));
            }
        }

        var texture = new Texture(Side, Side, pixels) { Name = "missing" };
        return new SpriteFrame("missing", texture, new Rect(0, 0, Side, Side), Sides.All(Rim), 0, Side * 2, Side * 2);
    }
}
