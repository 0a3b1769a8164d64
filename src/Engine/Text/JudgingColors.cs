namespace Hufu.Engine;

/// <summary>The green of what is well and the red of what is not, as they stand on dark grounds. Texts on light ones get a darker tone of them.</summary>
public static class JudgingColors
{
    public const string Good = "7FD68E";
    public const string Bad = "FF7B5F";

    /// <summary>What layouts call "good" and "bad"; null for any other word.</summary>
    public static string? Named(string word) => word switch
    {
        "good" => Good,
        "bad" => Bad,
        _ => null,
    };
}
