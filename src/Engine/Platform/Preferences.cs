using System.Text.Encodings.Web;
using System.Text.Json;

namespace Hufu.Engine;

/// <summary>
/// Stores small settings of this player on this machine: numbers and texts by name. Each change is written immediately. Main thread only.
/// </summary>
public static class Preferences
{
    private const string FileName = "preferences.jsonl";

    /// <summary>
    /// Maximum number of outdated lines in the file. Each change of a setting adds a new line, and the setting's old line becomes outdated. If there
    /// are too many outdated lines, the file is rewritten without them.
    /// </summary>
    private const int SpareLines = 200;

    private static readonly JsonSerializerOptions json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly Dictionary<string, object> values = [];
    private static string? folder;
    private static int lines;

    private static string Path => System.IO.Path.Combine(folder!, FileName);

    public static bool Has(string key) => Values().ContainsKey(key);

    /// <summary>Returns the number stored under the key, or the fallback if there is none.</summary>
    public static int GetInt(string key, int fallback = 0) => Values().GetValueOrDefault(key) is int number ? number : fallback;

    /// <summary>Returns the text stored under the key, or the fallback if there is none.</summary>
    public static string GetText(string key, string fallback = "") => Values().GetValueOrDefault(key) as string ?? fallback;

    public static void Set(string key, int value) => Store(key, value);

    public static void Set(string key, string value) => Store(key, value);

    public static void Delete(string key)
    {
        if (Values().Remove(key))
            Append(key, null);
    }

    private static void Store(string key, object value)
    {
        if (value.Equals(Values().GetValueOrDefault(key)))
            return;
        values[key] = value;
        Append(key, value);
    }

    /// <summary>Returns all settings. Reads the file at the first call and whenever the data folder has changed.</summary>
    private static Dictionary<string, object> Values()
    {
        if (folder == Machine.DataFolder)
            return values;
        folder = Machine.DataFolder;
        values.Clear();
        lines = 0;
        try
        {
            if (File.Exists(Path))
                Read(File.ReadAllText(Path));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
        }

        return values;
    }

    private static void Read(string text)
    {
        var isWhole = text.Length == 0 || text[^1] == '\n';
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            if (line.IsEmpty)
                continue;
            lines++;
            isWhole &= TryRead(line);
        }

        if (!isWhole)
            Rewrite();
    }

    private static bool TryRead(ReadOnlySpan<char> line)
    {
        try
        {
            var pair = JsonSerializer.Deserialize<JsonElement[]>(line);
            if (pair is not [{ ValueKind: JsonValueKind.String } key, var value])
                return false;
            if (value.ValueKind == JsonValueKind.Null)
                values.Remove(key.GetString()!);
            else
                values[key.GetString()!] = value.ValueKind == JsonValueKind.Number ? value.GetInt32() : value.GetString()!;
            return true;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException)
        {
            Log.Warning($"A damaged line in '{Path}' is left out.");
            return false;
        }
    }

    private static void Append(string key, object? value)
    {
        try
        {
            Directory.CreateDirectory(folder!);
            File.AppendAllText(Path, Line(key, value));
            if (++lines > values.Count + SpareLines)
                Rewrite();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
        }
    }

    /// <summary>
    /// Replaces the file with a new one that contains only the current settings. The old file is kept until the new file is complete, so that a crash
    /// can't destroy the settings.
    /// </summary>
    private static void Rewrite()
    {
        var fresh = Path + ".new";
        using (var stream = new FileStream(fresh, FileMode.Create))
        {
            using (var writer = new StreamWriter(stream, leaveOpen: true))
            {
                foreach (var (key, value) in values)
                    writer.Write(Line(key, value));
            }

            stream.Flush(flushToDisk: true);
        }

        File.Move(fresh, Path, overwrite: true);
        lines = values.Count;
    }

    private static string Line(string key, object? value) => JsonSerializer.Serialize(new[] { key, value }, json) + "\n";
}
