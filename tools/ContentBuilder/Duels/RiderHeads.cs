using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder.Duels;

/// <summary>Builds a rider's head with the face and the beard of the hero's portrait.</summary>
internal sealed class RiderHeads(HeroLook look)
{
    public void Build(Solid s)
    {
        var jaw = look.Face switch { Face.Broad => 0.2f, Face.Lady => 0.14f, _ => 0.17f };
        s.Upright(look.Skin, (0, 0.07f, 0.07f, 0.08f), (0.08f, 0.03f, jaw, 0.17f), (0.2f, 0.01f, 0.21f, 0.21f), (0.36f, 0, 0.21f, 0.21f), (0.46f, 0, 0.12f, 0.12f));
        Features(s);
        s.Lump(look.Hair, new(0, 0.28f, -0.07f), new(0.235f, 0.24f, 0.21f));
        Whiskers(s);
        new RiderHats(look).Build(s);
    }

    /// <summary>
    /// Adds the eyes and other features of the face, and the mask if the hero wears one. Only the mask has its own dark outline. Outlines would hide
    /// the other shapes, because these are so small.
    /// </summary>
    private void Features(Solid s)
    {
        var brow = look.Brow switch { Brow.Heavy or Brow.Bushy => 0.024f, Brow.Fine => 0.01f, _ => 0.016f };
        var inner = look.Brow is Brow.Fine or Brow.Calm ? 0.315f : 0.28f;
        s.Bar(new(0, 0.25f, 0.2f), new(0, 0.165f, 0.225f), 0.012f, 0.032f, look.Skin.Darker(0.08f), 4);
        s.Box(0, 0.095f, 0.195f, 0.08f, 0.018f, 0.02f, look.Face == Face.Lady ? Palette.Cinnabar : look.Skin.Darker(0.5f));
        foreach (var side in (int[])[-1, 1])
        {
            var isCovered = look.Cover == Cover.Eyepatch && side > 0;
            var height = isCovered ? 0.05f : 0.028f;
            s.Ball(new(side * 0.09f, 0.245f, 0.19f), new(0.052f, height, 0.028f), isCovered ? Palette.Ink : Palette.Text, 4, 6);
            s.Ball(new(side * 0.083f, 0.245f, 0.208f), new(0.022f, 0.027f, 0.016f), Palette.Ink, 4, 6);
            s.Bar(new(side * 0.035f, inner, 0.215f), new(side * 0.16f, 0.32f, 0.175f), brow, brow * 0.7f, look.Hair, 4);
        }

        if (look.Cover == Cover.Mask)
            s.Upright(look.Trim, (0, 0.06f, 0.12f, 0.13f), (0.19f, 0.02f, 0.22f, 0.23f));
    }

    private void Whiskers(Solid s)
    {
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
}
