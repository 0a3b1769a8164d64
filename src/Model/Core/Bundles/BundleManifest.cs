using System.Security.Cryptography;
using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>The list of all bundles of one content version: what each needs beside itself, how to know it is whole, and which resources it holds.</summary>
public sealed class BundleManifest
{
    private static readonly JsonSerializerOptions json = new() { PropertyNameCaseInsensitive = true };

    public Dictionary<string, Entry> Bundles { get; init; } = [];

    /// <summary>The bundle that holds a resource, by the first folder of its path.</summary>
    public Dictionary<string, string> Folders { get; init; } = [];

    public static BundleManifest? Load(string path)
    {
        try
        {
            return Read(File.ReadAllBytes(path));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"The manifest '{path}' can't be read: {fault.Message}");
            return null;
        }
    }

    public static BundleManifest Read(ReadOnlySpan<byte> content) =>
        JsonSerializer.Deserialize<BundleManifest>(content, json) is { Bundles: not null, Folders: not null } read
            ? read
            : throw new JsonException("The manifest is empty.");

    /// <summary>Everything that must be open beside a bundle, each once.</summary>
    public IReadOnlyList<string> GetAllDependencies(string name)
    {
        var found = new List<string>();
        Collect(name, found);
        found.Remove(name);
        return found;
    }

    private void Collect(string name, List<string> found)
    {
        if (!Bundles.TryGetValue(name, out var entry))
            return;
        foreach (var need in entry.Needs ?? [])
        {
            if (found.Contains(need))
                continue;
            found.Add(need);
            Collect(need, found);
        }
    }

    /// <param name="Digest">SHA-256 of the file, in hexadecimal digits.</param>
    /// <param name="Size">Bytes of the file; 0 where the manifest does not tell.</param>
    public sealed record Entry(string Digest, string[]? Needs, long Size = 0)
    {
        /// <summary>The file is there and is this bundle.</summary>
        public bool IsIn(string path)
        {
            if (!File.Exists(path))
                return false;
            using var file = File.OpenRead(path);
            return Convert.ToHexString(SHA256.HashData(file)).Equals(Digest, StringComparison.OrdinalIgnoreCase);
        }
    }
}
