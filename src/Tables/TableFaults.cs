namespace Hufu.Tables;

/// <summary>Collects the malformed cells of design files. The game doesn't use it: there each takes its default.</summary>
public sealed class TableFaults
{
    private readonly List<TableFault> all = [];

    public IReadOnlyList<TableFault> All => all;

    internal void Add(string file, int line, int column, string message) => all.Add(new TableFault(file, line, column, message));
}
