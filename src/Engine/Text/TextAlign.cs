/*
 * Sets where a label's lines sit horizontally.
 */
namespace Hufu.Engine;

public enum TextAlign
{
    /// <summary>
    /// As value zero, it applies until Align is set.
    /// </summary>
    Center,
    Left,
    Right,
}
