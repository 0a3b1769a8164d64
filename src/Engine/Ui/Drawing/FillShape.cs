namespace Hufu.Engine;

/// <summary>How a partly filled sprite is cut off.</summary>
public enum FillShape
{
    /// <summary>Filled from left to right.</summary>
    Horizontal,

    /// <summary>Filled from bottom to top.</summary>
    Vertical,

    /// <summary>Filled clockwise around the center, starting at the top.</summary>
    Ring,
}
