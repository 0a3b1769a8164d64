using Hufu.Engine;

namespace Hufu.Game.Platform;

/// <summary>
/// What the login remembers for the next start. An account that was named at the start is only visiting: what is remembered of it ends
/// with the program, and the machine's own account is there again.
/// </summary>
public static class LoginMemory
{
    private static readonly Dictionary<string, string> visit = [];

    /// <summary>The account that was named at the start, until the player names another one.</summary>
    public static string Visitor { get; set; } = "";

    private static bool IsVisit => Visitor.Length > 0;

    public static void ForgetVisit() => visit.Clear();

    public static bool Has(string key) => IsVisit ? visit.ContainsKey(key) : Preferences.Has(key);

    public static string Read(string key) => IsVisit ? visit.GetValueOrDefault(key, "") : Preferences.GetText(key);

    public static void Write(string key, string value)
    {
        if (IsVisit)
            visit[key] = value;
        else
            Preferences.Set(key, value);
    }

    public static void Delete(string key)
    {
        if (IsVisit)
            visit.Remove(key);
        else
            Preferences.Delete(key);
    }
}
