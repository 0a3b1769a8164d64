namespace Hufu.Game.World;

/// <summary>Remembers what the player had open in the world before a battle, so that it opens again when he comes back.</summary>
public static class WorldMenuRestoreManager
{
    private static readonly List<LastWorldUIInfo> pages = [];

    /// <param name="isClear">In the place of all that was remembered.</param>
    public static void addLastWorldUI(LastWorldUIInfo info, bool isClear)
    {
        if (isClear)
            pages.Clear();
        pages.Add(info);
    }

    /// <summary>Opens everything in its order and forgets it.</summary>
    public static void restoreLastWorldUI()
    {
        var remembered = pages.ToArray();
        pages.Clear();
        foreach (var page in remembered)
            page.Open();
    }

    public static void clearLastWorldUI() => pages.Clear();
}
