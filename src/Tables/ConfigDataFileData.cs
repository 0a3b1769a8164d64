namespace Hufu.Tables;

/// <summary>The cells of a table file as texts. Can read any table, even if there is no class for its rows.</summary>
public sealed class ConfigDataFileData
{
    private readonly List<string[]> lines = [];

    public ConfigDataFileData()
    {
    }

    public ConfigDataFileData(string data) => load(data);

    /// <summary>Number of lines without the header, or -1 for an empty file.</summary>
    public int NumRows => lines.Count - 1;

    public void load(string data)
    {
        lines.Clear();
        using var reader = new StringReader(data);
        while (reader.ReadLine() is { } line)
            lines.Add(line.Split('\t'));
    }

    /// <summary>Returns the name of a column, or null if there is none.</summary>
    public string? field(int col) => Cell(0, col);

    /// <summary>Returns the text of a cell, or null if there is none. Rows are counted from 0 without the header.</summary>
    public string? value(int row, int col) => row < 0 ? null : Cell(row + 1, col);

    private string? Cell(int line, int col) => line < lines.Count && col >= 0 && col < lines[line].Length ? lines[line][col] : null;
}
