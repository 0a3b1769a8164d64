using System.Runtime.InteropServices;
using SDL;

namespace Hufu.Engine;

/// <summary>Names of the languages that a system can be set to.</summary>
internal static class Languages
{
    private static readonly Dictionary<string, string> names = new()
    {
        ["de"] = "German",
        ["en"] = "English",
        ["es"] = "Spanish",
        ["fr"] = "French",
        ["id"] = "Indonesian",
        ["it"] = "Italian",
        ["ja"] = "Japanese",
        ["ko"] = "Korean",
        ["pl"] = "Polish",
        ["pt"] = "Portuguese",
        ["ru"] = "Russian",
        ["th"] = "Thai",
        ["tr"] = "Turkish",
        ["vi"] = "Vietnamese",
    };

    /// <summary>The name of a language by its code ("ko") and country ("KR"); "Unknown" for one that has no name here.</summary>
    public static string Name(string code, string? country) => code switch
    {
        "zh" => country is "TW" or "HK" or "MO" ? "ChineseTraditional" : "ChineseSimplified",
        _ => names.GetValueOrDefault(code, "Unknown"),
    };

    /// <summary>The language that the player set the system to; English when the system doesn't say.</summary>
    public static unsafe string OfSystem()
    {
        using var locales = SDL3.SDL_GetPreferredLocales();
        if (locales is not { Count: > 0 })
            return "English";
        var first = locales[0];
        return Name(Marshal.PtrToStringUTF8((nint)first.language)!, Marshal.PtrToStringUTF8((nint)first.country));
    }
}
