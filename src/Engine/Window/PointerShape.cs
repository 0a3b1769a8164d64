namespace Hufu.Engine;

/// <summary>What the mouse pointer says about the thing below it.</summary>
public enum PointerShape
{
    Arrow,

    /// <summary>It can be pressed.</summary>
    Hand,

    /// <summary>It can be written in.</summary>
    Text,
}
