namespace Hufu.ContentBuilder.Kit;

/// <summary>The width at each side that keeps its size when a picture is stretched, in units.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public Border(float all) : this(all, all, all, all)
    {
    }
}
