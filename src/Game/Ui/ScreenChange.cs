using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Game.Ui;

/// <summary>
/// Whether the game is between two screens. From the tap that leads elsewhere until the new screen stands nothing hears the player, so that
/// he never goes two ways at once; only messages that want an answer do.
/// </summary>
public static class ScreenChange
{
    /// <summary>Pages that only say something beside what the player does: they lead nowhere.</summary>
    private static readonly HashSet<string> asides = [Const.Menu.PAGE_HINT, Const.Menu.PAGE_CHAT_INDICATOR, Const.Menu.PAGE_MOVE_INFO];

    /// <summary>These come by themselves, at any time, and may be long in coming: what the player does goes on meanwhile.</summary>
    private static readonly HashSet<string> news = [Const.Menu.PAGE_MESSAGEBOX, Const.Menu.PAGE_NET_NOTIFY];

    public static bool IsUnderWay => MenuManager.Existing is { IsLoadingPage: true } || Transitions.Exists(static isUnderWay => isUnderWay());

    /// <summary>Checks for transitions that other folders run, such as loading a level.</summary>
    internal static List<Func<bool>> Transitions { get; } = [];

    /// <summary>The player stands before the main screen, around world, camp or town, and nothing lies over it.</summary>
    public static bool IsMainScreenFree =>
        MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIN)
        && !IsUnderWay
        && !MenuManager.Instance.ShowPanels.Any(static page => page.Layer > TutorialSystem.WorldLayer && !IsAside(page.PageName));

    /// <summary>The pages that the player has opened: they lie over the world and the main screen, and below the guide.</summary>
    public static IEnumerable<MenuPanel> OpenPages =>
        MenuManager.Instance.ShowPanels.Where(static page =>
            page.Layer is > TutorialSystem.WorldLayer and < TutorialSystem.GuideLayer && page.PageName != TutorialSystem.MaskPage);

    public static bool IsAside(string page) => asides.Contains(page);

    /// <summary>The player is taken to this page.</summary>
    internal static bool LeadsTo(string page) => !asides.Contains(page) && !news.Contains(page);

    /// <summary>The page can't be touched, and doesn't get the back key. None stands for the world and what belongs to no page.</summary>
    internal static bool Silences(MenuPanel? page) => page is not ({ IsNotice: true } or { HearsAlways: true }) && IsUnderWay;
}
