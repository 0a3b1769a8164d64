using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;

namespace Hufu.Game.Levels;

/// <summary>Switches between main scenes and shows the loading screen meanwhile. A new load can replace one that is still running.</summary>
public sealed class LevelLoader : GoSingleton2<LevelLoader>
{
    private static readonly Dictionary<LoaderType, PhaseLoader> loaders = new() { [LoaderType.Login] = new PhaseLoginLoader() };

    private PhaseLoader? current;
    private PhaseLoader? last;

    /// <summary>Raised when a level is loaded and the loading screen is closed.</summary>
    public static event Action? onLevelLoaded;

    public enum LoaderType
    {
        Login,
        World,
        Battle,
        Worldwar,
    }

    public static bool IsLoadingLevel => Instance.IsLoading;

    public bool IsLoading => LoadingLevelName.Length > 0;

    /// <summary>Whether the new level is waiting for the server.</summary>
    public bool IsWaitingNet => current is { IsWaitingNet: true };

    public string LevelName { get; private set; } = "";

    public string LoadingLevelName { get; private set; } = "";

    public static void LoadLoginLevel(string name, bool force = false) => Instance.LoadLevel(LoaderType.Login, name, force);

    public static void LoadWorldLevel(string name, bool force = false) => Instance.LoadLevel(LoaderType.World, name, force);

    public static void LoadBattleLevel(string name, bool force = false) => Instance.LoadLevel(LoaderType.Battle, name, force);

    public static void LoadWorldWarLevel(string name, bool force = false) => Instance.LoadLevel(LoaderType.Worldwar, name, force);

    /// <summary>Calls an action once, when the current load is finished.</summary>
    public static void WhenLoaded(Action call)
    {
        onLevelLoaded += Once;

        void Once()
        {
            onLevelLoaded -= Once;
            call();
        }
    }

    /// <summary>Sets the loader for one of the main parts of the game, such as the world or the battles.</summary>
    public static void SetLoader(LoaderType type, PhaseLoader loader) => loaders[type] = loader;

    /// <summary>Sets the name of the scene that the game started with.</summary>
    public static void SetInitialLevelName(string name)
    {
        if (Instance.LevelName.Length == 0)
            Instance.LevelName = name;
    }

    /// <summary>Starts to load a level. While another one is loading, does nothing unless <paramref name="force"/> is true.</summary>
    public void LoadLevel(LoaderType type, string name, bool force)
    {
        if (IsLoading && !force)
            return;
        if (name.Length == 0)
            throw new ArgumentException("Level name cannot be empty");
        if (!loaders.TryGetValue(type, out var loader))
            throw new ArgumentException($"no level loader {type}");
        if (type == LoaderType.Login)
            NetRestoreManager.DestroySelf();
        StopTasks();
        StartTask(Load(loader, name));
    }

    protected override void _init() => Node.SurviveSceneLoads();

    protected override void _release()
    {
        onLevelLoaded = null;
        Audio.IsFarAhead = false;
    }

    private IEnumerator<Wait> Load(PhaseLoader loader, string name)
    {
        Time.Scale = 1;
        LoadingLevelName = name;
        Audio.IsFarAhead = true;
        current = loader;
        loader.Begin();
        var screen = LoadingScreen.Instance;
        screen?.Play();
        yield return Wait.Frame;

        if (last != null)
            yield return Wait.For(last.cleanup());
        MenuManager.Instance.release();
        yield return Wait.Frame;

        Scenes.Load("Empty");
        yield return Wait.Frame;
        DynamicSceneLoader.UnloadScenes();
        yield return Wait.Until(() => screen is null or { Prepared: true });
        yield return Wait.For(loader.load(name));

        // Free the many objects that are left from the old level and from the loading itself.
        yield return Wait.For(MemoryStrategy.ReleaseMemory());
        screen?.Stop();
        last = loader;
        LevelName = name;
        LoadingLevelName = "";
        Audio.IsFarAhead = false;
        current = null;
        Log.Info($"Level {name} stands");
        onLevelLoaded?.Invoke();
    }
}
