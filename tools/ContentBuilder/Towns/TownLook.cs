using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>The colours by which one town differs from the others.</summary>
/// <param name="Roofs">Of its common houses.</param>
/// <param name="Leaves">Of its trees, but for the pines.</param>
public sealed record TownLook(SKColor Meadow, SKColor Masonry, SKColor Paving, SKColor[] Roofs, SKColor[] Leaves);
