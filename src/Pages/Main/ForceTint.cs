/*
 * Paints a texture the size of the area picture by looking up each pixel's area number in a table
 * of 256 colors. Paint rebuilds the table from the cities on each call, but reuses one texture, so
 * earlier results change with it. It returns null if the area picture can't be read.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>Colors the land by who holds it. A picture of the world tells the city that each point belongs to.</summary>
internal sealed class ForceTint
{
    private const float Alpha = 0.7f;

    private readonly uint[] colors = new uint[256];
    private Texture? picture;

    public Texture? Paint(IEnumerable<LocalCityData> cities)
    {
        if (ResourceManager.getTexture("WorldMap/Areas") is not { Pixels: { } areas } source)
            return null;
        // Cities without a known force must not keep the color of their last holder; zero is fully
        // transparent.
        Array.Clear(colors);
        foreach (var city in cities)
        {
            if (city.BaseCityData is { WorldMapForceColorIdx: > 0 and < 256 } row && ForceForceTable.Instance.findById(city.Force) is { } force)
                colors[row.WorldMapForceColorIdx] = Color.Parse(force.Color.AsSpan(1, 6)).WithAlpha(Alpha).Packed;
        }

        picture ??= new Texture(source.Width, source.Height, new byte[areas.Length]) { Name = "forces", SmallCopies = 2 };
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(picture.Pixels.AsSpan());
        // The first of a pixel's four bytes is its area number: pixel 10 reads byte 40.
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = colors[areas[i * 4]];
        picture.Changed();
        return picture;
    }
}
