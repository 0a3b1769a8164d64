namespace Hufu.Engine;

/// <summary>The names that no end of a line parts, in scripts that put no spaces between words.</summary>
public static class WholeNames
{
    internal static string[] All { get; private set; } = [];

    public static void Set(IEnumerable<string> names) =>
        All = [.. names.Where(static name => name.Length > 1 && name.All(static letter => LineBreaks.IsWide(letter)))];
}
