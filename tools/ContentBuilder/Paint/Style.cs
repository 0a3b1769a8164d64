using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>The look of a text in a picture.</summary>
public sealed record Style(Font Font, float Size, SKColor Color)
{
    /// <summary>Width of the dark outline around the letters.</summary>
    public float Outline { get; init; }

    /// <summary>Optional second color at the bottom of the letters.</summary>
    public SKColor? Foot { get; init; }
}
