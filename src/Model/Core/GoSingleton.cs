using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>A component that a scene brings along at most once. It is reachable while its scene is loaded; the last one woken wins.</summary>
public abstract class GoSingleton<T> : Component
    where T : GoSingleton<T>
{
    public static T? Instance { get; private set; }

    protected sealed override void OnWake()
    {
        Instance = (T)this;
        _init();
    }

    protected sealed override void OnDestroy()
    {
        _release();
        if (Instance == this)
            Instance = null;
    }

    /// <summary>Set-up, once, when the scene wakes it.</summary>
    protected virtual void _init()
    {
    }

    /// <summary>Tear-down, once.</summary>
    protected virtual void _release()
    {
    }
}
