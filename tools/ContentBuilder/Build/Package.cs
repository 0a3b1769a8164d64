using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;

namespace Hufu.ContentBuilder.Build;

/// <summary>
/// Collects the assets of a bundle and writes them to a zip archive in a fixed order. Several threads can add assets at the same time.
/// </summary>
public sealed class Package
{
    /// <summary>File types that are already compressed. The archive stores these files without compressing them again.</summary>
    private static readonly string[] packedTypes = [".webp", ".ttf", ".woff", ".ogg"];

    private static readonly DateTimeOffset date = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly ConcurrentDictionary<string, byte[]> assets = new();

    public int Count => assets.Count;

    public void Add(string path, byte[] content)
    {
        if (!assets.TryAdd(path, content))
            throw new InvalidOperationException($"asset {path} is made twice");
    }

    public void Add(string path, string text) => Add(path, Encoding.UTF8.GetBytes(text));

    public byte[] Find(string path) => assets[path];

    public void Write(string file)
    {
        using var stream = File.Create(file);
        using var archive = new ZipArchive(stream, ZipArchiveMode.Create);
        foreach (var (path, content) in assets.OrderBy(asset => asset.Key, StringComparer.Ordinal))
        {
            var stored = packedTypes.Contains(Path.GetExtension(path));
            var entry = archive.CreateEntry(path, stored ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
            entry.LastWriteTime = date;
            using var target = entry.Open();
            target.Write(content);
        }
    }
}
