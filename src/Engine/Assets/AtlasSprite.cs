using System.Numerics;

namespace Hufu.Engine;

/// <summary>One picture in a texture that contains many. The picture can have a bleed, which is a margin for shadow and glow.</summary>
/// <param name="X">Left edge in the texture, in pixels, including the bleed.</param>
/// <param name="Y">Top edge in pixels from the top of the texture, including the bleed.</param>
/// <param name="Border">Widths of the edges that keep their size when the sprite is stretched, in pixels, including the bleed. Empty if the whole
/// sprite stretches.</param>
/// <param name="Bleed">Width of the bleed in units. The bleed is drawn outside the widget's rectangle.</param>
/// <param name="Size">Natural size in units, without the bleed.</param>
public sealed record AtlasSprite(
    string Name, Texture Texture, int X, int Y, int Width, int Height, SpriteBorder Border, float Bleed, Vector2 Size)
{
    public float PixelsPerUnit => Width / (Size.X + Bleed * 2);

    /// <summary>Position and size in the texture, from 0 to 1, measured from the lower left corner.</summary>
    public Rect Uv => new(
        (float)X / Texture.Width,
        1 - (float)(Y + Height) / Texture.Height,
        (float)Width / Texture.Width,
        (float)Height / Texture.Height);

    /// <summary>Creates a sprite that covers the whole texture.</summary>
    public static AtlasSprite Whole(string name, Texture texture) =>
        new(name, texture, 0, 0, texture.Width, texture.Height, default, 0, new Vector2(texture.Width, texture.Height));
}
