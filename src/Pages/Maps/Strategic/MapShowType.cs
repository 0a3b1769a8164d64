namespace Hufu.Pages.Maps;

/// <summary>The layers of the strategic map, in the order of their tabs.</summary>
public enum MapShowType
{
    CITY,
    FORCE,

    /// <summary>A layer that isn't available yet. Its tab is locked.</summary>
    UNOPEN,
}
