using System.Runtime.InteropServices;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>
/// Colors each city's land on a map, as in an atlas: faint inside, strong along a border with another color. The texture is only painted when it is
/// visible and a color has changed, so that the map is as cheap to draw as any picture.
/// </summary>
public sealed class WorldMapForce : Component
{
    /// <summary>Width of the strong rim in pixels, and the factors for a color's alpha at the border and inside.</summary>
    private const int RimWidth = 14;
    private const float RimStrength = 2f;
    private const float InnerStrength = 0.5f;

    /// <summary>Lengths of a straight and of a diagonal step between pixels, for measuring distances.</summary>
    private const int Straight = 3;
    private const int Slanting = 4;
    private const int Far = RimWidth * Straight;

    /// <summary>Covers the part of the map that shows the world.</summary>
    public Image Texture;

    /// <summary>The cities' colors by color index. The picture of the areas can hold 256 indices.</summary>
    private readonly uint[] colors = new uint[256];
    private uint[] painted = [];

    /// <summary>A picture with the color index of a city in each pixel.</summary>
    private static Texture? Areas => ResourceManager.getTexture("WorldMap/Areas");

    /// <summary>Removes all colors.</summary>
    public void Init() => Array.Clear(colors);

    /// <param name="idx">The city's color index. 0 is the area outside all cities and stays transparent.</param>
    public void SetColor(int idx, Color color)
    {
        if (idx > 0 && idx < colors.Length)
            colors[idx] = color.A > 0 ? color.Packed : 0;
    }

    public void Apply()
    {
        if (colors.AsSpan().SequenceEqual(painted) || Areas is not { } areas)
            return;
        uint[] washed = [.. colors];
        painted = washed;
        var size = areas.Width * areas.Height * 4;
        Texture.Texture = new Texture(areas.Width, areas.Height) { Name = "forces", IsMultiplied = true, Unpack = () => Paint(washed, size) };
        Texture.Node.Active = true;
    }

    public void Release()
    {
        Texture.Texture = null;
        painted = [];
    }

    private static byte[] Paint(uint[] colors, int size)
    {
        var picture = new byte[size];
        if (Areas is not { Pixels: { } areas } source)
            return picture;
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.AsSpan());
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = colors[areas[i * 4]];
        var distances = MeasureFrontiers(pixels, source.Width);
        var shades = Shades(colors);
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = shades[areas[i * 4] * (Far + 1) + distances[i]];
        return picture;
    }

    /// <summary>Calculates every color at every distance from a border.</summary>
    private static uint[] Shades(uint[] colors)
    {
        var shades = new uint[colors.Length * (Far + 1)];
        for (var i = 0; i < shades.Length; i++)
        {
            var color = colors[i / (Far + 1)];
            var distance = i % (Far + 1);
            var nearness = 1 - (float)distance / Far;

            // The outermost pixels are weaker, which smooths the jagged edge.
            var strength = float.Lerp(InnerStrength, RimStrength, nearness * nearness) * (distance == 0 ? 0.55f : 1);
            var alpha = Math.Min(1, (color >> 24) / 255f * strength);
            uint Channel(int shift) => (uint)((color >> shift & 255) * alpha) << shift;
            shades[i] = Channel(0) | Channel(8) | Channel(16) | (uint)(alpha * 255) << 24;
        }

        return shades;
    }

    /// <summary>Measures how far each pixel is from the nearest one of another color, in one pass downwards and one upwards.</summary>
    private static byte[] MeasureFrontiers(ReadOnlySpan<uint> pixels, int width)
    {
        var distances = new byte[pixels.Length];
        var (first, last) = (width + 1, pixels.Length - width - 2);
        for (var i = first; i <= last; i++)
        {
            var own = pixels[i];
            var isFrontier = own == 0 || pixels[i - 1] != own || pixels[i + 1] != own || pixels[i - width] != own || pixels[i + width] != own;
            distances[i] = isFrontier ? (byte)0 : Nearest(distances, i, Far, -1, -width);
        }

        for (var i = last; i >= first; i--)
        {
            if (distances[i] > 0)
                distances[i] = Nearest(distances, i, distances[i], 1, width);
        }

        return distances;
    }

    private static byte Nearest(byte[] distances, int at, int known, int aside, int row)
    {
        var straight = Math.Min(distances[at + aside], distances[at + row]) + Straight;
        var slanting = Math.Min(distances[at + row - 1], distances[at + row + 1]) + Slanting;
        return (byte)Math.Min(known, Math.Min(straight, slanting));
    }
}
