namespace Hufu.Engine;

/// <summary>Widths of a sprite's four edges, in pixels of its texture. When the sprite is stretched, its edges keep these widths.</summary>
public readonly record struct SpriteBorder(float Left, float Top, float Right, float Bottom)
{
    public bool IsEmpty => this == default;

    public static SpriteBorder operator *(SpriteBorder border, float factor) =>
        new(border.Left * factor, border.Top * factor, border.Right * factor, border.Bottom * factor);
}
