namespace Hufu.Tables;

/// <summary>
/// Collects errors in design files, so that content checks can report them. The game itself doesn't collect errors. It uses a default value for each
/// malformed cell.
/// </summary>
public sealed class TableFaults
{
    private readonly List<TableFault> all = [];

    public IReadOnlyList<TableFault> All => all;

    internal void Add(string file, int line, int column, string message) => all.Add(new TableFault(file, line, column, message));

    /// <summary>Reports columns that are missing, unknown or in the wrong order.</summary>
    internal void CheckHeader(in RowReader cells, IReadOnlyList<TableColumn> columns)
    {
        var names = cells.Header.ToString().Split('\t');
        for (var i = 0; i < Math.Max(names.Length, columns.Count); i++)
        {
            var name = i < names.Length ? names[i] : "";
            var wanted = i < columns.Count ? columns[i].Name : "";
            if (name != wanted)
                Add(cells.File, 1, i + 1, wanted.Length > 0 ? $"the column '{name}' should be '{wanted}'" : $"there is no column '{name}'");
        }
    }

    internal void CheckEnd(in RowReader cells, IReadOnlyList<TableColumn> columns)
    {
        if (cells.CellsInRow != columns.Count)
            Add(cells.File, cells.Line, cells.CellsInRow, $"the row has {cells.CellsInRow} cells instead of {columns.Count}");
    }
}
