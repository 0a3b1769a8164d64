using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Game.Ui;

/// <summary>
/// Determines whether the game is changing from one screen to another. During this time only notices accept input, because the player could otherwise
/// open two screens at once.
/// </summary>
public static class ScreenChange
{
    /// <summary>Small pages with information that doesn't interrupt the player. Opening one of them is not a change of the screen.</summary>
    private static readonly HashSet<string> asides = [Const.Menu.PAGE_HINT, Const.Menu.PAGE_CHAT_INDICATOR, Const.Menu.PAGE_MOVE_INFO];

    /// <summary>Pages with messages that can appear at any time. While such a page is loading, the player can still use the current screen.</summary>
    private static readonly HashSet<string> news = [Const.Menu.PAGE_MESSAGEBOX, Const.Menu.PAGE_NET_NOTIFY];

    public static bool IsUnderWay => MenuManager.Existing is { IsLoadingPage: true } || Transitions.Exists(static isUnderWay => isUnderWay());

    /// <summary>
    /// Functions that check for screen changes, such as the loading of a level. Each function returns true while its screen change is running.
    /// </summary>
    internal static List<Func<bool>> Transitions { get; } = [];

    /// <summary>Whether the main screen is open and no other page covers it.</summary>
    public static bool IsMainScreenFree =>
        MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIN)
        && !IsUnderWay
        && !MenuManager.Instance.ShowPanels.Any(static page => page.Layer > TutorialSystem.WorldLayer && !IsAside(page.PageName));

    /// <summary>The pages that the player has opened. They are on layers above the main screen and below the tutorial.</summary>
    public static IEnumerable<MenuPanel> OpenPages =>
        MenuManager.Instance.ShowPanels.Where(static page =>
            page.Layer is > TutorialSystem.WorldLayer and < TutorialSystem.GuideLayer && page.PageName != TutorialSystem.MaskPage);

    public static bool IsAside(string page) => asides.Contains(page);

    /// <summary>Returns whether opening this page takes the player to another screen.</summary>
    internal static bool LeadsTo(string page) => !asides.Contains(page) && !news.Contains(page);

    /// <summary>Returns whether a page currently ignores touches and the back key, because the game is changing to another screen.</summary>
    /// <param name="page">The page. Null for things that aren't on a page, such as the world map.</param>
    internal static bool Silences(MenuPanel? page) => page is not ({ IsNotice: true } or { HearsAlways: true }) && IsUnderWay;
}
