using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>Font, size and color of a text in a picture.</summary>
public sealed record Style(Font Font, float Size, SKColor Color)
{
    /// <summary>Width of the dark outline around the letters.</summary>
    public float Outline { get; init; }

    /// <summary>Color at the bottom of the letters, for a vertical gradient. Null for a single color.</summary>
    public SKColor? Foot { get; init; }
}
