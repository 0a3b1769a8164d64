namespace Hufu.TableGenerator;

/// <summary>The content of tables.tsv, which describes all design tables.</summary>
internal sealed class Catalogue
{
    public List<TableEntry> Tables { get; } = new();
    public List<EnumEntry> Enums { get; } = new();
    public List<CatalogueFault> Faults { get; } = new();
}

/// <summary>The description of a design table: its names, its columns, when it is loaded, and the methods that find rows in it.</summary>
internal sealed class TableEntry
{
    public string Name = "";
    public string Row = "";
    public string File = "";
    public int? Batch;
    public int Place;
    public bool IsNeeded;
    public List<ColumnEntry> Columns { get; } = new();
    public List<FinderEntry> Finders { get; } = new();
}

internal sealed class ColumnEntry
{
    public string Name = "";
    public string Type = "";
    public string Enumeration = "";
    public string Context = "";
    public string Result = "";
    public string Refers = "";
    public bool IsTextKey;
    public bool IsMask;
}

/// <summary>
/// Describes a generated method that finds rows by the values of some columns. The method returns the first matching row, or all matching rows if
/// <see cref="All"/> is set.
/// </summary>
internal sealed class FinderEntry
{
    public string Owner = "";
    public string Name = "";
    public bool All;
    public bool WithServerRows;
    public List<KeyValuePair<string, ColumnEntry>> Arguments { get; } = new();
}

/// <summary>Describes a generated enumeration. Columns can have this enumeration as their type.</summary>
internal sealed class EnumEntry
{
    public string Name = "";
    public List<KeyValuePair<string, int>> Members { get; } = new();
}

/// <summary>A line of tables.tsv that can't be parsed, with the reason.</summary>
internal readonly struct CatalogueFault
{
    public CatalogueFault(int line, string message)
    {
        Line = line;
        Message = message;
    }

    public int Line { get; }
    public string Message { get; }
}
