namespace Hufu.Engine;

/// <summary>The colors for good (green) and bad (red) values on dark backgrounds. Texts on light backgrounds use darker shades.</summary>
public static class JudgingColors
{
    public const string Good = "7FD68E";
    public const string Bad = "FF7B5F";

    /// <summary>
    /// Layout files can contain the word "good" or "bad" instead of a color. Returns the color for such a word, or null for any other text.
    /// </summary>
    public static string? Named(string word) => word switch
    {
        "good" => Good,
        "bad" => Bad,
        _ => null,
    };
}
