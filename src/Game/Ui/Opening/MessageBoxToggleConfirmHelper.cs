namespace Hufu.Game.Ui;

/// <summary>Remembers which pages must not ask the player again. This is reset when the game restarts.</summary>
public static class MessageBoxToggleConfirmHelper
{
    private static readonly HashSet<string> quietPages = [];

    public static bool IsNeedShow(string pageName) => !quietPages.Contains(pageName);

    public static void InsertPageOpenInfo(string pageName) => quietPages.Add(pageName);
}
