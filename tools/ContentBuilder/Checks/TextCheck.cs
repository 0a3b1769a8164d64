using System.Text.RegularExpressions;

namespace Hufu.ContentBuilder.Checks;

/// <summary>
/// Checks the game's texts. Each text must exist in Chinese and in English, with the same placeholders. The design tables may only use texts that
/// exist. If a text tells the player to tap a button, the name of the button must be right. Outside of stories, texts must not assume that the player
/// is a man. Also finds wrong forms after numbers, such as "point(s)".
/// </summary>
internal static partial class TextCheck
{
    private static readonly string[] languages = ["localization_chs_table", "localization_english_table"];

    public static void Run(Content content)
    {
        var texts = languages.Select(language => Read(content, language)).ToArray();
        Compare(content, texts[0], texts[1], languages[1]);
        Compare(content, texts[1], texts[0], languages[0]);
        CompareButtons(content, texts[0], texts[1]);
        Forbid(content, texts[0], languages[0], SpaceAfterNumber(), "no space parts a number from the word that it counts");
        Forbid(content, texts[1], languages[1], EitherNumber(), "\"(s)\" is no word; write \"Points: {0}\" where the number may be 1");
        Forbid(content, OutsideTales(texts[0]), languages[0], ManInChinese(), "the player may be a lady: say 您 to her, and 君主 of her");
        Forbid(content, OutsideTales(texts[1]), languages[1], ManInEnglish(), "the player may be a lady, and nobody's lord");
        foreach (var sheet in content.Sheets)
        {
            for (var i = 0; i < sheet.Columns.Count; i++)
            {
                if (sheet.Columns[i].IsTextKey)
                    CheckColumn(content, sheet, i, texts[0]);
            }
        }
    }

    private static Dictionary<string, (string Text, int Line)> Read(Content content, string language)
    {
        var texts = new Dictionary<string, (string Text, int Line)>();
        var file = content.PathOf(language);
        var lines = File.Exists(file) ? File.ReadAllLines(file) : [];
        for (var i = 1; i < lines.Length; i++)
        {
            var cells = lines[i].Split('\t');
            if (cells.Length != 2)
                content.Report(language, i + 1, 0, "a key and its text stand apart by one tab");
            else if (!texts.TryAdd(cells[0], (cells[1], i + 1)))
                content.Report(language, i + 1, 1, $"line {texts[cells[0]].Line} has the key {cells[0]} too");
        }
        return texts;
    }

    private static void Compare(Content content, Dictionary<string, (string Text, int Line)> texts,
        Dictionary<string, (string Text, int Line)> others, string otherLanguage)
    {
        foreach (var (key, (text, line)) in others)
        {
            if (!texts.TryGetValue(key, out var same))
                content.Report(otherLanguage, line, 1, $"the other language has no text for {key}");
            else if (!Places(text).SetEquals(Places(same.Text)))
                content.Report(otherLanguage, line, 2, $"the other language fills in other places: {same.Text}");
        }
    }

    /// <summary>
    /// Reports texts that tell the player to tap a button, but use a wrong name for the button. For example, 'Tap "Start"' is only correct if "Start"
    /// also exists as a separate text. The Chinese text must use the Chinese translation of "Start".
    /// </summary>
    private static void CompareButtons(Content content, Dictionary<string, (string Text, int Line)> chinese, Dictionary<string, (string Text, int Line)> english)
    {
        var names = english.Where(entry => chinese.ContainsKey(entry.Key)).Select(entry => (chinese[entry.Key].Text, entry.Value.Text)).ToHashSet();
        foreach (var (key, (text, line)) in english)
        {
            var tapped = TappedInEnglish().Matches(text).Select(static match => match.Groups[1].Value).ToList();
            var others = TappedInChinese().Matches(chinese.GetValueOrDefault(key).Text ?? "").Select(static match => match.Groups[1].Value).ToList();
            if (tapped.Count != others.Count || others.Zip(tapped).Any(name => !names.Contains(name)))
                content.Report(languages[1], line, 2, $"no button has these names: {string.Join(", ", tapped.Concat(others))}");
        }
    }

    private static void Forbid(Content content, Dictionary<string, (string Text, int Line)> texts, string language, Regex fault, string rule)
    {
        foreach (var (text, line) in texts.Values)
        {
            if (fault.IsMatch(text))
                content.Report(language, line, 2, rule);
        }
    }

    /// <summary>
    /// Returns all texts that aren't part of a story. In stories, characters may call each other "my lord". Other texts must not use such words for
    /// the player, who may be a woman.
    /// </summary>
    private static Dictionary<string, (string Text, int Line)> OutsideTales(Dictionary<string, (string Text, int Line)> texts) =>
        texts.Where(static entry => !Tale().IsMatch(entry.Key)).ToDictionary();

    private static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(match => match.Value)];

    private static void CheckColumn(Content content, Sheet sheet, int column, Dictionary<string, (string Text, int Line)> texts)
    {
        foreach (var cell in sheet.Cells(column))
        {
            foreach (var key in cell.Pieces.Where(key => key.Length > 0 && !texts.ContainsKey(key)))
                content.Report(cell, $"there is no text for {key}");
        }
    }

    /// <summary>Matches a placeholder: "{0}" with an optional format, "$name$" or "${expression}".</summary>
    [GeneratedRegex(@"\$\{[^}]*\}|\{\d+(:[^}]*)?\}|\$[a-z]+\$")]
    private static partial Regex Place();

    [GeneratedRegex(@"\b[Tt]ap ""([^""]+)""")]
    private static partial Regex TappedInEnglish();

    [GeneratedRegex("点击?“([^”]+)”")]
    private static partial Regex TappedInChinese();

    [GeneratedRegex(@"[\d}%] \p{IsCJKUnifiedIdeographs}")]
    private static partial Regex SpaceAfterNumber();

    [GeneratedRegex("^LOC_(BIO_|HERO_STORY|DIALOG_SENTENCE_20[0-9]{3})")]
    private static partial Regex Tale();

    [GeneratedRegex("主公|大人")]
    private static partial Regex ManInChinese();

    [GeneratedRegex(@"\b[Mm]y lord\b|\b[Yy]our lordship\b")]
    private static partial Regex ManInEnglish();

    [GeneratedRegex(@"\(s\)")]
    private static partial Regex EitherNumber();
}
