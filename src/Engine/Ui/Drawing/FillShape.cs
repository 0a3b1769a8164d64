namespace Hufu.Engine;

/// <summary>How a sprite that is not full is cut.</summary>
public enum FillShape
{
    /// <summary>From the left.</summary>
    Horizontal,

    /// <summary>From below.</summary>
    Vertical,

    /// <summary>Around the middle, clockwise from the top.</summary>
    Ring,
}
