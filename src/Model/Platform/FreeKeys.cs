using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Hufu.Game.Platform;

/// <summary>
/// Base class for settings from a JSON document. Keys that have no property in the class can be read by their path, like "Network.LogLevel".
/// </summary>
public abstract class FreeKeys
{
    /// <summary>The JSON object from which the settings were read. Null if the settings don't come from a JSON object.</summary>
    internal JsonObject? Document { get; set; }

    public JsonNode? GetData(string path) => GetField(Document, path);

    /// <summary>Returns a setting as text, or null if the document doesn't contain the setting.</summary>
    /// <param name="path">The keys that lead to the setting, separated by dots, like "Network.LogLevel".</param>
    public string? GetString(string path) => TextOf(GetData(path));

    public int GetInt(string path, int fallback) => int.TryParse(GetString(path), CultureInfo.InvariantCulture, out var number) ? number : fallback;

    public long GetLong(string path, long fallback) => long.TryParse(GetString(path), CultureInfo.InvariantCulture, out var number) ? number : fallback;

    public float GetFloat(string path, float fallback) => float.TryParse(GetString(path), CultureInfo.InvariantCulture, out var number) ? number : fallback;

    public double GetDouble(string path, double fallback) => double.TryParse(GetString(path), CultureInfo.InvariantCulture, out var number) ? number : fallback;

    public bool GetBool(string path, bool fallback) => bool.TryParse(GetString(path), out var isSo) ? isSo : fallback;

    public static JsonNode? GetField(JsonNode? node, string path)
    {
        if (path.Length == 0)
            return null;
        foreach (var key in path.Split('.'))
            node = (node as JsonObject)?[key];
        return node;
    }

    private static string? TextOf(JsonNode? node) => node switch
    {
        null => null,
        JsonValue value when value.GetValueKind() == JsonValueKind.String => value.GetValue<string>(),
        _ => node.ToJsonString(),
    };
}
