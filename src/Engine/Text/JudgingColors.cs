namespace Hufu.Engine;

/// <summary>The colors for good (green) and bad (red) values on dark backgrounds. Texts on light backgrounds use darker shades.</summary>
public static class JudgingColors
{
    public const string Good = "7FD68E";
    public const string Bad = "FF7B5F";

    /// <summary>Returns the color for the words "good" and "bad" in layouts, or null for any other word.</summary>
    public static string? Named(string word) => word switch
    {
        "good" => Good,
        "bad" => Bad,
        _ => null,
    };
}
