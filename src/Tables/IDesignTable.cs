namespace Hufu.Tables;

/// <summary>The common interface of all design tables, for code that processes all of them.</summary>
public interface IDesignTable
{
    /// <summary>The name of the design file, without folder and extension.</summary>
    string FileName { get; }

    /// <summary>The name that warnings use for the table.</summary>
    string Label { get; }

    IReadOnlyList<TableColumn> Columns { get; }

    int NumRows { get; }

    bool IsLoaded { get; }

    void Load(ITableSource source, string variant = ConfigDataUtil.DEFAULT_VARIANT, TableFaults? faults = null);
}
