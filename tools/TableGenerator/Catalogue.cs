namespace Hufu.TableGenerator;

/// <summary>Everything that the catalogue file tells about the design tables.</summary>
internal sealed class Catalogue
{
    public List<TableEntry> Tables { get; } = new();
    public List<EnumEntry> Enums { get; } = new();
    public List<CatalogueFault> Faults { get; } = new();
}

/// <summary>One design table: its names, its place in the start-up order, its columns and plain finders.</summary>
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

/// <summary>One column of a design table.</summary>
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

/// <summary>An operation that finds the first row, or all rows, by equal column values.</summary>
internal sealed class FinderEntry
{
    public string Owner = "";
    public string Name = "";
    public bool All;
    public bool WithServerRows;
    public List<KeyValuePair<string, ColumnEntry>> Arguments { get; } = new();
}

/// <summary>An enumeration that columns are written in.</summary>
internal sealed class EnumEntry
{
    public string Name = "";
    public List<KeyValuePair<string, int>> Members { get; } = new();
}

/// <summary>A line of the catalogue that cannot be understood.</summary>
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
