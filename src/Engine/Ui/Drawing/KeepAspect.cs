namespace Hufu.Engine;

/// <summary>Which side of a widget determines the other one, so that its picture keeps its proportions.</summary>
public enum KeepAspect
{
    None,
    ByWidth,
    ByHeight,
}
