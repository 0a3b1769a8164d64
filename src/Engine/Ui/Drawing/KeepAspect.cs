namespace Hufu.Engine;

/// <summary>Which side of a widget follows the other one, so that its picture keeps its proportions.</summary>
public enum KeepAspect
{
    None,
    ByWidth,
    ByHeight,
}
