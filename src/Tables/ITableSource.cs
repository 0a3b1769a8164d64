namespace Hufu.Tables;

/// <summary>Provides the text of design files. The client reads them from its data bundle, the servers from a folder.</summary>
public interface ITableSource
{
    /// <summary>Returns the text of a file in the folder of a variant ("default" or "season_N"), or null if it doesn't exist.</summary>
    string? Read(string variant, string file);
}
