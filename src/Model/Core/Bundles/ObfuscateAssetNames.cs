using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Maps the names of packaged files to the obfuscated names that they got when the package was built.</summary>
public static class ObfuscateAssetNames
{
    private const string FileName = "AssetNames.json";

    private static Dictionary<string, string> names = [];

    public static void Initialize() => Load(StreamingAssets.GetTextAssetsString(FileName));

    /// <summary>Reads the obfuscated names from a JSON object. If it is invalid, the names that were read before stay in use.</summary>
    public static void Load(string? json)
    {
        if (string.IsNullOrEmpty(json))
            return;
        try
        {
            names = JsonSerializer.Deserialize<Dictionary<string, string>>(json) ?? [];
        }
        catch (JsonException fault)
        {
            Log.Error($"[ObfuscateAssetNames] Loading configuration failed! {fault.Message}");
        }
    }

    public static string GetObfuscatedName(string name) => names.GetValueOrDefault(name, name);
}
