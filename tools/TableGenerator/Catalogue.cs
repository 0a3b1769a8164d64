namespace Hufu.TableGenerator;

/// <summary>The content of the catalogue file, which describes all design tables.</summary>
internal sealed class Catalogue
{
    public List<TableEntry> Tables { get; } = new();
    public List<EnumEntry> Enums { get; } = new();
    public List<CatalogueFault> Faults { get; } = new();
}

/// <summary>A design table with its names, its position in the loading order, its columns and its simple finders.</summary>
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

/// <summary>A generated method that finds the first row, or all rows, with the given column values.</summary>
internal sealed class FinderEntry
{
    public string Owner = "";
    public string Name = "";
    public bool All;
    public bool WithServerRows;
    public List<KeyValuePair<string, ColumnEntry>> Arguments { get; } = new();
}

/// <summary>An enumeration that is used as the type of columns.</summary>
internal sealed class EnumEntry
{
    public string Name = "";
    public List<KeyValuePair<string, int>> Members { get; } = new();
}

/// <summary>A line of the catalogue that can't be parsed.</summary>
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
