namespace Hufu.Tables;

/// <summary>Describes a column of a table for content checks.</summary>
public sealed class TableColumn
{
    public required string Name { get; init; }

    /// <summary>Type of the column's values: int, float, bool, text, enum or formula. For a list, [] is added, as in int[].</summary>
    public required string Type { get; init; }

    /// <summary>Whether the cell contains the localization key of a text that players see.</summary>
    public bool IsTextKey { get; init; }

    /// <summary>
    /// If the cells of this column refer to rows of a table, this is the name of the class for these rows; otherwise null. Normally a cell contains
    /// the ID of the row. If it contains the value of another column instead, a dot and the name of that column follow the name of the class.
    /// </summary>
    public string? Refers { get; init; }

    public Type? Enumeration { get; init; }
}
