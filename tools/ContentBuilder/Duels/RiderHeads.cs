using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Duels;

/// <summary>A rider's head above his neck: face, beard and headgear as on his portrait.</summary>
internal sealed class RiderHeads(HeroLook look)
{
    public void Build(Solid s)
    {
        var jaw = look.Face switch { Face.Broad => 0.2f, Face.Lady => 0.14f, _ => 0.17f };
        s.Upright(look.Skin, (0, 0.07f, 0.07f, 0.08f), (0.08f, 0.03f, jaw, 0.17f), (0.2f, 0.01f, 0.21f, 0.21f), (0.36f, 0, 0.21f, 0.21f), (0.46f, 0, 0.12f, 0.12f));
        Features(s);
        s.Lump(look.Hair, new(0, 0.28f, -0.07f), new(0.235f, 0.24f, 0.21f));
        Whiskers(s);
        Hat(s);
    }

    /// <summary>They belong to the part of the face: ink lines around them would drown them.</summary>
    private void Features(Solid s)
    {
        var brow = look.Brow switch { Brow.Heavy or Brow.Bushy => 0.024f, Brow.Fine => 0.01f, _ => 0.016f };
        s.Bar(new(0, 0.25f, 0.2f), new(0, 0.165f, 0.225f), 0.012f, 0.032f, look.Skin.Darker(0.08f), 4);
        s.Box(0, 0.095f, 0.195f, 0.08f, 0.018f, 0.02f, look.Face == Face.Lady ? Palette.Cinnabar : look.Skin.Darker(0.5f));
        foreach (var side in (int[])[-1, 1])
        {
            var isCovered = look.Cover == Cover.Eyepatch && side < 0;
            var height = isCovered ? 0.05f : 0.028f;
            s.Ball(new(side * 0.09f, 0.245f, 0.19f), new(0.052f, height, 0.028f), isCovered ? Palette.Ink : Palette.Text, 4, 6);
            s.Ball(new(side * 0.083f, 0.245f, 0.208f), new(0.022f, 0.027f, 0.016f), Palette.Ink, 4, 6);
            s.Bar(new(side * 0.035f, 0.28f, 0.215f), new(side * 0.16f, 0.32f, 0.175f), brow, brow * 0.7f, look.Hair, 4);
        }

        if (look.Cover == Cover.Mask)
            s.Upright(look.Trim, (0, 0.06f, 0.12f, 0.13f), (0.19f, 0.02f, 0.22f, 0.23f));
    }

    private void Whiskers(Solid s)
    {
        if (look.Face == Face.Lady)
            s.Upright(look.Hair, (-0.4f, -0.27f, 0.06f, 0.03f), (-0.1f, -0.24f, 0.17f, 0.06f), (0.25f, -0.16f, 0.19f, 0.1f));
        if (look.Beard == Beard.None)
            return;
        foreach (var side in (int[])[-1, 1])
            s.Strand(look.Hair, new(0, 0.14f, 0.215f, 0.016f), new(side * 0.08f, 0.125f, 0.2f, 0.02f), new(side * 0.13f, 0.06f, 0.18f, 0.005f));
        var (length, width) = look.Beard switch
        {
            Beard.Goatee => (0.14f, 0.06f), Beard.Strands => (0.26f, 0.07f), Beard.Long => (0.42f, 0.13f), Beard.Full => (0.17f, 0.21f), _ => (0, 0),
        };
        if (length > 0)
            s.Upright(look.Hair, (-length, 0.25f, width * 0.2f, 0.02f), (-length * 0.3f, 0.19f, width * 0.9f, 0.07f), (0.075f, 0.11f, width, 0.1f));
    }

    private void Hat(Solid s)
    {
        switch (look.Headgear)
        {
            case Headgear.Helmet:
                Helmet(s);
                s.Strand(look.Plume, new(0, 0.66f, 0, 0.03f), new(0, 0.8f, -0.1f, 0.085f), new(0, 0.76f, -0.34f, 0.08f), new(0, 0.56f, -0.56f, 0));
                break;
            case Headgear.Feathers:
                Cap(s, look.Hair, look.Metal);
                s.Upright(look.Metal, (0.48f, 0, 0.1f, 0.1f), (0.66f, 0.02f, 0.13f, 0.08f));
                foreach (var side in (int[])[-1, 1])
                {
                    s.Strand(look.Plume, new(side * 0.06f, 0.6f, 0.04f, 0.025f), new(side * 0.16f, 1.05f, -0.1f, 0.035f), new(side * 0.3f, 1.25f, -0.5f, 0.03f),
                        new(side * 0.4f, 1.1f, -0.95f, 0));
                }

                break;
            case Headgear.Beast:
                // The head of a white tiger, whose skin hangs down behind.
                Cap(s, look.Plume, look.Plume.Darker(0.12f));
                s.Upright(look.Plume.Darker(0.06f), (0.06f, -0.14f, 0.28f, 0.19f), (0.36f, -0.07f, 0.245f, 0.2f));
                s.Lump(look.Plume.Lighter(0.2f), new(0, 0.42f, 0.25f), new(0.12f, 0.06f, 0.07f));
                s.Lump(Palette.Ink, new(0, 0.44f, 0.32f), new(0.035f, 0.025f, 0.02f));
                foreach (var side in (int[])[-1, 1])
                {
                    s.Lump(Palette.Ink, new(side * 0.1f, 0.5f, 0.21f), new(0.03f, 0.02f, 0.02f));
                    s.Lump(look.Plume, new(side * 0.18f, 0.57f, 0), new(0.075f, 0.09f, 0.05f));
                }

                break;
            case Headgear.Scarf or Headgear.Turban:
                Cap(s, look.Trim, look.Trim.Darker(0.2f));
                s.Upright(look.Trim, (0.42f, 0, 0.2f, 0.2f), (0.68f, -0.03f, 0.19f, 0.15f), (0.73f, -0.06f, 0.12f, 0.08f));
                Ribbons(s, look.Trim);
                break;
            case Headgear.Wrap:
                Cap(s, look.Cloth, look.Cloth.Darker(0.2f));
                s.Lump(look.Cloth, new(0, 0.57f, -0.08f), new(0.12f));
                Ribbons(s, look.Cloth);
                break;
            case Headgear.Crown or Headgear.Band:
                Cap(s, look.Hair, look.Headgear == Headgear.Band ? look.Plume : look.Hair);
                s.Upright(look.Headgear == Headgear.Crown ? Palette.Gold : look.Hair, (0.5f, -0.02f, 0.08f, 0.09f), (0.68f, -0.03f, 0.1f, 0.12f));
                Ribbons(s, look.Plume);
                break;
            default:
                Cap(s, look.Hair, look.Hair);
                foreach (var side in (int[])[-1, 1])
                {
                    s.Lump(look.Hair, new(side * (look.Headgear == Headgear.Buns ? 0.2f : 0.09f), 0.56f, -0.05f), new(0.11f, 0.14f, 0.11f));
                    s.Lump(look.Plume, new(side * 0.19f, 0.44f, 0.1f), new(0.06f));
                    s.Strand(Palette.Gold, new(0, 0.54f, 0, 0.014f), new(side * 0.36f, 0.66f, -0.04f, 0.014f));
                }

                break;
        }
    }

    private void Helmet(Solid s)
    {
        Cap(s, look.Metal, Palette.Gold);
        s.Upright(look.Metal.Darker(0.15f), (0.06f, -0.14f, 0.28f, 0.19f), (0.36f, -0.07f, 0.245f, 0.2f));
        s.Strand(Palette.Gold, new(0, 0.54f, 0, 0.05f), new(0, 0.7f, 0, 0.02f));
        s.Lump(Palette.Gold, new(0, 0.43f, 0.22f), new(0.06f, 0.09f, 0.035f));
    }

    private static void Cap(Solid s, SKColor color, SKColor rim)
    {
        s.Upright(color, (0.38f, -0.01f, 0.235f, 0.24f), (0.48f, -0.01f, 0.2f, 0.21f), (0.56f, -0.01f, 0.09f, 0.1f));
        s.Upright(rim, (0.345f, -0.01f, 0.243f, 0.25f), (0.395f, -0.01f, 0.243f, 0.25f));
    }

    private static void Ribbons(Solid s, SKColor color)
    {
        foreach (var side in (int[])[-1, 1])
            s.Strand(color, new(0, 0.42f, -0.22f, 0.03f), new(side * 0.1f, 0.34f, -0.46f, 0.04f), new(side * 0.16f, 0.38f, -0.7f, 0.01f));
    }
}
