using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>How a text in a picture looks.</summary>
public sealed record Style(Font Font, float Size, SKColor Color)
{
    /// <summary>Width of a dark line around the letters.</summary>
    public float Outline { get; init; }

    /// <summary>Second colour at the foot of the letters.</summary>
    public SKColor? Foot { get; init; }
}
