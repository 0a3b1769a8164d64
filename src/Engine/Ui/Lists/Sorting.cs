namespace Hufu.Engine;

/// <summary>The order in which a container arranges its children.</summary>
public enum Sorting
{
    None,
    Alphabetic,
    Horizontal,
    Vertical,
    Custom,
}
