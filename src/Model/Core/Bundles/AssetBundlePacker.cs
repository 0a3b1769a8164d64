using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Finds the packaged file that contains a bundle. Normally each bundle has its own file. If several bundles share a file, an index file lists their
/// positions.
/// </summary>
public static class AssetBundlePacker
{
    public const string ASSETBUNDLE_NAME_MAPPING_FILE = "__ABPI__.bin";

    private static Dictionary<string, PackageFile> files = [];

    public static void Initialize()
    {
        files = [];
        var path = Path.Combine(Utility.PackageFolder, ObfuscateAssetNames.GetObfuscatedName(ASSETBUNDLE_NAME_MAPPING_FILE));
        if (!File.Exists(path))
            return;
        files = Read(File.ReadAllBytes(path)) ?? [];
        Log.Info(files.Count == 0 ? "[AssetBundlePacker] - No manifest is found" : $"[AssetBundlePacker] - Package file count:{files.Count}");
    }

    /// <summary>Returns the packaged file that contains a bundle, and the position in bytes where the bundle starts.</summary>
    public static (string File, long Offset) Find(string bundleName) =>
        files.TryGetValue(bundleName, out var place) ? (place.Name, place.Offset) : (bundleName, 0);

    private static Dictionary<string, PackageFile>? Read(byte[] data)
    {
        try
        {
            if (AESEncryption.Decrypt(data, BuildConfig.Instance.PackageIndexKey) is not { } json)
                return null;
            var index = JsonSerializer.Deserialize<Index>(Encoding.UTF8.GetString(json))!;
            return index.Names.Zip(index.Files).ToDictionary(pair => pair.First, pair => pair.Second);
        }
        catch (Exception fault) when (fault is JsonException or ArgumentException or FormatException)
        {
            return null;
        }
    }

    private sealed record Index(
        [property: JsonPropertyName("names")] string[] Names,
        [property: JsonPropertyName("files")] PackageFile[] Files);

    private sealed record PackageFile(
        [property: JsonPropertyName("_packageName")] string Name,
        [property: JsonPropertyName("_offset")] long Offset);
}
