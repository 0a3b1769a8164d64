using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Gives packaged files the names that the packaging step put in the place of their own.</summary>
public static class ObfuscateAssetNames
{
    private const string FileName = "AssetNames.json";

    private static Dictionary<string, string> names = [];

    public static void Initialize() => Load(StreamingAssets.GetTextAssetsString(FileName));

    /// <summary>Takes the names of a JSON object; a text that can't be read changes nothing.</summary>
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
