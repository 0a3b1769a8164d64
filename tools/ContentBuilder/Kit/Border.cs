namespace Hufu.ContentBuilder.Kit;

/// <summary>The edges of a picture that keep their size when the game stretches it, in screen units.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public Border(float all) : this(all, all, all, all)
    {
    }
}
