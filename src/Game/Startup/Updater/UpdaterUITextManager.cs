using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup;

/// <summary>
/// The texts of the updater. They are part of the program, because the tables with all other texts may be missing or outdated while the updater runs.
/// </summary>
public sealed class UpdaterUITextManager : GoSingleton2<UpdaterUITextManager>
{
    private readonly Dictionary<string, string> texts = [];

    public string Translate(string key) => texts.GetValueOrDefault(key, key);

    protected override void _init()
    {
        Node.SurviveSceneLoads();
        var language = BuildConfig.Instance.Lang.ToString().ToLowerInvariant();
        foreach (var line in (StreamingAssets.GetTextAssetsString($"UpdaterUIText_{language}.txt") ?? "").Split('\n'))
        {
            if (line.TrimEnd('\r').Split('\t') is [var key, var text])
                texts[key] = text;
        }

        AddCustomTexts();
    }

    /// <summary>Adds the texts that were written for this edition of the game. They replace the standard texts with the same keys.</summary>
    private void AddCustomTexts()
    {
        if (PlatformUtils.GetCustomLocalization() is not { Length: > 0 } json)
            return;
        try
        {
            var custom = JsonSerializer.Deserialize<Dictionary<string, string>>(json) ?? [];
            foreach (var (key, text) in custom)
                texts[key] = text;
            LocalizationManager.AddCustomLocs(custom);
        }
        catch (JsonException fault)
        {
            Log.Error($"The edition's texts can't be read: {fault.Message}");
        }
    }
}
