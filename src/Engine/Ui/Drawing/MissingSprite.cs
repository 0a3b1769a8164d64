/*
 * Picks a replacement from the shared atlas by the wanted proportions, and falls back to a framed
 * picture drawn once in code if the atlas lacks it.
 */
using System.Numerics;

namespace Hufu.Engine;

/// <summary>Provides a replacement for sprites that no atlas contains, so that there is never an empty space.</summary>
internal static class MissingSprite
{
    private const int Side = 24;
    private const int Rim = 8;

    private static readonly AtlasSprite drawn = Draw();

    public static AtlasSprite For(Vector2 size)
    {
        // The sides may differ by a fifth of the longer one: 100 by 80 counts as square, 100 by 79
        // doesn't.
        var isSquare = Math.Abs(size.X - size.Y) <= 0.2f * Math.Max(size.X, size.Y);
        return Atlas.Shared.Find(isSquare ? "Unknown" : "Plate") ?? drawn;
    }

    private static AtlasSprite Draw()
    {
        var pixels = new byte[Side * Side * 4];
        for (var y = 0; y < Side; y++)
        {
            for (var x = 0; x < Side; x++)
            {
                // Distance to the nearest side, so 0 and 1 give a frame two pixels wide.
                var edge = Math.Min(Math.Min(x, Side - 1 - x), Math.Min(y, Side - 1 - y));
                ReadOnlySpan<byte> color = edge is 0 or 1 ? [0x8B, 0x63, 0x30, 0xFF] : [0x1B, 0x27, 0x2D, 0xDC];
                color.CopyTo(pixels.AsSpan((y * Side + x) * 4));
            }
        }

        return AtlasSprite.Whole("missing", new Texture(Side, Side, pixels)) with { Border = new SpriteBorder(Rim, Rim, Rim, Rim) };
    }
}
