namespace Hufu.Tables;

/// <summary>Gives the text of design files: the client reads them from its data bundle, the servers from a folder.</summary>
public interface ITableSource
{
    /// <summary>The whole text of a file in the folder of a variant ("default" or "season_N"), or null when it isn't there.</summary>
    string? Read(string variant, string file);
}
