/*
 * Builds a look in two stages. Of first lets Lady, Warrior or Scholar choose face, clothes and
 * weapon from lists that suit the role, then adds colors and, for some men, old age. Each choice
 * goes through Dice, which derives it from the hero number and a feature number instead of a
 * running generator, so the order of the calls does not matter. Changing a feature number, or the
 * length or order of a list, changes the looks of existing heroes.
 */
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>
/// Creates a random look for a hero, with features that fit a warrior, a scholar or a lady. The same hero number always gives the same look.
/// </summary>
public static class Mixture
{
    /// <summary>
    /// The first color is also the fixed skin of ladies, so keep it in front.
    /// </summary>
    private static readonly SKColor[] skins =
        [new(0xF8, 0xDC, 0xC2), new(0xF2, 0xC9, 0xA0), new(0xE4, 0xB0, 0x86), new(0xD2, 0x98, 0x70),
            new(0xD9, 0x84, 0x62)];

    private static readonly SKColor[] pigments =
    [
        new(0x2C, 0x6C, 0xA0), new(0x2E, 0x8B, 0x5E), new(0xB8, 0x36, 0x2C), new(0xC8, 0x95, 0x4E),
        new(0x7D, 0x58, 0xA6), new(0x3A, 0x42, 0x50), new(0xE2, 0xDC, 0xCC), new(0xD0, 0x78, 0x86),
    ];

    private static readonly SKColor[] hair = [new(0x25, 0x22, 0x26), new(0x38, 0x28, 0x24), new(0x1E, 0x22, 0x2E)];

    private static readonly SKColor[] furs = [new(0xE6, 0xA6, 0x52), new(0xEC, 0xE2, 0xD0), new(0x6A, 0x5E, 0x5C)];

    private static readonly SKColor[] metals =
        [new(0xC4, 0xCE, 0xD2), new(0xB0, 0x84, 0x4E), new(0x50, 0x5C, 0x68), new(0xEC, 0xEA, 0xE2),
            new(0xC8, 0x9A, 0x4E)];

    /// <summary>
    /// The faction only tints Cloth, so the same number in another faction keeps all other
    /// features.
    /// </summary>
    public static HeroLook Of(int id, Faction faction, bool lady = false)
    {
        var dice = new Dice(id);
        // Ladies are never old. An old man gets a new face, brow and hair color, and Strands if he
        // had no beard; a beard he already has stays.
        var old = !lady && dice.Chance(1, 0.18f);
        var look = lady ? Lady(dice) : Man(dice);
        return look with
        {
            Face = old ? Face.Old : look.Face,
            Brow = old ? Brow.Bushy : look.Brow,
            Beard = old && look.Beard == Beard.None ? Beard.Strands : look.Beard,
            Cloth = Palette.Mix(dice.Pick(20, pigments), faction.Color, 0.45f),
            Trim = dice.Pick(21, pigments).Darker(0.45f),
            Plume = dice.Pick(22, look.Headgear == Headgear.Beast ? furs : pigments),
            Metal = dice.Pick(23, metals),
            Skin = lady ? skins[0] : dice.Pick(24, skins),
            Hair = old ? new SKColor(0xD6, 0xD4, 0xCE) : dice.Pick(25, hair),
        };
    }

    private static HeroLook Man(Dice dice) => dice.Chance(2, 0.6f) ? Warrior(dice) : Scholar(dice);

    /// <summary>
    /// Feature numbers 3 to 8 are used again in Scholar and Lady, which is harmless because only
    /// one of the three runs for a hero. Helmet is listed twice, which gives it 2 of 7 chances.
    /// </summary>
    private static HeroLook Warrior(Dice dice) => Look(
        dice.Pick(3, Face.Young, Face.Noble, Face.Broad),
        dice.Pick(4, Brow.Sword, Brow.Heavy),
        dice.Pick(5, Beard.None, Beard.Moustache, Beard.Goatee, Beard.Full, Beard.Long),
        dice.Pick(6, Headgear.Helmet, Headgear.Helmet, Headgear.Wrap, Headgear.Beast, Headgear.Band,
            Headgear.Feathers, Headgear.Turban),
        dice.Pick(7, Dress.Plate, Dress.Scales),
        dice.Pick(8, Weapon.Glaive, Weapon.Halberd, Weapon.Spear, Weapon.Serpent, Weapon.Bow, Weapon.Twin));

    private static HeroLook Scholar(Dice dice) => Look(
        dice.Pick(3, Face.Young, Face.Noble),
        dice.Pick(4, Brow.Calm, Brow.Sword, Brow.Fine),
        dice.Pick(5, Beard.None, Beard.Moustache, Beard.Goatee, Beard.Strands),
        dice.Pick(6, Headgear.Scarf, Headgear.Crown, Headgear.Turban, Headgear.Wrap),
        dice.Pick(7, Dress.Robe, Dress.Robe, Dress.Fur),
        dice.Pick(8, Weapon.Fan, Weapon.Sword, Weapon.None));

    private static HeroLook Lady(Dice dice)
    {
        var fights = dice.Chance(9, 0.45f);
        return Look(Face.Lady, Brow.Fine, Beard.None,
            fights
                ? dice.Pick(6, Headgear.Band, Headgear.Helmet, Headgear.Feathers)
                : dice.Pick(6, Headgear.Pins, Headgear.Loops, Headgear.Buns),
            fights ? dice.Pick(7, Dress.Plate, Dress.Scales) : Dress.Silk,
            fights ? dice.Pick(8, Weapon.Bow, Weapon.Twin, Weapon.Spear) : Weapon.None);
    }

    /// <summary>
    /// Cloth and Trim are required, so they get a filler color that Of always replaces.
    /// </summary>
    private static HeroLook Look(Face face, Brow brow, Beard beard, Headgear headgear, Dress dress, Weapon weapon) =>
        new(face, brow, beard, headgear, dress, weapon) { Cloth = Palette.Silk, Trim = Palette.Silk };

    /// <summary>Makes random choices for the features of a look. The same hero number and feature always give the same choice.</summary>
    private readonly record struct Dice(int Id)
    {
        public bool Chance(int feature, float part) => Noise.At(Id, feature, 77) < part;

        /// <summary>
        /// Needs noise from 0 up to but not including 1, as 1 would index past the end. With 7
        /// items, 0.5 gives 3.5, cut to index 3.
        /// </summary>
        public T Pick<T>(int feature, params T[] from) => from[(int)(Noise.At(Id, feature, 77) * from.Length)];
    }
}
