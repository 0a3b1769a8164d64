using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>A country on the map, with its color and the character on its banners and seals.</summary>
public sealed record Faction(string Sign, SKColor Color)
{
    public static readonly Faction Wei = new("魏", new SKColor(0x2B, 0x68, 0xA8));
    public static readonly Faction Shu = new("蜀", new SKColor(0x2E, 0x8B, 0x5E));
    public static readonly Faction Wu = new("吴", new SKColor(0xC1, 0x36, 0x2C));
    public static readonly Faction Lords = new("群", new SKColor(0x7D, 0x58, 0xA6));
    public static readonly Faction Free = new("野", new SKColor(0x7C, 0x80, 0x78));
}
