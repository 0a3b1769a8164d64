namespace Hufu.Engine;

/// <summary>The names and words that no end of a line parts, in scripts that put no spaces between them.</summary>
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

    /// <summary>How many letters the longest has with which the text begins; 0 where there is none.</summary>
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
