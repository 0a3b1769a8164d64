namespace Hufu.Engine;

/// <summary>The sides of a sprite that keep their size when it is stretched, in pixels of its texture.</summary>
public readonly record struct SpriteBorder(float Left, float Top, float Right, float Bottom)
{
    public bool IsEmpty => this == default;

    public static SpriteBorder operator *(SpriteBorder border, float factor) =>
        new(border.Left * factor, border.Top * factor, border.Right * factor, border.Bottom * factor);
}
