using System.Numerics;

namespace Hufu.Engine;

/// <summary>A picture inside a texture that holds many.</summary>
/// <param name="X">Left edge in the texture, in pixels, bleed included.</param>
/// <param name="Y">Upper edge in the texture, in pixels from its top.</param>
/// <param name="Border">What keeps its size when stretched, in pixels, bleed included; empty when all of it stretches.</param>
/// <param name="Bleed">Room around the box for shadow and glow, in units: it is drawn outside the widget's rectangle.</param>
/// <param name="Size">Natural size of the box in units, without bleed.</param>
public sealed record AtlasSprite(
    string Name, Texture Texture, int X, int Y, int Width, int Height, SpriteBorder Border, float Bleed, Vector2 Size)
{
    public float PixelsPerUnit => Width / (Size.X + Bleed * 2);

    /// <summary>Its place in the texture, 0 to 1 from the lower left corner.</summary>
    public Rect Uv => new(
        (float)X / Texture.Width,
        1 - (float)(Y + Height) / Texture.Height,
        (float)Width / Texture.Width,
        (float)Height / Texture.Height);

    /// <summary>The whole texture as one sprite.</summary>
    public static AtlasSprite Whole(string name, Texture texture) =>
        new(name, texture, 0, 0, texture.Width, texture.Height, default, 0, new Vector2(texture.Width, texture.Height));
}
