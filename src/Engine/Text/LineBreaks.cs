namespace Hufu.Engine;

/// <summary>
/// Decides where a line of text may be broken: between words and between Chinese characters, except next to certain punctuation and between a number
/// and its unit.
/// </summary>
internal static class LineBreaks
{
    /// <summary>Characters that can't be at the start of a line.</summary>
    private const string Closing = "、。，．：；？！·…—～｡､,.:;?!%)]}»’”』」】》〉）］｝〕〗〞〟ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ々‰℃";

    /// <summary>Characters that can't be at the end of a line.</summary>
    private const string Opening = "([{«‘“『「【《〈（［｛〔〖〝￥＄$#";

    /// <summary>Punctuation that ends a phrase.</summary>
    private const string EndsOfPhrases = "，。；：！？…—”」.!?";

    /// <summary>The dot between two parts of a text, as in "wood · stone". If a new line begins after the dot, the dot isn't shown.</summary>
    public const char Separator = '·';

    public static bool Allows(int before, int after)
    {
        if (IsSpace(after) || Holds(Closing, after) || Holds(Opening, before))
            return false;
        if (before is >= '0' and <= '9' && IsWide(after))
            return false;
        return IsSpace(before) || before is '-' or '/' || IsWide(before) || IsWide(after);
    }

    public static bool EndsPhrase(int character) => Holds(EndsOfPhrases, character);

    public static bool IsSpace(int character) => character is ' ' or '\t' or '\u3000';

    /// <summary>
    /// Whether a character is Chinese, Japanese or a full-width symbol. Korean doesn't count, because it uses spaces between words.
    /// </summary>
    public static bool IsWide(int character) =>
        character is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFE30 and < 0xFE50 or >= 0xFF00 and < 0xFFE7 or >= 0x20000 and < 0x40000;

    private static bool Holds(string set, int character) => character <= char.MaxValue && set.Contains((char)character);
}
