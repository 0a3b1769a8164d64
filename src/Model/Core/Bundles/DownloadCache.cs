using System.Text.Json;

namespace Hufu.Game.Core;

/// <summary>Remembers which bundles updates have brought; anything else in the download folder is not used.</summary>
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

    /// <summary>Throws when it can't: then the update has failed.</summary>
    public void Save() =>
        KeptFile.Replace(path, JsonSerializer.SerializeToUtf8Bytes(new FileData([.. names.Select(static name => new Record(name, ""))])));

    // The names are those of the file; the digest in it has always been empty.
    private sealed record FileData(Record?[]? records);

    private sealed record Record(string? name, string hash);
}
