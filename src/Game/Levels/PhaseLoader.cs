using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Levels;

/// <summary>
/// Base class of the loaders for the main parts of the game: login, world, battle and siege. A loader loads its part behind the loading screen, and
/// cleans up when the player goes to another part.
/// </summary>
public class PhaseLoader
{
    /// <summary>Whether the loader is waiting for data from the server.</summary>
    public bool IsWaitingNet { get; protected set; }

    protected static float Progress
    {
        get => LoadingScreen.Instance?.Progress ?? 0;
        set => LoadingScreen.Instance?.Progress = value;
    }

    /// <summary>
    /// Call this before each load. If the previous load was aborted while it waited for the server, <see cref="IsWaitingNet"/> is still true and must
    /// be reset.
    /// </summary>
    internal void Begin() => IsWaitingNet = false;

    public virtual IEnumerator<Wait> load(string levelName)
    {
        yield return Wait.Frame;
    }

    public virtual IEnumerator<Wait> cleanup()
    {
        yield return Wait.Frame;
    }

    /// <summary>Shows the progress and the name of the next phase on the loading screen.</summary>
    protected static void Show(float progress, string hint)
    {
        Progress = progress;
        LoadingScreen.Instance?.HintText = LocalizationManager.text(hint);
    }

    /// <summary>Loads a scene. Meanwhile the progress bar moves slowly.</summary>
    /// <param name="limit">The progress that the bar must not exceed until the scene is loaded, from 0 to 1.</param>
    protected static IEnumerator<Wait> LoadScene(string name, bool additive, float limit)
    {
        var isLoaded = false;
        DynamicSceneLoader.LoadSceneAsync(name, additive, () => isLoaded = true);
        while (!isLoaded)
        {
            Progress = Math.Max(Progress, Math.Min(Progress + 0.01f, limit));
            yield return Wait.Frame;
        }
    }
}
