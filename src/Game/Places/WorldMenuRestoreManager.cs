namespace Hufu.Game.World;

/// <summary>Remembers the pages that were open in the world before a battle, and opens them again afterwards.</summary>
public static class WorldMenuRestoreManager
{
    private static readonly List<LastWorldUIInfo> pages = [];

    /// <summary>Adds a page to those that are opened after the battle.</summary>
    /// <param name="isClear">True to remove all pages that were added before.</param>
    public static void addLastWorldUI(LastWorldUIInfo info, bool isClear)
    {
        if (isClear)
            pages.Clear();
        pages.Add(info);
    }

    /// <summary>
    /// Opens the pages that were open before the battle, in the order in which they were added. Then clears the list of these pages.
    /// </summary>
    public static void restoreLastWorldUI()
    {
        var remembered = pages.ToArray();
        pages.Clear();
        foreach (var page in remembered)
            page.Open();
    }

    public static void clearLastWorldUI() => pages.Clear();
}
