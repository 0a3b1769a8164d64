namespace Hufu.Tables;

/// <summary>What the catalogue tells about a column, for those who check content.</summary>
public sealed class TableColumn
{
    public required string Name { get; init; }

    /// <summary>int, float, bool, text, enum or formula; lists end in [].</summary>
    public required string Type { get; init; }

    /// <summary>True when the cell is the key of a text that players read.</summary>
    public bool IsTextKey { get; init; }

    /// <summary>The row class whose ID the cell holds; another column follows after a dot.</summary>
    public string? Refers { get; init; }

    public Type? Enumeration { get; init; }
}
