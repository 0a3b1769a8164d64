namespace Hufu.Tables;

/// <summary>A design file as plain cells, for scripts that read files without a table of their own.</summary>
public sealed class ConfigDataFileData
{
    private readonly List<string[]> lines = [];

    public ConfigDataFileData()
    {
    }

    public ConfigDataFileData(string data) => load(data);

    /// <summary>The lines without the header; -1 for an empty text.</summary>
    public int NumRows => lines.Count - 1;

    public void load(string data)
    {
        lines.Clear();
        using var reader = new StringReader(data);
        while (reader.ReadLine() is { } line)
            lines.Add(line.Split('\t'));
    }

    /// <summary>The name of a column, or null.</summary>
    public string? field(int col) => Cell(0, col);

    /// <summary>A cell of a row, both counted from 0 without the header, or null.</summary>
    public string? value(int row, int col) => row < 0 ? null : Cell(row + 1, col);

    private string? Cell(int line, int col) => line < lines.Count && col >= 0 && col < lines[line].Length ? lines[line][col] : null;
}
