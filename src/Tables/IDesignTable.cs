namespace Hufu.Tables;

/// <summary>A design table of any kind, for those who go through all of them.</summary>
public interface IDesignTable
{
    /// <summary>The name of the design file, without folder and ending.</summary>
    string FileName { get; }

    /// <summary>The name that warnings give the table.</summary>
    string Label { get; }

    IReadOnlyList<TableColumn> Columns { get; }

    int NumRows { get; }

    bool IsLoaded { get; }

    void Load(ITableSource source, string variant = ConfigDataUtil.DEFAULT_VARIANT, TableFaults? faults = null);
}
