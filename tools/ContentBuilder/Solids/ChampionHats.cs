/*
 * Turns a hero's look into a head model around the height where the rider's head belongs. Build
 * has two routes: helmets and feathers take a complete cavalry head from Soldiers and return
 * early, while other headgear starts from a bare face with ribbons and adds hair or a cap.
 * Champions.Head calls Build and then adds the neck mark, so none is added here. Champions also
 * calls Helmet directly for heroes outside of battles, with the color of their clothes in place of
 * the camp's.
 */
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// Builds the heads of heroes for battles. The hat shows whether the hero is a warrior, a scholar, a lord or a lady, and its ribbons and plumes have
/// the color of the hero's side.
/// </summary>
internal static class ChampionHats
{
    private static readonly int[] sides = [-1, 1];

    public static void Build(Solid s, HeroLook look, SKColor camp)
    {
        var (hat, hair) = (look.Hat, look.Hair);
        switch (look.Headgear)
        {
            case Headgear.Helmet or Headgear.Beast:
                // Must return, because the code after the switch would add a second face and
                // ribbons.
                Helmet(s, camp);
                return;
            case Headgear.Feathers:
                Soldiers.Head(s, Troop.Cavalry, camp);
                Feathers(s, camp.Lighter(0.12f));
                return;
        }

        Soldiers.Face(s);
        Ribbons(s, camp.Lighter(0.12f));
        switch (look.Headgear)
        {
            case Headgear.Scarf:
                Cap(s, hat, top: 2.06f, narrow: 0.28f);
                s.Strand(hat, new(0, 1.66f, -0.28f, 0.14f), new(0, 1.14f, -0.42f, 0.1f));
                break;
            case Headgear.Wrap or Headgear.Turban:
                Cap(s, hat, top: 1.8f, narrow: 0.2f);
                // Covers the flat top of the low cap: it reaches from 1.7 to 1.98, and the cap
                // ends at 1.8.
                s.Ball(new(0, 1.84f, -0.08f), new(0.14f), hat, 4, 6);
                break;
            case Headgear.Loops or Headgear.Pins or Headgear.Buns:
                Hair(s, hair);
                foreach (var side in sides)
                    s.Strand(hair, new(side * 0.05f, 1.74f, -0.04f, 0.06f), new(side * 0.22f, 1.98f, -0.06f, 0.07f), new(side * 0.06f, 2.12f, -0.06f, 0.06f));
                s.Strand(hair, new(0, 1.5f, -0.24f, 0.2f), new(0, 0.86f, -0.34f, 0.12f));
                break;
            case Headgear.Band:
                Hair(s, hair);
                s.Ink();
                // Slightly wider than the hair, which starts at 0.3, so the band stays visible
                // around it.
                s.Bar(new(0, 1.55f, -0.01f), new(0, 1.63f, -0.01f), 0.32f, 0.31f, camp, 8);
                s.Strand(hair, new(0, 1.72f, -0.2f, 0.1f), new(0, 1.74f, -0.46f, 0.12f), new(0, 1.1f, -0.6f, 0.03f));
                break;
            // Also catches headgear without a case of its own, so a new value gets a topknot with
            // a gold ring.
            default:
                Hair(s, hair);
                s.Ball(new(0, 1.82f, -0.04f), new(0.11f, 0.13f, 0.11f), hair, 4, 6);
                s.Ink();
                s.Bar(new(0, 1.76f, -0.04f), new(0, 1.92f, -0.04f), 0.13f, 0.17f, Palette.Gold, 6);
                break;
        }
    }

    public static void Helmet(Solid s, SKColor camp)
    {
        Soldiers.Head(s, Troop.Cavalry, camp);
        // The plume rises from the crown, bends backwards (negative Z) and thins from 0.12 to
        // 0.03.
        s.Strand(camp.Lighter(0.12f), new(0, 1.92f, -0.02f, 0.12f), new(0, 2.3f, -0.16f, 0.1f), new(0, 2.34f, -0.5f, 0.08f), new(0, 2.06f, -0.74f, 0.03f));
    }

    private static void Hair(Solid s, SKColor hair)
    {
        s.Ink();
        s.Bar(new(0, 1.55f, -0.02f), new(0, 1.78f, -0.03f), 0.3f, 0.14f, hair, 8);
        s.Ball(new(0, 1.48f, -0.09f), new(0.27f, 0.25f, 0.22f), hair, 4, 8);
    }

    private static void Cap(Solid s, SKColor color, float top, float narrow)
    {
        s.Ink();
        s.Bar(new(0, 1.54f, -0.01f), new(0, top, -0.05f), 0.315f, narrow, color, 8);
        // The gold rim is wider than the cap's 0.315, or the cap would hide it. The given top must
        // stay above the rim's upper edge at 1.59.
        s.Bar(new(0, 1.52f, -0.01f), new(0, 1.59f, -0.01f), 0.335f, 0.325f, Palette.Gold, 8);
    }

    private static void Feathers(Solid s, SKColor color)
    {
        // Multiplying only x by -1 and 1 mirrors the feather to the other side of the head.
        foreach (var side in sides)
            s.Strand(color, new(side * 0.08f, 1.8f, 0, 0.05f), new(side * 0.34f, 2.36f, -0.16f, 0.07f), new(side * 0.62f, 2.3f, -0.6f, 0.03f));
    }

    private static void Ribbons(Solid s, SKColor color)
    {
        foreach (var side in sides)
            s.Strand(color, new(0, 1.6f, -0.26f, 0.06f), new(side * 0.2f, 1.66f, -0.6f, 0.1f), new(side * 0.3f, 1.5f, -0.9f, 0.03f));
    }
}
