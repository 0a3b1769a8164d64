namespace Hufu.Engine;

/// <summary>Names and words that must not be split at the end of a line. Needed for Chinese, which has no spaces between words.</summary>
public static class WholeWords
{
    private static readonly string[] common = ChineseWords.All.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    private static HashSet<string> all = [.. common];
    private static int longest = common.Max(static word => word.Length);

    public static void SetNames(IEnumerable<string> names)
    {
        all = [.. common, .. names.Where(static name => name.Length > 1 && name.All(static letter => LineBreaks.IsWide(letter)))];
        longest = all.Max(static word => word.Length);
    }

    /// <summary>Returns the length of the longest known word at the start of the text, or 0 if there is none.</summary>
    internal static int LengthAt(ReadOnlySpan<char> text)
    {
        var known = all.GetAlternateLookup<ReadOnlySpan<char>>();
        for (var length = Math.Min(longest, text.Length); length > 1; length--)
        {
            if (known.Contains(text[..length]))
                return length;
        }

        return 0;
    }
}
