/*
 * Builds two rooms out of boxes, bars and balls. Smithy and Armoury each give Rooms.Room a
 * function that fills the Solid it receives, mostly by calling the helpers below with a place on
 * the floor, x and z. Boxes are placed by the middle of their underside, so a stacked part starts
 * at the height where the one below it ends. Ink and NoInk take no shape and stand ahead of the
 * shapes they concern, so keep that order when you move shapes.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>
/// 3D models of two rooms: the smithy, where weapons are made, and the armoury, where weapons are stored. The models are rendered as background
/// pictures. Some buttons only show the middle half of a picture, so everything important is in the middle.
/// </summary>
public static class Workshops
{
    private static readonly SKColor slab = new(0x7C, 0x72, 0x68);
    private static readonly SKColor brick = new(0x8A, 0x5C, 0x48);
    private static readonly SKColor iron = new(0x4A, 0x56, 0x60);
    private static readonly SKColor steel = new(0xAE, 0xBA, 0xC0);
    private static readonly SKColor glow = new(0xFF, 0x8A, 0x30);
    private static readonly SKColor heat = new(0xFF, 0xDC, 0x7E);

    public static Place Smithy() => Rooms.Room(slab, Houses.DarkWood, solid =>
    {
        Furnace(solid);
        Bellows(solid, -9.6f, -7);
        Anvil(solid, 2.8f, -1.6f);
        Trough(solid, 8.6f, -6);
        // Hangs four tools at x = 6.6, 8.3, 10 and 11.7, with heads 1.2 and 0.8 wide in turn. The
        // handles go down to 6.4 and the heads reach up to 6.5, so no gap shows.
        for (var i = 0; i < 4; i++)
        {
            solid.Ink();
            solid.Bar(new(6.6f + i * 1.7f, 9.6f, -12.2f), new(6.6f + i * 1.7f, 6.4f, -12.1f), 0.14f, 0.14f, Houses.Wood.Lighter(0.2f), 6);
            solid.Box(6.6f + i * 1.7f, 5.5f, -12, 1.2f - i % 2 * 0.4f, 1, 0.7f, iron);
        }
        solid.Ink();
        solid.Box(9.2f, 9.6f, -12.3f, 7.4f, 0.5f, 0.4f, Houses.DarkWood);
    }, false);

    public static Place Armoury() => Rooms.Room(slab.Lighter(0.2f), Houses.Column, solid =>
    {
        Rack(solid, -6.8f, [Weapon.Spear, Weapon.Halberd, Weapon.Spear, Weapon.Serpent]);
        Rack(solid, 6.8f, [Weapon.Glaive, Weapon.Spear, Weapon.Glaive, Weapon.Halberd]);
        Suit(solid, 0, -8.6f, Palette.Azurite, 1.5f, 1.2f);
        Suit(solid, -5.6f, -4.6f, Palette.Cinnabar, 1.25f);
        Suit(solid, 5.6f, -4.6f, Palette.Malachite, 1.25f);
        solid.NoInk();
        solid.Box(0, 0.02f, 4, 5.4f, 0.08f, 16, Palette.Cinnabar.Darker(0.2f));
    }, false);

    /// <summary>Builds a brick furnace with a chimney and a fire inside.</summary>
    private static void Furnace(Solid solid)
    {
        // The nozzle of the bellows depends on this place. It ends at (-5.6, 1.6, -8), inside the
        // brick body, which spans x from -6.8 to 1.6 and z from -12.1 to -7.1.
        const float x = -2.6f, z = -9.6f;
        solid.Ink();
        solid.Box(x, 0, z, 9.6f, 1, 6.4f, Houses.Stone.Darker(0.15f));
        solid.Box(x, 1, z, 8.4f, 6.4f, 5, brick);
        solid.Ink();
        solid.Box(x, 7.4f, z, 9.2f, 0.7f, 5.8f, Houses.Stone.Darker(0.05f));
        solid.Box(x, 8.1f, z - 0.4f, 6.6f, 9, 4, brick.Darker(0.12f), 0.62f);
        // Odd rows move 0.24 towards the middle, so the bricks lie 2.95 and 3.8 from it, then 2.71
        // and 3.56. They reach z + 2.57, a little beyond the body's front at z + 2.5.
        for (var row = 0; row < 5; row++)
        {
            for (var i = 0; i < 2; i++)
            {
                solid.NoInk();
                foreach (var side in (int[])[-1, 1])
                    solid.Box(x + side * (2.95f + i * 0.85f - row % 2 * 0.24f), 1.3f + row * 1.2f, z + 2.52f, 0.7f, 0.5f, 0.1f, brick.Lighter(0.14f));
            }
        }
        solid.Ink();
        solid.Box(x, 1.6f, z + 2.56f, 4.8f, 3, 0.2f, Palette.Ink);
        // A short disc whose radius is half the width of the black box, so its upper half gives
        // the opening a round top. The furnace isn't hollow: the black shapes lie on its front,
        // and the fire has to stand before them.
        solid.Bar(new(x, 4.5f, z + 2.4f), new(x, 4.5f, z + 2.76f), 2.4f, 2.4f, Palette.Ink, 16);
        solid.NoInk();
        for (var i = 0; i < 9; i++)
            solid.Ball(new(x - 1.9f + i * 0.48f, 1.8f + i % 2 * 0.2f, z + 2.9f), new(0.42f), i % 3 == 0 ? heat : glow.Darker(i % 2 * 0.25f), 4, 6);
        for (var i = -2; i <= 2; i++)
        {
            // The flames are 2.3, 3.1, 3.9, 3.1 and 2.3 high. Their tips lean inward, as they are
            // 0.6 apart and the feet 0.75.
            var high = 3.9f - MathF.Abs(i) * 0.8f;
            solid.Bar(new(x + i * 0.75f, 1.8f, z + 2.85f), new(x + i * 0.6f, 1.8f + high, z + 2.85f), 0.6f, 0, glow, 6);
            solid.Bar(new(x + i * 0.75f, 1.8f, z + 3.1f), new(x + i * 0.66f, 1.8f + high * 0.6f, z + 3.1f), 0.36f, 0, heat, 6);
        }
    }

    private static void Bellows(Solid solid, float x, float z)
    {
        solid.Ink();
        solid.Box(x, 0, z, 3.6f, 1.5f, 3, Houses.DarkWood);
        for (var i = 0; i < 4; i++)
            solid.Box(x, 1.5f + i * 0.5f, z, 3.2f + i % 2 * 0.5f, 0.5f, 2.6f + i % 2 * 0.4f, Houses.Wood.Lighter(i % 2 * 0.2f));
        solid.Box(x, 3.5f, z, 3.8f, 0.4f, 3.1f, Houses.DarkWood);
        solid.Bar(new(x + 1.6f, 1, z - 0.4f), new(x + 4, 1.6f, z - 1), 0.4f, 0.26f, iron, 7);
        solid.Bar(new(x - 0.6f, 3.9f, z + 1), new(x - 2.6f, 5.4f, z + 2.2f), 0.14f, 0.14f, Houses.Wood, 5);
    }

    /// <summary>Builds an anvil on a stump, with a red-hot blade on it and a hammer beside it.</summary>
    private static void Anvil(Solid solid, float x, float z)
    {
        solid.Ink();
        solid.Bar(new(x, 0, z), new(x, 2, z), 1.9f, 1.7f, Houses.Wood.Lighter(0.1f), 10);
        solid.Ink();
        solid.Box(x, 2, z, 2.6f, 0.5f, 1.7f, iron);
        solid.Box(x, 2.5f, z, 1.4f, 0.8f, 1, iron);
        solid.Box(x + 0.2f, 3.3f, z, 3.8f, 0.9f, 1.5f, iron.Lighter(0.16f));
        solid.Bar(new(x - 1.6f, 3.8f, z), new(x - 3.5f, 4, z), 0.56f, 0.06f, iron.Lighter(0.16f), 8);
        solid.Ink();
        // Both bars start at the same point, so the blade and its brighter, pointed tip form one
        // piece. The anvil's top is at 4.2, just under them.
        solid.Bar(new(x - 0.8f, 4.36f, z + 0.3f), new(x + 3.2f, 4.5f, z + 0.1f), 0.2f, 0.2f, glow, 4);
        solid.Bar(new(x - 0.8f, 4.36f, z + 0.3f), new(x - 2, 4.34f, z + 0.34f), 0.2f, 0, heat, 4);
        solid.Ink();
        solid.Bar(new(x + 2.6f, 0, z + 1.2f), new(x + 1.7f, 3.2f, z + 0.9f), 0.16f, 0.14f, Houses.Wood.Lighter(0.25f), 6);
        solid.Box(x + 2.7f, 0, z + 1.3f, 1.5f, 0.9f, 0.9f, iron.Lighter(0.1f));
    }

    private static void Trough(Solid solid, float x, float z)
    {
        solid.Ink();
        solid.Bar(new(x, 0, z), new(x, 3, z), 1.7f, 1.9f, Houses.Wood, 12);
        solid.Bar(new(x, 0.7f, z), new(x, 1, z), 1.84f, 1.86f, iron, 12);
        solid.Bar(new(x, 2.2f, z), new(x, 2.5f, z), 1.94f, 1.96f, iron, 12);
        // The water ends at 3.04, above the barrel's top at 3. Otherwise the barrel would hide it.
        solid.Bar(new(x, 2.9f, z), new(x, 3.04f, z), 1.6f, 1.6f, new SKColor(0x6A, 0xB4, 0xBA), 12);
        solid.Ink();
        solid.Bar(new(x + 0.5f, 1.6f, z), new(x + 0.9f, 6, z - 0.4f), 0.13f, 0.13f, steel, 5);
    }

    /// <summary>Builds a wooden rack with spears and other long weapons in front of the wall.</summary>
    private static void Rack(Solid solid, float x, Weapon[] arms)
    {
        const float z = -11;
        solid.Ink();
        solid.Box(x, 0, z, 7.4f, 0.9f, 1.6f, Houses.DarkWood);
        solid.Box(x, 5, z, 7.4f, 0.5f, 0.7f, Houses.DarkWood);
        foreach (var side in (int[])[-1, 1])
            solid.Box(x + side * 3.6f, 0, z, 0.5f, 5.8f, 0.8f, Houses.DarkWood);
        for (var i = 0; i < arms.Length; i++)
        {
            // The weapons stand at -2.55, -0.85, 0.85 and 2.55 from the middle, which centres
            // exactly four. A fifth would be at 4.25, outside the posts at 3.6. The placement ends
            // with each pass, before the next weapon gets its own.
            using var _ = solid.At(x - 2.55f + i * 1.7f, 5, z + 0.5f, 90, 4.2f);
            Arms.Build(solid, arms[i], Vector3.Zero, Vector3.UnitY, Palette.Cinnabar);
        }
    }

    /// <summary>Builds a suit of armour on a stand, with a helmet above it.</summary>
    private static void Suit(Solid solid, float x, float z, SKColor cloth, float scale, float step = 0)
    {
        if (step > 0)
        {
            solid.Ink();
            solid.Box(x, 0, z, 6, step, 4.4f, Houses.Stone);
            solid.Box(x, step - 0.16f, z, 6.1f, 0.18f, 4.5f, Palette.Gold);
        }
        // The step is built before this placement, so the scale doesn't change it. All later
        // shapes use the suit's own coordinates, with the origin on the step: at step 1.2 and
        // scale 1.5, a height of 2.5 becomes 1.2 + 2.5 * 1.5 = 4.95.
        using var _ = solid.At(x, step, z, 0, scale);
        solid.Ink();
        solid.Box(0, 0, 0, 2, 0.3f, 1.4f, Houses.DarkWood);
        solid.Bar(new(0, 0.3f, 0), new(0, 1.6f, 0), 0.18f, 0.18f, Houses.DarkWood, 6);
        solid.Ink();
        // The factor 0.74 narrows the skirt from 2.7 to about 2, the width of the chest that
        // begins where the skirt ends, at 2.5.
        solid.Box(0, 1, 0, 2.7f, 1.5f, 1.5f, cloth, 0.74f);
        for (var i = 0; i < 3; i++)
            solid.Box(0, 1 + i * 0.46f, 0, 2.8f - i * 0.24f, 0.14f, 1.62f - i * 0.14f, Palette.Gold);
        solid.Ink();
        solid.Box(0, 2.5f, 0, 2, 1.9f, 1.3f, steel.Darker(0.1f), 1.16f);
        solid.Bar(new(0, 3.5f, 0.6f), new(0, 3.5f, 0.86f), 0.56f, 0.46f, Palette.Gold, 10);
        foreach (var side in (int[])[-1, 1])
        {
            solid.Ink();
            solid.Ball(new(side * 1.4f, 4.1f, 0), new(0.72f, 0.6f, 0.74f), cloth.Lighter(0.12f), 5, 8);
        }
        solid.Ink();
        solid.Ball(new(0, 5.3f, 0), new(0.78f, 0.86f, 0.8f), steel, 6, 10);
        solid.Bar(new(0, 4.9f, 0), new(0, 5.14f, 0), 0.92f, 0.86f, Palette.Gold, 12);
        solid.Bar(new(0, 6, 0), new(0, 7.1f, -0.2f), 0.14f, 0.34f, cloth, 7);
        solid.Ball(new(0, 7.2f, -0.2f), new(0.36f, 0.42f, 0.36f), cloth.Lighter(0.2f), 4, 7);
    }
}
