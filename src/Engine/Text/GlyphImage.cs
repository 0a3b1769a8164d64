namespace Hufu.Engine;

/// <summary>
/// A rendered letter: its position on a sheet, and its position and size in pixels relative to the start of the letter on the baseline.
/// </summary>
internal readonly record struct GlyphImage(Texture? Sheet, Rect Uv, int Left, int Bottom, int Width, int Height);
