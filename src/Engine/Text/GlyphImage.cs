namespace Hufu.Engine;

/// <summary>The picture of a letter: its place on a sheet, its size in pixels, and its offset from the point where the letter is written.</summary>
internal readonly record struct GlyphImage(Texture? Sheet, Rect Uv, int Left, int Bottom, int Width, int Height);
