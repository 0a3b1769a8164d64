namespace Hufu.Engine;

/// <summary>
/// Whether a widget's height is calculated from its width, or its width from its height. The widget's picture then keeps its proportions.
/// </summary>
public enum KeepAspect
{
    None,
    ByWidth,
    ByHeight,
}
