using System.Text.Json;

namespace Hufu.Game.Core;

/// <summary>Remembers which bundles were downloaded with updates. Other files in the download folder are ignored.</summary>
internal sealed class DownloadCache(string path)
{
    private readonly HashSet<string> names = [];

    public IReadOnlyCollection<string> Names => names;

    public bool Contains(string name) => names.Contains(name);

    public void Add(string name) => names.Add(name);

    public void Load()
    {
        names.Clear();
        var file = KeptFile.Read(path, static file => JsonSerializer.Deserialize<FileData>(file));
        names.UnionWith((file?.records ?? []).Select(static record => record?.name).OfType<string>());
    }

    /// <summary>
    /// Saves the list of downloaded bundles. Throws an exception if this fails, because the game ignores bundles that aren't on the saved list.
    /// </summary>
    public void Save() =>
        KeptFile.Replace(path, JsonSerializer.SerializeToUtf8Bytes(new FileData([.. names.Select(static name => new Record(name, ""))])));

    // The content of the saved JSON file. The names of the properties are also the keys in the file, so don't rename them.
    private sealed record FileData(Record?[]? records);

    private sealed record Record(string? name, string hash);
}
