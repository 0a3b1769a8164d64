using System.Collections.Concurrent;
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup;

/// <summary>What the program around the game has to tell the player about his machine: a damaged save, a full disk.</summary>
public static class MachineNotices
{
    private static readonly ConcurrentQueue<string> untold = [];
    private static bool isWatching;

    /// <summary>Null when the game can start.</summary>
    public static IStartObstacle? Obstacle { get; set; }

    /// <summary>May be called on any thread, and before there is anything to show it with.</summary>
    public static void Tell(string text) => untold.Enqueue(text);

    /// <summary>At the start the player may still leave and mend things first.</summary>
    internal static IEnumerator<Wait> AskAtStart(Func<string, IEnumerator<Wait>> askOrQuit)
    {
        while (Obstacle?.TryClear() is { } obstacle)
            yield return Wait.For(askOrQuit($"{obstacle}\n{Util._T("LOC_UPDATERUI_NOTICE_TRY_AGAIN")}"));
        Obstacle = null;
        while (untold.TryDequeue(out var text))
            yield return Wait.For(askOrQuit($"{text}\n{Util._T("LOC_UPDATERUI_NOTICE_GO_ON")}"));
    }

    /// <summary>From now on notices are message boxes.</summary>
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

    /// <summary>Not before there is a place for pages, nor while the updater tells them itself, nor over a duel, whose taps they would take.</summary>
    private static bool CanShow() =>
        !LevelLoader.IsLoadingLevel && Scenes.FindComponent<MenuRoot>() != null && Scenes.FindComponent<UpdaterUI>() == null
        && !MenuManager.Instance.IsTaken(Const.Menu.PAGE_MESSAGEBOX) && !VSLoading.IsUnderWay;
}
