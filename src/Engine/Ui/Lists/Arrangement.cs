namespace Hufu.Engine;

/// <summary>Whether cells are arranged in rows or in columns.</summary>
public enum Arrangement
{
    Horizontal,
    Vertical,
}
