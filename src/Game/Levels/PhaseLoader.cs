using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Levels;

/// <summary>Builds one kind of level up behind the loading screen, and takes it down before the next one.</summary>
public class PhaseLoader
{
    /// <summary>It waits for data from the server.</summary>
    public bool IsWaitingNet { get; protected set; }

    protected static float Progress
    {
        get => LoadingScreen.Instance?.Progress ?? 0;
        set => LoadingScreen.Instance?.Progress = value;
    }

    /// <summary>A load that was left by force may have been waiting.</summary>
    internal void Begin() => IsWaitingNet = false;

    public virtual IEnumerator<Wait> load(string levelName)
    {
        yield return Wait.Frame;
    }

    public virtual IEnumerator<Wait> cleanup()
    {
        yield return Wait.Frame;
    }

    /// <summary>Tells the player how far it is and what comes next.</summary>
    protected static void Show(float progress, string hint)
    {
        Progress = progress;
        LoadingScreen.Instance?.HintText = LocalizationManager.text(hint);
    }

    /// <summary>Loads a scene while the bar creeps on, but not beyond the limit.</summary>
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
