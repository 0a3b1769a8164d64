using System.Security.Cryptography;
using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Lists all bundles of one version of the content, with their dependencies and digests, and the bundle of each resource folder.</summary>
public sealed class BundleManifest
{
    private static readonly JsonSerializerOptions json = new() { PropertyNameCaseInsensitive = true };

    public Dictionary<string, Entry> Bundles { get; init; } = [];

    /// <summary>
    /// Says which bundle contains a resource. The key is the first folder of the resource's path, the value is the name of the bundle.
    /// </summary>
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

    /// <summary>Returns the direct and indirect dependencies of a bundle, without duplicates.</summary>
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

    /// <param name="Digest">SHA-256 of the file, as hexadecimal digits.</param>
    /// <param name="Size">Size of the file in bytes; 0 if the manifest doesn't state the size.</param>
    public sealed record Entry(string Digest, string[]? Needs, long Size = 0)
    {
        /// <summary>Returns whether the file exists and its digest matches.</summary>
        public bool IsIn(string path)
        {
            if (!File.Exists(path))
                return false;
            using var file = File.OpenRead(path);
            return Convert.ToHexString(SHA256.HashData(file)).Equals(Digest, StringComparison.OrdinalIgnoreCase);
        }
    }
}
