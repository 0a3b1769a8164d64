using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>A 3D model of a place, with the camera that shows it.</summary>
public sealed record Place(Solid Solid, Camera Camera)
{
    /// <summary>Distances at which the mist begins and at which it hides everything. The sky is visible through the mist.</summary>
    public (float Start, float End) Mist { get; init; } = (float.MaxValue, float.MaxValue);

    /// <summary>Whether sun and clouds show over the land.</summary>
    public bool HasSky { get; init; }

    /// <summary>How far the soft shadows in corners extend, in units of the place.</summary>
    public float Corners { get; init; } = 2.5f;

    public SKBitmap Draw(int width, int height)
    {
        var light = new Light { MistStart = Mist.Start, MistEnd = Mist.End, MistIsClear = true,
            Mist = new SKColor(0xF6, 0xE2, 0xBC) };
        return new Renderer(width, height, Camera, light) { CornerRadius = Corners, ShadowSize = 3072 }.Draw(Solid.Facets);
    }
}
