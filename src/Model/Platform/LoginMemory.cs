using Hufu.Engine;

namespace Hufu.Game.Platform;

/// <summary>
/// Remembers data about the last login, such as the user's id, for the next start of the game. The data isn't saved if the player uses an account
/// that is only meant for this run of the program (see <see cref="Visitor"/>).
/// </summary>
public static class LoginMemory
{
    private static readonly Dictionary<string, string> visit = [];

    /// <summary>
    /// Name of an account that is only used for this run of the program, for example an account from the command line. Empty if the player uses a
    /// normal account.
    /// </summary>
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
