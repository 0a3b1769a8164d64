/*
 * Builds one white disc texture in memory and lets all instances share it as the mask of their
 * images.
 */
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Clips the image on the same node to a circle.</summary>
public sealed class RoundImage : Component
{
    private const int Side = 128;

    private static readonly Texture disc = MakeDisc();

    protected override void OnWake() => Node.Get<Image>()!.Mask = disc;

    private static Texture MakeDisc()
    {
        var pixels = new byte[Side * Side * 4];
        for (var i = 0; i < Side * Side; i++)
        {
            var (x, y) = (i % Side + 0.5f - Side / 2f, i / Side + 0.5f - Side / 2f);
            // Opacity falls from 255 at 62.5 pixels from the centre to 0 at 63.5, which smooths
            // the rim. Equal bytes keep the color premultiplied, as IsMultiplied declares.
            pixels.AsSpan(i * 4, 4).Fill((byte)(255 * Math.Clamp(Side / 2f - 0.5f - MathF.Sqrt(x * x + y * y), 0, 1)));
        }

        return new Texture(Side, Side, pixels) { Name = "disc", IsMultiplied = true, SmallCopies = 2 };
    }
}
