using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>A 3D model of a place, with the camera that shows it.</summary>
public sealed record Place(Solid Solid, Camera Camera)
{
    /// <summary>
    /// Mist that hides distant land. It begins at the distance <c>Start</c> from the camera and becomes denser up to the distance <c>End</c>. Land
    /// beyond <c>End</c> is invisible, so only the sky can be seen there.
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
