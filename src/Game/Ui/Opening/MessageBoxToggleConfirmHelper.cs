namespace Hufu.Game.Ui;

/// <summary>Knows which pages shall not ask again: their hints are switched off until the game is started anew.</summary>
public static class MessageBoxToggleConfirmHelper
{
    private static readonly HashSet<string> quietPages = [];

    public static bool IsNeedShow(string pageName) => !quietPages.Contains(pageName);

    public static void InsertPageOpenInfo(string pageName) => quietPages.Add(pageName);
}
