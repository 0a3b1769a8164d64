using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;

namespace Hufu.LocalServer.Web;

/// <summary>A built version of the game's content: a folder of bundles, identified by the hash of its manifest.</summary>
internal sealed class ContentVersion
{
    private static readonly JsonSerializerOptions json = new() { PropertyNameCaseInsensitive = true };

    private readonly string folder;
    private readonly byte[] manifest;
    private readonly Dictionary<string, Bundle> bundles;

    public ContentVersion(string folder)
    {
        this.folder = folder;
        manifest = File.ReadAllBytes(Path.Combine(folder, "manifest.json"));
        bundles = JsonSerializer.Deserialize<Manifest>(manifest, json)!.Bundles;
        Digest = Convert.ToHexStringLower(MD5.HashData(manifest));
    }

    public string Digest { get; }

    /// <summary>
    /// Creates an archive with the manifest and all bundles that have changed since the older version. Without an older version, the archive contains
    /// all bundles.
    /// </summary>
    public void Pack(string path, string platform, ContentVersion? older)
    {
        using var archive = new ZipArchive(File.Create(path), ZipArchiveMode.Create);
        foreach (var (name, bundle) in bundles)
        {
            // Add only bundles that are new or have changed. They are already compressed, so the archive doesn't compress them again.
            if (older?.bundles.GetValueOrDefault(name)?.Digest != bundle.Digest)
                archive.CreateEntryFromFile(Path.Combine(folder, bundle.File ?? name + ".bundle"), name, CompressionLevel.NoCompression);
        }
        using var entry = archive.CreateEntry(platform).Open();
        entry.Write(manifest);
    }

    private sealed record Manifest(Dictionary<string, Bundle> Bundles);

    private sealed record Bundle(string? File, string Digest);
}
