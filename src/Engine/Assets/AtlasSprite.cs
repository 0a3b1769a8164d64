using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// One picture in a texture that contains many pictures. The picture can have an extra margin for its shadow or glow, called the bleed.
/// </summary>
/// <param name="X">Left edge of the picture in the texture, in pixels, including the bleed.</param>
/// <param name="Y">Top edge of the picture, in pixels from the top of the texture, including the bleed.</param>
/// <param name="Width">Width in pixels, including the bleed.</param>
/// <param name="Height">Height in pixels, including the bleed.</param>
/// <param name="Border">Widths of the edges that aren't stretched when the picture is stretched. In pixels, including the bleed. Empty if the whole
/// picture is stretched.</param>
/// <param name="Bleed">Width of the bleed in interface units. The bleed is drawn outside the widget's rectangle.</param>
/// <param name="Size">Normal size on the screen in interface units, without the bleed.</param>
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
