namespace Hufu.Engine;

/// <summary>The order in which a container places its children.</summary>
public enum Sorting
{
    None,
    Alphabetic,
    Horizontal,
    Vertical,
    Custom,
}
