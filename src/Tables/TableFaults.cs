namespace Hufu.Tables;

/// <summary>Collects the malformed cells of design files. The game doesn't use it: there each takes its default.</summary>
public sealed class TableFaults
{
    private readonly List<TableFault> _all = [];

    public IReadOnlyList<TableFault> All => _all;

    internal void Add(string file, int line, int column, string message) => _all.Add(new TableFault(file, line, column, message));
}
