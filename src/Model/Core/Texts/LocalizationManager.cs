using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <summary>Turns text keys into the texts of the build's language. A key that nobody knows comes back as it is.</summary>
public static class LocalizationManager
{
    private const string HeroNames = "LOC_HERO_NAME_";

    private static readonly Dictionary<string, string> customTexts = [];
    private static readonly Dictionary<string, string> texts = [];
    private static Func<string, string>? translator;

    /// <summary>The languages that a build can have.</summary>
    public enum Language
    {
        CHS,
        CHT,
        KOREAN,
        ENGLISH,
        JAPANESE,
        VIETNAM,
    }

    /// <summary>The texts of the tables are at hand.</summary>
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

    /// <summary>Takes the texts anew from their table; the first row of a key counts.</summary>
    public static void InitLocMap()
    {
        texts.Clear();
        foreach (var row in LocalizationLocTable.Instance)
            texts.TryAdd(row.ID, row.Text);
        WholeWords.SetNames(texts.Where(static text => text.Key.StartsWith(HeroNames, StringComparison.Ordinal)).Select(static text => text.Value));
        IsLoaded = texts.Count > 0;
    }

    /// <summary>Sets a text that goes before the one of the tables.</summary>
    public static void AddCustomLoc(string key, string text) => customTexts[key] = text;

    public static void AddCustomLocs(IEnumerable<KeyValuePair<string, string>> texts)
    {
        foreach (var (key, text) in texts)
            AddCustomLoc(key, text);
    }

    /// <summary>Puts another source in the place of all texts, until it is taken away with null.</summary>
    public static void SetTranslator(Func<string, string>? source) => translator = source;
}
