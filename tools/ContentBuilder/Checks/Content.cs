/*
 * Loads each design table whose file exists into one Sheet, in the constructor, and serves it by
 * file name or by row class. A table without a file is left out, so both lookups return null for
 * it and callers must handle that. Both Report methods end in ReportFile, which appends to a
 * single list, so faults keep the order in which the checks found them.
 */
using Hufu.Tables;

namespace Hufu.ContentBuilder.Checks;

/// <summary>The content folder that is being checked, with all design tables and the faults found so far.</summary>
internal sealed class Content
{
    public const string TableFolder = "tables";

    private readonly Dictionary<string, Sheet> byFile = [];
    private readonly Dictionary<string, Sheet> byRow = [];
    private readonly List<ContentFault> faults = [];

    public Content(string folder)
    {
        // Must be set before the loop, because PathOf reads it.
        Folder = folder;
        foreach (var info in DesignTables.All)
        {
            var table = info.Create();
            if (!File.Exists(PathOf(table.FileName)))
                continue;
            var sheet = new Sheet(table.FileName, table.Columns, File.ReadAllLines(PathOf(table.FileName)));
            // If two tables share a file name or row class, the first one keeps it.
            byFile.TryAdd(sheet.Name, sheet);
            byRow.TryAdd(info.Row.Name, sheet);
        }
    }

    public string Folder { get; }

    public IReadOnlyList<ContentFault> Faults => faults;

    public IEnumerable<Sheet> Sheets => byFile.Values;

    public Sheet? Find(string file) => byFile.GetValueOrDefault(file);

    public Sheet? FindByRow(string rowClass) => byRow.GetValueOrDefault(rowClass);

    public void Report(Cell cell, string message) => Report(cell.Sheet.Name, cell.Line, cell.Column, message);

    public void Report(string table, int line, int column, string message) =>
        ReportFile($"{TableFolder}/{ConfigDataUtil.DEFAULT_VARIANT}/{table}.txt", line, column, message);

    public void ReportFile(string file, int line, int column, string message) =>
        faults.Add(new ContentFault(file, line, column, message));

    public string PathOf(string table) => Path.Combine(Folder, TableFolder, ConfigDataUtil.DEFAULT_VARIANT, table + ".txt");
}
