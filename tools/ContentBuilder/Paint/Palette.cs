using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>
/// The colors of all pictures: black lacquer and gold for buttons and frames, silk for the background of texts, and the pigments of old landscape
/// paintings for land and people.
/// </summary>
public static class Palette
{
    public static readonly SKColor Ink = new(0x14, 0x1A, 0x1D);
    public static readonly SKColor LacquerLow = new(0x11, 0x19, 0x1D);
    public static readonly SKColor Lacquer = new(0x1B, 0x27, 0x2D);
    public static readonly SKColor LacquerHigh = new(0x2C, 0x3E, 0x46);

    public static readonly SKColor Silk = new(0xF3, 0xE9, 0xD2);
    public static readonly SKColor SilkShade = new(0xE2, 0xD1, 0xAB);
    public static readonly SKColor SilkLine = new(0xB9, 0x9C, 0x68);

    public static readonly SKColor GoldLight = new(0xFA, 0xE8, 0xB4);
    public static readonly SKColor Gold = new(0xDD, 0xB6, 0x6A);
    public static readonly SKColor GoldDark = new(0x8B, 0x63, 0x30);

    public static readonly SKColor CinnabarLight = new(0xEE, 0x70, 0x4C);
    public static readonly SKColor Cinnabar = new(0xC9, 0x3F, 0x2A);
    public static readonly SKColor CinnabarDark = new(0x85, 0x20, 0x17);

    public static readonly SKColor Azurite = new(0x2C, 0x6C, 0xA0);
    public static readonly SKColor Malachite = new(0x3E, 0x9C, 0x80);
    public static readonly SKColor Ochre = new(0xC8, 0x95, 0x4E);

    /// <summary>Color of the wooden parts of weapons.</summary>
    public static readonly SKColor Shaft = new(0x6E, 0x33, 0x26);

    /// <summary>Color of blades.</summary>
    public static readonly SKColor Steel = new(0xD6, 0xE0, 0xE4);

    /// <summary>Color of text on dark lacquered surfaces, and of text that lies directly over the game world.</summary>
    public static readonly SKColor Text = new(0xF8, 0xF0, 0xDC);
    public static readonly SKColor TextSoft = new(0xBF, 0xC3, 0xB8);

    /// <summary>Color of less important text on silk.</summary>
    public static readonly SKColor InkSoft = new(0x6F, 0x5C, 0x44);

    /// <summary>Color of text on gold.</summary>
    public static readonly SKColor OnGold = new(0x4A, 0x2A, 0x10);

    public static readonly SKColor Good = new(0x7F, 0xD6, 0x8E);
    public static readonly SKColor Bad = new(0xFF, 0x7B, 0x5F);

    /// <summary>Color of the player's soldiers in battle.</summary>
    public static readonly SKColor OwnCamp = new(0x2E, 0x78, 0xB8);

    /// <summary>Colors for the rarity of items and heroes, from 1 (common) to 6 (legendary).</summary>
    public static readonly SKColor[] Ranks =
    [
        new(0x9B, 0xA5, 0xA3), new(0x5F, 0xAE, 0x6B), new(0x3F, 0x8F, 0xD0),
        new(0xA0, 0x63, 0xCC), new(0xE8, 0xA0, 0x35), new(0xE0, 0x4B, 0x34),
    ];

    public static SKColor Rank(int rank) => Ranks[Math.Clamp(rank, 1, 6) - 1];

    public static SKColor Mix(SKColor from, SKColor to, float part)
    {
        byte Channel(byte a, byte b) => (byte)(a + (b - a) * part);
        return new SKColor(
            Channel(from.Red, to.Red), Channel(from.Green, to.Green),
            Channel(from.Blue, to.Blue), Channel(from.Alpha, to.Alpha));
    }

    public static SKColor Lighter(this SKColor color, float part) => Mix(color, SKColors.White, part);

    /// <summary>Darkens a color by mixing it with a very dark blue. Plain black would make the color look grey.</summary>
    /// <param name="part">Share of the dark blue, from 0 to 1.</param>
    public static SKColor Darker(this SKColor color, float part) => Mix(color, new SKColor(0x10, 0x12, 0x1C), part);

    public static SKColor Fade(this SKColor color, float alpha) => color.WithAlpha((byte)(alpha * 255));
}
