using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// A component of which a scene contains at most one. It is available while its scene is loaded. If there are several, the last one that woke up is
/// used.
/// </summary>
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

    /// <summary>Called once, when the component wakes up.</summary>
    protected virtual void _init()
    {
    }

    /// <summary>Called once, when the component is destroyed.</summary>
    protected virtual void _release()
    {
    }
}
