using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>The colors that make towns look different.</summary>
/// <param name="Roofs">Roof colors of ordinary houses.</param>
/// <param name="Leaves">Colors of all trees except pines.</param>
public sealed record TownLook(SKColor Meadow, SKColor Masonry, SKColor Paving, SKColor[] Roofs, SKColor[] Leaves);
