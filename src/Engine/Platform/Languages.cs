using System.Runtime.InteropServices;
using SDL;

namespace Hufu.Engine;

/// <summary>Maps system languages to the names that the game uses.</summary>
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

    /// <summary>Returns the name of a language by its code ("ko") and country ("KR"), or "Unknown" if it isn't listed here.</summary>
    public static string Name(string code, string? country) => code switch
    {
        "zh" => country is "TW" or "HK" or "MO" ? "ChineseTraditional" : "ChineseSimplified",
        _ => names.GetValueOrDefault(code, "Unknown"),
    };

    /// <summary>Returns the language that the system is set to, or English if it isn't known.</summary>
    public static unsafe string OfSystem()
    {
        using var locales = SDL3.SDL_GetPreferredLocales();
        if (locales is not { Count: > 0 })
            return "English";
        var first = locales[0];
        return Name(Marshal.PtrToStringUTF8((nint)first.language)!, Marshal.PtrToStringUTF8((nint)first.country));
    }
}
