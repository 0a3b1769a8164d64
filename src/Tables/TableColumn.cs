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
    /// The column that the values refer to, for example "TitleRankData.Level". A name without a column, such as "HeroHeroData", means the column with
    /// the ids. Null if the values don't refer to another column.
    /// </summary>
    public string? Refers { get; init; }

    public Type? Enumeration { get; init; }
}
