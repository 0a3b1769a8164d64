using Hufu.Tables;

namespace Hufu.ContentBuilder.Checks;

/// <summary>A design table as plain text. Unlike the parsed tables of the game, it knows the position of each cell in the file.</summary>
internal sealed class Sheet
{
    private readonly string[][] rows;
    private readonly Dictionary<string, HashSet<string>> valuesByColumn = [];

    public Sheet(string name, IReadOnlyList<TableColumn> columns, string[] lines)
    {
        Name = name;
        Columns = columns;
        rows = [.. lines.Skip(1).Select(line => line.Split('\t'))];
    }

    public string Name { get; }

    public IReadOnlyList<TableColumn> Columns { get; }

    public int Rows => rows.Length;

    public int IndexOf(string column)
    {
        for (var i = 0; i < Columns.Count; i++)
        {
            if (Columns[i].Name == column)
                return i;
        }
        return -1;
    }

    public Cell this[int row, int column] =>
        new(this, row + 2, column + 1, column >= 0 && column < rows[row].Length ? rows[row][column] : "");

    public Cell this[int row, string column] => this[row, IndexOf(column)];

    /// <summary>Returns the cells of a column from top to bottom.</summary>
    public IEnumerable<Cell> Cells(int column) => Enumerable.Range(0, Rows).Select(row => this[row, column]);

    public bool Has(string column, string value)
    {
        if (!valuesByColumn.TryGetValue(column, out var values))
            valuesByColumn[column] = values = [.. Cells(IndexOf(column)).Select(cell => cell.Text)];
        return values.Contains(value);
    }
}
