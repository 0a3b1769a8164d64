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
    /// Name of the column that this column's values refer to, for example "TitleRankData.Level". The part before the dot is the class of the other
    /// table's rows. If the name consists only of the class, as in "HeroHeroData", the values refer to the column "ID" of that table. Null if the
    /// values aren't references.
    /// </summary>
    public string? Refers { get; init; }

    public Type? Enumeration { get; init; }
}
