namespace Hufu.Tables;

/// <summary>Reads design files from a folder. Each variant of the files, such as "season_2", has its own subfolder.</summary>
public sealed class FolderTableSource(string root) : ITableSource
{
    public string? Read(string variant, string file)
    {
        var path = Path.Combine(root, variant, file + ".txt");
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }
}
