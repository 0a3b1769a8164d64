namespace Hufu.ContentBuilder.Kit;

/// <summary>The parts of each side that keep their size when a picture is stretched, in units.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public Border(float all) : this(all, all, all, all)
    {
    }
}
