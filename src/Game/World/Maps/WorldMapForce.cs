using System.Runtime.InteropServices;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>
/// Colors the land of the cities on a map. Neighbouring cities of the same color form one area, whose color is stronger along its edge.
/// </summary>
public sealed class WorldMapForce : Component
{
    /// <summary>Width in pixels of the strip along a border in which the color is stronger.</summary>
    private const int RimWidth = 14;
    private const float RimStrength = 2f;
    private const float InnerStrength = 0.5f;

    /// <summary>
    /// Distance between neighbouring pixels in a row or column. Distances are measured in thirds of a pixel, so that they can be whole numbers. <see
    /// cref="Slanting"/> is the distance between diagonal neighbours: about 1.4 pixels, rounded to 4 thirds.
    /// </summary>
    private const int Straight = 3;
    private const int Slanting = 4;
    private const int Far = RimWidth * Straight;

    /// <summary>A layer on top of the map, in which each city's land is colored.</summary>
    public Image Texture;

    /// <summary>The colors of the cities' land. Each city has a color index, which is the position of the city's color in this array.</summary>
    private readonly uint[] colors = new uint[256];
    private uint[] painted = [];

    /// <summary>
    /// A texture that shows which land belongs to which city. The first byte of each pixel is the city's index in <see cref="colors"/>.
    /// </summary>
    private static Texture? Areas => ResourceManager.getTexture("WorldMap/Areas");

    /// <summary>Removes the colors of all cities.</summary>
    public void Init() => Array.Clear(colors);

    /// <summary>Sets the color of a city's land.</summary>
    /// <param name="idx">The city's color index. Index 0 is the area outside all cities, which stays transparent.</param>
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

    /// <summary>
    /// Returns several shades of each color, one for each distance from a border. The color is stronger near the border. The shades are sorted by
    /// color, then by distance.
    /// </summary>
    private static uint[] Shades(uint[] colors)
    {
        var shades = new uint[colors.Length * (Far + 1)];
        for (var i = 0; i < shades.Length; i++)
        {
            var color = colors[i / (Far + 1)];
            var distance = i % (Far + 1);
            var nearness = 1 - (float)distance / Far;

            // Make the pixels directly at the border more transparent, so that its jagged line looks smoother.
            var strength = float.Lerp(InnerStrength, RimStrength, nearness * nearness) * (distance == 0 ? 0.55f : 1);
            var alpha = Math.Min(1, (color >> 24) / 255f * strength);
            uint Channel(int shift) => (uint)((color >> shift & 255) * alpha) << shift;
            shades[i] = Channel(0) | Channel(8) | Channel(16) | (uint)(alpha * 255) << 24;
        }

        return shades;
    }

    /// <summary>Returns each pixel's distance from the nearest pixel of another color.</summary>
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
