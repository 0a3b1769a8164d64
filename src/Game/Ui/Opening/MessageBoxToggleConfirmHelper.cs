namespace Hufu.Game.Ui;

/// <summary>Remembers on which pages the player has chosen not to be asked again. This is forgotten when the game is closed.</summary>
public static class MessageBoxToggleConfirmHelper
{
    private static readonly HashSet<string> quietPages = [];

    public static bool IsNeedShow(string pageName) => !quietPages.Contains(pageName);

    public static void InsertPageOpenInfo(string pageName) => quietPages.Add(pageName);
}
