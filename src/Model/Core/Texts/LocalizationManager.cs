using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <summary>Translates text keys to the build's language. Unknown keys are returned unchanged.</summary>
public static class LocalizationManager
{
    private const string HeroNames = "LOC_HERO_NAME_";

    private static readonly Dictionary<string, string> customTexts = [];
    private static readonly Dictionary<string, string> texts = [];
    private static Func<string, string>? translator;

    public enum Language
    {
        CHS,
        CHT,
        KOREAN,
        ENGLISH,
        JAPANESE,
        VIETNAM,
    }

    /// <summary>Whether the texts have been loaded from their table.</summary>
    public static bool IsLoaded { get; private set; }

    public static string text(string key)
    {
        if (translator != null)
            return translator(key);
        if (customTexts.TryGetValue(key, out var custom))
            return custom;
        if (!IsLoaded)
            InitLocMap();
        return texts.GetValueOrDefault(key, key);
    }

    /// <summary>Reloads the texts from their table. If a key occurs twice, the first row is used.</summary>
    public static void InitLocMap()
    {
        texts.Clear();
        foreach (var row in LocalizationLocTable.Instance)
            texts.TryAdd(row.ID, row.Text);
        WholeWords.SetNames(texts.Where(static text => text.Key.StartsWith(HeroNames, StringComparison.Ordinal)).Select(static text => text.Value));
        IsLoaded = texts.Count > 0;
    }

    /// <summary>Sets a text that overrides the one in the tables.</summary>
    public static void AddCustomLoc(string key, string text) => customTexts[key] = text;

    public static void AddCustomLocs(IEnumerable<KeyValuePair<string, string>> texts)
    {
        foreach (var (key, text) in texts)
            AddCustomLoc(key, text);
    }

    /// <summary>Replaces all texts by those that <paramref name="source"/> returns for their keys. Null restores the normal texts.</summary>
    public static void SetTranslator(Func<string, string>? source) => translator = source;
}
