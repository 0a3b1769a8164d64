using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Game.Ui;

/// <summary>
/// Determines whether the game is changing from one screen to another. After a tap that leads to another screen, all input is ignored until that
/// screen is open, so that the player can't go to two screens at once. Only messages that need an answer still accept input.
/// </summary>
public static class ScreenChange
{
    /// <summary>Pages that only show information beside what the player is doing. They never lead to another screen.</summary>
    private static readonly HashSet<string> asides = [Const.Menu.PAGE_HINT, Const.Menu.PAGE_CHAT_INDICATOR, Const.Menu.PAGE_MOVE_INFO];

    /// <summary>Pages that can appear at any time and may take long to load. The player can continue in the meantime.</summary>
    private static readonly HashSet<string> news = [Const.Menu.PAGE_MESSAGEBOX, Const.Menu.PAGE_NET_NOTIFY];

    public static bool IsUnderWay => MenuManager.Existing is { IsLoadingPage: true } || Transitions.Exists(static isUnderWay => isUnderWay());

    /// <summary>Checks for transitions that other folders run, such as loading a level.</summary>
    internal static List<Func<bool>> Transitions { get; } = [];

    /// <summary>Whether the main screen is open, in the world, the camp or the town, and no page covers it.</summary>
    public static bool IsMainScreenFree =>
        MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIN)
        && !IsUnderWay
        && !MenuManager.Instance.ShowPanels.Any(static page => page.Layer > TutorialSystem.WorldLayer && !IsAside(page.PageName));

    /// <summary>The pages that the player has opened. They are above the world and the main screen, but below the guide.</summary>
    public static IEnumerable<MenuPanel> OpenPages =>
        MenuManager.Instance.ShowPanels.Where(static page =>
            page.Layer is > TutorialSystem.WorldLayer and < TutorialSystem.GuideLayer && page.PageName != TutorialSystem.MaskPage);

    public static bool IsAside(string page) => asides.Contains(page);

    /// <summary>Returns whether opening this page takes the player to another screen.</summary>
    internal static bool LeadsTo(string page) => !asides.Contains(page) && !news.Contains(page);

    /// <summary>
    /// Returns whether the page currently ignores touches and the back key. Null is used for the world and for everything outside of pages.
    /// </summary>
    internal static bool Silences(MenuPanel? page) => page is not ({ IsNotice: true } or { HearsAlways: true }) && IsUnderWay;
}
