using System.Collections.Concurrent;
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup;

/// <summary>Shows messages about problems with the player's device, such as a damaged save or a full disk.</summary>
public static class MachineNotices
{
    private static readonly ConcurrentQueue<string> untold = [];
    private static bool isWatching;

    /// <summary>The problem that prevents the game from starting, or null.</summary>
    public static IStartObstacle? Obstacle { get; set; }

    /// <summary>
    /// Adds a message to the queue, unless the same message is already waiting there. Can be called from any thread, and before messages can be shown.
    /// </summary>
    public static void Tell(string text)
    {
        if (!untold.Contains(text))
            untold.Enqueue(text);
    }

    /// <summary>
    /// Shows the problems with the player's device that were found while the game was starting. At this point the player can still quit and solve
    /// them.
    /// </summary>
    internal static IEnumerator<Wait> AskAtStart(Func<string, IEnumerator<Wait>> askOrQuit)
    {
        while (Obstacle?.TryClear() is { } obstacle)
            yield return Wait.For(askOrQuit($"{obstacle}\n{Util._T("LOC_UPDATERUI_NOTICE_TRY_AGAIN")}"));
        Obstacle = null;
        while (untold.TryDequeue(out var text))
            yield return Wait.For(askOrQuit($"{text}\n{Util._T("LOC_UPDATERUI_NOTICE_GO_ON")}"));
    }

    /// <summary>Starts to show the messages in message boxes of the game. Call this when the updater has finished.</summary>
    internal static void ShowInGame()
    {
        if (!isWatching)
            GameApp.StartCoroutine(Watch());
        isWatching = true;
    }

    private static IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Until(static () => !untold.IsEmpty && CanShow());
            if (untold.TryDequeue(out var text))
                MenuHelper.ShowMessageBoxPage(text);
        }
    }

    /// <summary>
    /// Returns whether a message box can be shown now. This isn't possible before the page manager is loaded, while the updater runs, or during a
    /// duel.
    /// </summary>
    private static bool CanShow() =>
        !LevelLoader.IsLoadingLevel && Scenes.FindComponent<MenuRoot>() != null && Scenes.FindComponent<UpdaterUI>() == null
        && !MenuManager.Instance.IsTaken(Const.Menu.PAGE_MESSAGEBOX) && !VSLoading.IsUnderWay;
}
