namespace Hufu.Engine;

/// <summary>A picture in an atlas: where it lies, which rim keeps its size when it is stretched, how large it is by itself.</summary>
/// <param name="Name">The name that sprites call it by.</param>
/// <param name="Texture">The atlas page it lies on.</param>
/// <param name="Pixels">Its place there, counted from the upper left corner.</param>
/// <param name="Border">Pixels of the rim that is not stretched.</param>
/// <param name="Bleed">Units by which shadow and glow reach over the size of the widget.</param>
/// <param name="Width">Own width in units, without the bleed.</param>
/// <param name="Height">Own height in units, without the bleed.</param>
public sealed record SpriteFrame(string Name, Texture Texture, Rect Pixels, Sides Border, float Bleed, float Width, float Height)
{
    /// <summary>Pixels for each unit.</summary>
    public float Density => Pixels.Width / (Width + 2 * Bleed);

    /// <summary>Its place in the texture, 0 to 1 from the upper left corner.</summary>
    public Rect Uv => new(Pixels.X / Texture.Width, Pixels.Y / Texture.Height, Pixels.Width / Texture.Width, Pixels.Height / Texture.Height);
}
