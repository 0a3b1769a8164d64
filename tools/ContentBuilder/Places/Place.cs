using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>A 3D model of a place, with the camera that shows it.</summary>
public sealed record Place(Solid Solid, Camera Camera)
{
    /// <summary>
    /// Mist becomes visible at the distance <c>Start</c> and covers everything beyond <c>End</c>. It makes the land transparent, so that the sky
    /// shows through.
    /// </summary>
    public (float Start, float End) Mist { get; init; } = (float.MaxValue, float.MaxValue);

    /// <summary>Whether to draw the sun and clouds above the land.</summary>
    public bool HasSky { get; init; }

    /// <summary>Corners between walls and floors are slightly darker. This is the width of the darker area, in units of the model.</summary>
    public float Corners { get; init; } = 2.5f;

    public SKBitmap Draw(int width, int height)
    {
        var light = new Light { MistStart = Mist.Start, MistEnd = Mist.End, MistIsClear = true,
            Mist = new SKColor(0xF6, 0xE2, 0xBC) };
        return new Renderer(width, height, Camera, light) { CornerRadius = Corners, ShadowSize = 3072 }.Draw(Solid.Facets);
    }
}
