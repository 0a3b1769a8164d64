namespace Hufu.Engine;

/// <summary>Where a line of text may end: between words, and between Chinese characters but for their punctuation and the unit of a number.</summary>
internal static class LineBreaks
{
    /// <summary>These never begin a line.</summary>
    private const string Closing = "、。，．：；？！·…—～｡､,.:;?!%)]}»’”』」】》〉）］｝〕〗〞〟ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ々‰℃";

    /// <summary>These never end a line.</summary>
    private const string Opening = "([{«‘“『「【《〈（［｛〔〖〝￥＄$#";

    /// <summary>Behind these a speaker takes breath.</summary>
    private const string EndsOfPhrases = "，。；：！？…—”」.!?";

    /// <summary>Stands with spaces around it between the entries of a row; where the line ends there, nothing is left to part.</summary>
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

    /// <summary>Chinese and Japanese characters, and full-width signs. Korean is written in words.</summary>
    public static bool IsWide(int character) =>
        character is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFE30 and < 0xFE50 or >= 0xFF00 and < 0xFFE7 or >= 0x20000 and < 0x40000;

    private static bool Holds(string set, int character) => character <= char.MaxValue && set.Contains((char)character);
}
