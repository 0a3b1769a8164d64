using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>A built piece of the world and where it is seen from.</summary>
public sealed record Place(Solid Solid, Camera Camera)
{
    /// <summary>Where the mist begins and where it has swallowed everything; the sky shows through it.</summary>
    public (float Start, float End) Mist { get; init; } = (float.MaxValue, float.MaxValue);

    /// <summary>Whether sun and clouds show over the land.</summary>
    public bool HasSky { get; init; }

    /// <summary>How far corners are darkened, in units of the place.</summary>
    public float Corners { get; init; } = 2.5f;

    public SKBitmap Draw(int width, int height)
    {
        var light = new Light { MistStart = Mist.Start, MistEnd = Mist.End, MistIsClear = true,
            Mist = new SKColor(0xF6, 0xE2, 0xBC) };
        return new Renderer(width, height, Camera, light) { CornerRadius = Corners, ShadowSize = 3072 }.Draw(Solid.Facets);
    }
}
