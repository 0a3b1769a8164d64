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
    /// The rows that this column refers to, or null if it refers to none. "HeroHeroData" means that the cells contain ids of such rows.
    /// "TitleRankData.Level" means that they contain values of the column Level instead.
    /// </summary>
    public string? Refers { get; init; }

    public Type? Enumeration { get; init; }
}
