using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Base class for components that a scene contains only once. <see cref="Instance"/> is null while no such scene is loaded.</summary>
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
