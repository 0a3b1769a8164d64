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
    /// The column that this column's values refer to. Null if the values aren't references. The text consists of the class of the other table's rows
    /// and the name of the column, for example "TitleRankData.Level". If the text names only the class, as in "HeroHeroData", the values refer to the
    /// column "ID".
    /// </summary>
    public string? Refers { get; init; }

    public Type? Enumeration { get; init; }
}
