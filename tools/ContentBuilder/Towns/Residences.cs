/*
 * Builds three separate sites, Hall, Mansion and Pagoda, each around the origin of the current
 * frame with its front at +z, so the caller opens a frame first. Flat layers are stacked at
 * slightly rising heights so that their faces do not coincide. Raised parts get a frame at the top
 * of what carries them, which ties the heights in neighbouring calls together. Random tones and
 * positions come from the dice of the kit.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>
/// Builds the largest houses of a town: the hall with yellow roofs behind red walls, and the mansion with green roofs in a garden. Also builds the
/// pagoda.
/// </summary>
public sealed class Residences(Fittings kit, int grade)
{
    public static readonly Vector2 HallSize = new(48, 42);
    public static readonly Vector2 MansionSize = new(38, 30);

    private static readonly SKColor yellow = new(0xE2, 0xA4, 0x34);
    private static readonly SKColor green = new(0x2E, 0x8C, 0x74);
    private static readonly SKColor marble = new(0xEC, 0xE6, 0xD6);
    private static readonly SKColor blossom = new(0xF6, 0xB4, 0xBC);
    private static readonly SKColor bronze = new(0x4E, 0x8C, 0x7A);

    private readonly Solid s = kit.Solid;

    public void Hall()
    {
        var w = HallSize.X - 2;
        var d = HallSize.Y - 2;
        kit.Pave(0, 0, w, d, marble.Darker(0.1f));
        // Runs from z = -2, hidden below the terrace stairs, to the entrance at 20, and lies 0.06
        // above the paving.
        kit.Patch(0, 9, 4, 22, Houses.Column, 0.26f);
        kit.Enclose(w, d, 9, 3, Houses.Column, yellow);
        using (s.At(0, 0, d / 2))
        {
            Houses.Storey(s, 0, 10, 3.6f, 3.6f);
            Houses.Roof(s, 3.6f, 13, 6, 2.6f, yellow, 0.6f);
        }

        using (s.At(0, 0, -9))
        {
            Terrace(32, 20, 0, 1.6f);
            Terrace(27, 16, 1.6f, 1.6f);
            // The two terraces of 1.6 add up to this height. If one of them changes, the hall must
            // move too.
            using var top = s.At(0, 3.2f, -0.6f);
            Houses.Hall(s, 20, 10, 4.8f, Math.Max(2, grade), yellow);
        }

        foreach (var side in (int[])[-1, 1])
        {
            // The side halls turn by 90 on the left and -90 on the right, so both fronts face the
            // courtyard.
            using (s.At(side * 18.4f, 0, 9.5f, -side * 90))
                Houses.Hall(s, 11, 4.6f, 3, 1, yellow);
            Houses.Banner(s, side * 12.4f - 1, 3.4f, 12, Palette.Cinnabar);
            Cauldron(side * 8, 8);
            kit.Conifer(side * 19.4f, 0, -15.5f, 1.5f);
            kit.Conifer(side * 19.8f, 0, -6, 1.2f);
            for (var i = 0; i < 3; i++)
                kit.Guard(side * 3.8f, 8 + i * 2.8f);
        }
    }

    public void Mansion()
    {
        var w = MansionSize.X - 2;
        var d = MansionSize.Y - 2;
        kit.Pave(0, 0, w, d, Fittings.Lawn);
        kit.Pave(-8, 4, 3, 20, marble, 0.26f, 2);
        // A gap of 0 closes the front. MoonGate then stands over this wall at x = -8, where the
        // path ends.
        kit.Enclose(w, d, 0, 2.2f, Fittings.Plaster, green);
        MoonGate(-8, d / 2);
        using (s.At(-7, 0, -8))
        {
            Houses.Podium(s, 18, 9, 1);
            using var top = s.At(0, 1, 0);
            Houses.Hall(s, 14, 6.4f, 3.4f, 2, green);
        }

        using (s.At(10, 0, -10.4f))
            Houses.Hall(s, 9, 3.6f, 2.8f, 1, green);
        kit.Disc(6, 4, 21, 14.5f, Houses.Stone, 0.26f);
        // Smaller and higher than the stone disc, so a rim about 0.8 wide stays visible around the
        // water.
        kit.Disc(6, 4, 19.4f, 13, Fittings.Water, 0.32f);
        for (var i = 0; i < 9; i++)
        {
            var (x, z) = (kit.Between(0, 9), kit.Between(4, 8.4f));
            // Each leaf lies 0.01 above the last, so leaves that overlap do not share a plane. The
            // ranges of x and z keep their centres inside the oval of the water.
            kit.Disc(x, z, 1.5f, 1.5f, Palette.Malachite.Lighter(0.15f), 0.36f + i * 0.01f);
            if (i % 3 == 0)
                kit.Post(x, 0.4f, z, 0.5f, 0.1f, 0.45f, blossom, 5);
        }

        Pavilion(10.5f, 1);
        using (s.At(2.4f, 0.3f, 1, 0, 0.5f))
            Houses.Bridge(s, 22, 4);
        kit.Rock(15, 9, 1.6f, 1.9f);
        kit.Rock(13, 10.4f, 1.2f);
        foreach (var (x, z, size) in ((float, float, float)[])[(-14.6f, 2, 1.15f), (-13.6f, 9.6f, 1), (15.4f, -4.6f, 1.1f), (-2.6f, 10.6f, 0.8f)])
            kit.Tree(x, 0, z, size, blossom);
        kit.Bystander(-8.4f, 3);
        kit.Bystander(-6.4f, 4.2f);
    }

    public void Pagoda(int storeys)
    {
        s.Ink();
        // The base reaches 8 below the ground, so no gap opens under it where the land falls away.
        // Its top, -8 + 9.2, is the 1.2 at which the first storey starts.
        kit.Post(0, -8, 0, 9.2f, 7.4f, 6, Houses.Stone, 8);
        var (y, w) = (1.2f, 6.6f);
        // y and w outlive the loop, because the spire stands on the last y. Five storeys end at y
        // = 18.7, and the spire reaches from 19.5 to 23.5.
        for (var i = 0; i < storeys; i++, y += 3.5f, w *= 0.9f)
        {
            s.Ink();
            s.Box(0, y, 0, w, 2.8f, w, Houses.Column);
            kit.Panel(0, y + 0.6f, w / 2 + 0.04f, w * 0.26f, 1.6f, Palette.GoldLight);
            Houses.Roof(s, y + 2.5f, w * 1.6f, w * 1.6f, 2.2f, Houses.Tile, 0.05f, isSmall: !kit.IsClose);
        }

        kit.Post(0, y + 0.8f, 0, 4, 0.5f, 0, Palette.Gold, 5);
    }

    /// <summary>Builds a white stone terrace with a railing, and with stairs in the middle.</summary>
    private void Terrace(float w, float d, float y, float h)
    {
        s.Ink();
        s.Box(0, y, 0, w, h, d, marble);
        foreach (var side in (int[])[-1, 1])
        {
            // The rail spans 3.4 to w / 2 - 0.2 on each side, which leaves 6.8 open for the stairs
            // of 6.4. The first post stands at 3.4 as well, at the end of the rail.
            s.Box(side * (w / 4 + 1.6f), y + h + 0.5f, d / 2 - 0.3f, w / 2 - 3.6f, 0.22f, 0.25f, marble.Lighter(0.4f));
            for (var x = 3.4f; x < w / 2; x += 2)
                kit.Post(side * x, y + h, d / 2 - 0.3f, 1.1f, 0.24f, 0.2f, marble.Lighter(0.4f));
        }

        s.Ink();
        for (var i = 0; i < 4; i++)
        {
            // The steps get lower away from the terrace: with h = 1.6 they are about 1.52, 1.14,
            // 0.76 and 0.38 high. Dividing by 4.2 instead of 4 keeps the highest below the terrace
            // floor.
            s.Box(0, y, d / 2 + 0.25f + i * 0.5f, 6.4f, h * (4 - i) / 4.2f, 0.5f, marble.Lighter(0.2f));
            // Slightly higher and further forward than the step, so the carpet covers it instead
            // of sharing its faces.
            s.Box(0, y, d / 2 + 0.28f + i * 0.5f, 3.2f, h * (4 - i) / 4.2f + 0.04f, 0.5f, Houses.Column);
        }
    }

    private void Cauldron(float x, float z)
    {
        s.Ink();
        s.Box(x, 0, z, 2.4f, 0.7f, 2.4f, marble);
        kit.Post(x, 0.7f, z, 1.5f, 0.7f, 1.3f, bronze, 8);
        s.NoInk();
        // Starts at the rim of the bowl, 0.7 + 1.5 = 2.2, and has no outline.
        kit.Post(x, 2.2f, z, 1.7f, 0.8f, 0, new SKColor(0xFF, 0xA8, 0x3A), 5);
    }

    private void MoonGate(float x, float z)
    {
        using var _ = s.At(x, 0, z);
        s.Ink();
        s.Box(0, 0, 0, 6.6f, 4.2f, 1, Fittings.Plaster);
        // The passage is not a hole but two discs in front of the plaster, whose face is at 0.5.
        // The dark one ends further out and is smaller, which leaves a ring 0.35 wide.
        s.Bar(new(0, 1.8f, 0), new(0, 1.8f, 0.56f), 1.9f, 1.9f, Houses.Column, 14);
        s.Bar(new(0, 1.8f, 0), new(0, 1.8f, 0.62f), 1.55f, 1.55f, green.Darker(0.55f), 14);
        Houses.Roof(s, 4.2f, 8.4f, 2.6f, 1.2f, green, 0.75f);
    }

    private void Pavilion(float x, float z)
    {
        using var _ = s.At(x, 0, z);
        s.Ink();
        kit.Post(0, 0, 0, 1, 3.6f, 3.6f, marble, 8);
        // i % 2 picks the side and i / 2 the row, giving the four corners at -1.8 and 1.8. The
        // columns end at 1 + 3.2 = 4.2, where the roof starts.
        for (var i = 0; i < 4; i++)
            kit.Post(i % 2 * 3.6f - 1.8f, 1, i / 2 * 3.6f - 1.8f, 3.2f, 0.26f, 0.26f, Houses.Column, 5);
        Houses.Roof(s, 4.2f, 6.6f, 6.6f, 2.8f, green, 0.04f);
    }
}
