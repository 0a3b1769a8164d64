using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Settings;
using Hufu.Game.Teams;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>Loads the world: its scenes, the server's data and the main screen.</summary>
public sealed class PhaseWorldLoader : PhaseLoader
{
    /// <summary>If replies from the server are missing, the player enters the world without them after this many seconds.</summary>
    private const double LongestWait = 30;

    /// <summary>Maximum number of seconds that the loading screen waits for the opening story of a new player.</summary>
    private const double LongestCurtain = 5;

    private const double SecondsUntilRelease = 3;

    private WorldArrivals? arrivals;

    /// <summary>Raised when the world is loaded and its main screen is open.</summary>
    public static Notice OnOpened { get; } = new();

    public override IEnumerator<Wait> load(string levelName)
    {
        Ask();
        if (LevelLoader.Instance.LevelName == "Login")
            NetManager.Instance.addRestoreHandler(CreateRestoreHandler());
        Show(0.05f, "LOC_PHASEWORLDLOADER_LOAD_MAIN_SCENE");
        yield return Wait.For(LoadScene(levelName, additive: false, limit: 0.1f));
        var camera = Camera.Main;
        camera?.Enabled = false;
        WorldScene.Prepare();
        Show(0.1f, "LOC_PHASEWORLDLOADER_LOAD_SCENE_UI");
        yield return Wait.For(LoadScene("WorldUI", additive: true, limit: 0.2f));
        Show(0.2f, "LOC_PHASEWORLDLOADER_INIT_UI_SYS");
        MenuManager.Instance.init();
        yield return Wait.For(WaitForServer());
        Show(0.4f, "LOC_PHASEWORLDLOADER_INIT_DATA_MGR_SYS");
        WorldScene.Fill();
        AudioManager.Instance.InitAudioBus(AudioBus.WORLD, WorldManager.Instance!.GetInitWorldBgm());
        yield return Wait.Frame;
        Show(0.8f, "LOC_PHASEWORLDLOADER_INIT_TERRAIN_SYS");
        WorldScene.Look();
        yield return Wait.Until(static () => TerrainStreamManager.Instance.IsAllBlockLoaded);
        Show(0.9f, "LOC_PHASEWORLDLOADER_LOADING_GUIDE");
        yield return Wait.Frame;
        Show(1, "LOC_PHASEWORLDLOADER_INIT_FINISHED");
        camera.Alive()?.Enabled = true;
        yield return Wait.For(SettingManager.Instance.DetectQuality());
        yield return Wait.For(MemoryStrategy.ReleaseMemory());
        Open();

        // For a new player, the loading screen stays until the opening story begins, so that they don't see the map first.
        var end = Time.RealNow + LongestCurtain;
        yield return Wait.Until(() => !TutorialSystem.Instance.IsStoryDue || Time.RealNow > end);
    }

    public override IEnumerator<Wait> cleanup() => WorldScene.Leave();

    private static void Open()
    {
        var pages = MenuManager.Instance;
        pages.showPage(Const.Menu.PAGE_MAIN, _ =>
        {
            ForceResourceNotification.Instance.init();
            pages.sendEvent(Const.UIEvents.EVENT_LOAD_WORLD_UI);
            OnOpened.Raise();
            pages.sendEvent(Const.UIEvents.EVENT_RESTORE_LAST_WORLD_UI);
            TutorialSystem.Instance.SendEvent(TutorialSystem.EnterWorldEventName);

            // Wait before freeing memory, because some parts of the main screen are still opening.
            Timer.once(SecondsUntilRelease, static () => GameApp.StartCoroutine(MemoryStrategy.ReleaseMemory()));
        });
        Player.GetFriendshipList.Clear();
    }

    private void Ask()
    {
        arrivals?.Stop();
        arrivals = new WorldArrivals();
    }

    private IEnumerator<Wait> WaitForServer()
    {
        Show(0.3f, "LOC_PHASEWORLDLOADER_INIT_PLAYER_DATA");
        IsWaitingNet = true;
        var end = Time.RealNow + LongestWait;
        while (!arrivals!.IsDone || NetManager.Instance.Restoring)
        {
            if (NetManager.Instance.Restoring)
                end = Time.RealNow + LongestWait;
            if (Time.RealNow > end)
            {
                Log.Error($"The server still owes: {arrivals.Missing}");
                MenuHelper.ShowMessageBoxPage(Util._T("LOC_PHASEWORLDLOADER_INCOMPLETE"));
                break;
            }

            Progress = Math.Min(Progress + 0.003f, 0.6f);
            yield return Wait.Frame;
        }

        arrivals.Stop();
        IsWaitingNet = false;
    }

    /// <summary>Creates the handler that requests all data again after a lost connection.</summary>
    private NetRestoreHandler CreateRestoreHandler()
    {
        var handler = new NetRestoreHandler("World");
        GameTask? finish = null;
        handler.RestoreRequested += _ =>
        {
            Ask();
            finish = LevelLoader.Instance.StartTask(FinishRestore(handler));
        };
        handler.RestoreCancelled += _ =>
        {
            finish?.Stop();
            arrivals?.Stop();
        };
        return handler;
    }

    private IEnumerator<Wait> FinishRestore(NetRestoreHandler handler)
    {
        var end = Time.RealNow + LongestWait;
        yield return Wait.Until(() => arrivals!.IsDone || Time.RealNow > end);
        arrivals!.Stop();
        handler.MarkAsDone();
    }
}
