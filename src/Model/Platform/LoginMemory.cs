using Hufu.Engine;

namespace Hufu.Game.Platform;

/// <summary>
/// Stores what the login remembers for the next start. If the program was started for a certain account, that account's data is only kept until the
/// program ends, and the data of the machine's own account stays as it is.
/// </summary>
public static class LoginMemory
{
    private static readonly Dictionary<string, string> visit = [];

    /// <summary>
    /// Name of the account that the program was started for. Empty if there is none, or once the player has chosen another account.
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
