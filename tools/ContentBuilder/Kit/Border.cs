namespace Hufu.ContentBuilder.Kit;

/// <summary>Widths of the edges of a picture, in screen units. When the game stretches the picture, these edges keep their size.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public Border(float all) : this(all, all, all, all)
    {
    }
}
