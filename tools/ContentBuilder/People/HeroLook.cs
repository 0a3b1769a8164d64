using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>What a hero's portrait is put together from. No two heroes share the same mixture.</summary>
public sealed record HeroLook(Face Face, Brow Brow, Beard Beard, Headgear Headgear, Dress Dress, Weapon Weapon)
{
    public Cover Cover { get; init; }
    public required SKColor Cloth { get; init; }
    public required SKColor Trim { get; init; }
    public SKColor Skin { get; init; } = new(0xF2, 0xC9, 0xA0);
    public SKColor Hair { get; init; } = new(0x25, 0x22, 0x26);
    public SKColor Metal { get; init; } = new(0xB9, 0xC4, 0xC8);
    public SKColor Eye { get; init; } = new(0x3A, 0x25, 0x1C);
    public SKColor Plume { get; init; } = Palette.Cinnabar;
}
