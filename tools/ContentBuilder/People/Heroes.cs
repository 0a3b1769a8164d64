/*
 * Holds a fixed table of heroes, each a Hero record with its own HeroLook. The table is built
 * once, when the class is initialized, from the named colors above it and from colors written in
 * place. A look must give Cloth and Trim; whatever else it leaves out comes from the defaults in
 * HeroLook. Nothing is computed here, so a change to an entry affects that hero alone, while a
 * change to a named color reaches each hero that uses it.
 */
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>Sample heroes, each with a mixture of features of its own.</summary>
public static class Heroes
{
    /// <summary>
    /// These colors must stay above All. Static fields are initialized from top to bottom, so a
    /// color declared below the table would still be empty, with all channels 0 including alpha,
    /// when the table copies it.
    /// </summary>
    private static readonly SKColor Red = new(0xD9, 0x84, 0x62);
    private static readonly SKColor Tan = new(0xD9, 0xA0, 0x78);
    private static readonly SKColor Pale = new(0xF8, 0xDC, 0xC2);
    /// <summary>
    /// Used for metal in one entry and for hair in another, as is White, so a new value changes
    /// armor and an old man's hair together.
    /// </summary>
    private static readonly SKColor Grey = new(0xC9, 0xC9, 0xC6);
    private static readonly SKColor Bronze = new(0xB0, 0x84, 0x4E);
    private static readonly SKColor Dark = new(0x4A, 0x54, 0x60);
    private static readonly SKColor White = new(0xEC, 0xEA, 0xE2);

    /// <summary>
    /// The three numbers are rank, stars and level in that order, so the first hero has rank 6, 5
    /// stars and level 68. As all three are int, the compiler does not notice when they are
    /// swapped. No entry sets Eye or Cover, so these keep their defaults. The field is readonly but
    /// the array is not: code that assigns to an element changes it for all readers.
    /// </summary>
    public static readonly Hero[] All =
    [
        new("关羽", "Guan Yu", Faction.Shu, 6, 5, 68, Troop.Cavalry,
            new(Face.Noble, Brow.Sword, Beard.Long, Headgear.Wrap, Dress.Scales, Weapon.Glaive)
            {
                Cloth = new(0x2B, 0x7E, 0x55), Trim = new(0x3A, 0x5A, 0x44),
                Skin = Red, Metal = Bronze,
            }),
        new("诸葛亮", "Zhuge Liang", Faction.Shu, 6, 5, 66, Troop.Crossbow,
            new(Face.Noble, Brow.Calm, Beard.Strands, Headgear.Scarf, Dress.Robe, Weapon.Fan)
            {
                Cloth = new(0xE6, 0xE4, 0xD8), Trim = new(0x2B, 0x5E, 0x66),
                Skin = Pale,
            }),
        new("吕布", "Lü Bu", Faction.Lords, 6, 4, 64, Troop.Cavalry,
            new(Face.Young, Brow.Heavy, Beard.None, Headgear.Feathers, Dress.Plate, Weapon.Halberd)
            {
                Cloth = new(0xB0, 0x2A, 0x2C), Trim = new(0x50, 0x28, 0x2C),
                Metal = new(0xC8, 0x9A, 0x4E),
            }),
        new("貂蝉", "Diao Chan", Faction.Lords, 5, 4, 61, Troop.Archer,
            new(Face.Lady, Brow.Fine, Beard.None, Headgear.Pins, Dress.Silk, Weapon.None)
            {
                Cloth = new(0xD8, 0x6A, 0x78), Trim = new(0x7A, 0x3C, 0x72),
                Skin = Pale, Plume = new(0xF0, 0x9A, 0xA6),
            }),
        new("曹操", "Cao Cao", Faction.Wei, 6, 4, 65, Troop.Cavalry,
            new(Face.Noble, Brow.Sword, Beard.Goatee, Headgear.Crown, Dress.Fur, Weapon.Sword)
            {
                Cloth = new(0x28, 0x3E, 0x6E), Trim = new(0x7A, 0x20, 0x28),
            }),
        new("赵云", "Zhao Yun", Faction.Shu, 5, 5, 63, Troop.Cavalry,
            new(Face.Young, Brow.Sword, Beard.None, Headgear.Helmet, Dress.Plate, Weapon.Spear)
            {
                Cloth = new(0x3A, 0x86, 0xA8), Trim = new(0x5A, 0x6E, 0x80),
                Metal = White, Plume = new(0xF2, 0xEE, 0xE4),
            }),
        new("张飞", "Zhang Fei", Faction.Shu, 5, 4, 60, Troop.Infantry,
            new(Face.Broad, Brow.Heavy, Beard.Full, Headgear.Helmet, Dress.Scales, Weapon.Serpent)
            {
                Cloth = new(0x3A, 0x3C, 0x46), Trim = new(0x4A, 0x2A, 0x24),
                Skin = Tan, Metal = Dark,
            }),
        new("孙尚香", "Sun Shangxiang", Faction.Wu, 5, 3, 57, Troop.Archer,
            new(Face.Lady, Brow.Fine, Beard.None, Headgear.Band, Dress.Plate, Weapon.Bow)
            {
                Cloth = new(0xC8, 0x3C, 0x30), Trim = new(0x6E, 0x28, 0x26),
                Skin = Pale, Hair = new(0x4A, 0x26, 0x22), Metal = Bronze,
            }),
        new("周瑜", "Zhou Yu", Faction.Wu, 5, 4, 59, Troop.Shield,
            new(Face.Young, Brow.Calm, Beard.None, Headgear.Crown, Dress.Robe, Weapon.Sword)
            {
                Cloth = new(0xB6, 0x34, 0x34), Trim = new(0x2A, 0x2C, 0x44),
                Skin = Pale,
            }),
        new("马超", "Ma Chao", Faction.Shu, 4, 3, 55, Troop.Cavalry,
            new(Face.Young, Brow.Heavy, Beard.None, Headgear.Beast, Dress.Scales, Weapon.Spear)
            {
                Cloth = new(0xE0, 0xD6, 0xC0), Trim = new(0x6A, 0x5A, 0x4A),
                Skin = Tan, Metal = Grey, Plume = new(0xE6, 0xA6, 0x52),
            }),
        new("张角", "Zhang Jiao", Faction.Free, 4, 2, 48, Troop.Infantry,
            new(Face.Old, Brow.Bushy, Beard.Strands, Headgear.Turban, Dress.Robe, Weapon.None)
            {
                Cloth = new(0xC8, 0x9A, 0x3A), Trim = new(0x6A, 0x4A, 0x22),
                Skin = Tan, Hair = Grey, Plume = new(0xE2, 0xB0, 0x42),
            }),
        new("黄忠", "Huang Zhong", Faction.Shu, 4, 4, 56, Troop.Archer,
            new(Face.Old, Brow.Bushy, Beard.Long, Headgear.Helmet, Dress.Plate, Weapon.Bow)
            {
                Cloth = new(0xC2, 0x7A, 0x2C), Trim = new(0x5E, 0x3A, 0x22),
                Skin = Tan, Hair = White, Metal = Bronze,
            }),
    ];
}
