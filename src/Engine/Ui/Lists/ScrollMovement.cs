namespace Hufu.Engine;

/// <summary>The directions in which a scroll view can be moved.</summary>
public enum ScrollMovement
{
    Horizontal,
    Vertical,
    Free,
}
