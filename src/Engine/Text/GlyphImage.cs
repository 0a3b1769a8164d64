namespace Hufu.Engine;

/// <summary>A drawn letter: its place on a sheet, and in pixels around the point where the pen stood.</summary>
internal readonly record struct GlyphImage(Texture? Sheet, Rect Uv, int Left, int Bottom, int Width, int Height);
