namespace Hufu.Engine;

/// <summary>How cells follow each other: along rows, or down columns.</summary>
public enum Arrangement
{
    Horizontal,
    Vertical,
}
