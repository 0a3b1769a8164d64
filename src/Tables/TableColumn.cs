namespace Hufu.Tables;

/// <summary>Describes a column of a table for content checks.</summary>
public sealed class TableColumn
{
    public required string Name { get; init; }

    /// <summary>One of int, float, bool, text, enum and formula. Lists end with [].</summary>
    public required string Type { get; init; }

    /// <summary>Whether the cell contains the localization key of a text that players see.</summary>
    public bool IsTextKey { get; init; }

    /// <summary>
    /// Name of the row class whose ID the cell contains. If the cell contains another column of that class, the column's name follows after a dot.
    /// </summary>
    public string? Refers { get; init; }

    public Type? Enumeration { get; init; }
}
