using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Remembers which bundles updates have brought; anything else in the download folder is not used.</summary>
internal sealed class DownloadCache(string path)
{
    private readonly HashSet<string> names = [];

    public bool Contains(string name) => names.Contains(name);

    public void Add(string name) => names.Add(name);

    public void Load()
    {
        names.Clear();
        if (!File.Exists(path))
            return;
        try
        {
            var file = JsonSerializer.Deserialize<FileData>(File.ReadAllBytes(path));
            names.UnionWith(file!.records.Select(record => record.name));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"The list of downloaded bundles can't be read: {fault.Message}");
        }
    }

    public void Save()
    {
        var fresh = $"{path}.tmp_";
        File.WriteAllBytes(fresh, JsonSerializer.SerializeToUtf8Bytes(new FileData([.. names.Select(name => new Record(name, ""))])));
        File.Move(fresh, path, overwrite: true);
    }

    // The names are those of the file; the digest in it has always been empty.
    private sealed record FileData(Record[] records);

    private sealed record Record(string name, string hash);
}
