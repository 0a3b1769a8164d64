using Hufu.Tables;

namespace Hufu.ContentBuilder.Checks;

/// <summary>
/// Checks that every cell contains a value of its column's type. Also reports tables without rows, if the game needs them when a player logs in.
/// </summary>
internal static class CellCheck
{
    public static void Run(Content content)
    {
        var faults = new TableFaults();
        var source = new FolderTableSource(Path.Combine(content.Folder, Content.TableFolder));
        foreach (var info in DesignTables.All)
        {
            var table = info.Create();
            if (content.Find(table.FileName) is { Rows: > 0 })
                table.Load(source, faults: faults);
            else if (info.Batch > 0)
                content.Report(table.FileName, 0, 0, "game entry needs at least one row here");
        }
        foreach (var fault in faults.All)
            content.Report(fault.File, fault.Line, fault.Column, fault.Message);
    }
}
