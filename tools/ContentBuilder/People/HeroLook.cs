using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>
/// The face, clothes and weapon of a hero. The hero's portrait and the figure for duels are both made from this, so that they look alike.
/// </summary>
public sealed record HeroLook(Face Face, Brow Brow, Beard Beard, Headgear Headgear, Dress Dress, Weapon Weapon)
{
    public static readonly SKColor Jade = new(0x8F, 0xD0, 0xB0);

    public Cover Cover { get; init; }
    public required SKColor Cloth { get; init; }
    public required SKColor Trim { get; init; }
    public SKColor Skin { get; init; } = new(0xF2, 0xC9, 0xA0);
    public SKColor Hair { get; init; } = new(0x25, 0x22, 0x26);
    public SKColor Metal { get; init; } = new(0xB9, 0xC4, 0xC8);
    public SKColor Eye { get; init; } = new(0x3A, 0x25, 0x1C);
    public SKColor Plume { get; init; } = Palette.Cinnabar;

    /// <summary>Color of the hat, or of the hair if there is no hat.</summary>
    public SKColor Hat => Headgear switch
    {
        Headgear.Helmet => Metal,
        Headgear.Feathers => Palette.Gold,
        Headgear.Beast or Headgear.Turban => Plume,
        Headgear.Scarf => Trim,
        Headgear.Wrap => Cloth,
        _ => Hair,
    };

    /// <summary>Color of the band around the forehead, or of the headgear if there is no band.</summary>
    public SKColor HatBand => Headgear switch
    {
        Headgear.Helmet or Headgear.Beast or Headgear.Wrap => Palette.Gold,
        Headgear.Feathers or Headgear.Band => Plume,
        Headgear.Scarf => Cloth.Lighter(0.2f),
        _ => Hat,
    };

    /// <summary>Whether the hair falls loosely down the back. True for ladies, unless a band holds it together.</summary>
    public bool HasLooseHair => Face == Face.Lady && Headgear != Headgear.Band;
}
