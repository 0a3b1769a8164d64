using System.Text.Json;

namespace Hufu.ContentBuilder.Build;

/// <summary>The list of all bundles. The game reads it first, and the next build uses it to find out which bundles are still valid.</summary>
public sealed record Manifest
{
    public const string FileName = "manifest.json";

    private static readonly JsonSerializerOptions json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase, WriteIndented = true, NewLine = "\n",
    };

    /// <summary>Bundles by name.</summary>
    public SortedDictionary<string, Entry> Bundles { get; init; } = new(StringComparer.Ordinal);

    /// <summary>The name of the bundle that contains a resource, by the first folder of the resource's path.</summary>
    public SortedDictionary<string, string> Folders { get; init; } = new(StringComparer.Ordinal);

    /// <param name="Digest">SHA-256 of the file.</param>
    /// <param name="Source">SHA-256 of everything it was made from.</param>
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
