using System.Text.Json;

namespace Hufu.ContentBuilder.Build;

/// <summary>The list of all bundles. The game uses it to find the bundles, and the next build uses it to skip bundles that haven't changed.</summary>
public sealed record Manifest
{
    public const string FileName = "manifest.json";

    private static readonly JsonSerializerOptions json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase, WriteIndented = true, NewLine = "\n",
    };

    /// <summary>Bundles by name.</summary>
    public SortedDictionary<string, Entry> Bundles { get; init; } = new(StringComparer.Ordinal);

    /// <summary>The name of the bundle for each folder of assets. The key is the first folder in an asset's path.</summary>
    public SortedDictionary<string, string> Folders { get; init; } = new(StringComparer.Ordinal);

    /// <param name="Size">Size of the bundle's file in bytes.</param>
    /// <param name="Digest">SHA-256 of the bundle's file.</param>
    /// <param name="Source">SHA-256 of all files that the bundle was built from.</param>
    public sealed record Entry(string File, long Size, string Digest, string Source);

    /// <summary>Returns the manifest of the last build, or an empty one if there is none or it can't be read.</summary>
    public static Manifest Read(string folder)
    {
        try
        {
            return JsonSerializer.Deserialize<Manifest>(File.ReadAllBytes(Path.Combine(folder, FileName)), json)
                ?? new Manifest();
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            return new Manifest();
        }
    }

    public void Write(string folder)
    {
        var file = Path.Combine(folder, FileName);
        File.WriteAllText(file + ".new", JsonSerializer.Serialize(this, json) + "\n");
        File.Move(file + ".new", file, true);
    }
}
