using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// A component that is always available. If a loaded scene doesn't contain one, it is created in the active scene on first use. It is destroyed with
/// that scene unless <see cref="_init"/> makes it survive scene loads.
/// </summary>
public abstract class GoSingleton2<T> : Component
    where T : GoSingleton2<T>, new()
{
    private static T? instance;

    /// <summary>
    /// The instance, created on first use. Every call checks that it is alive: an instance created while its scene was being destroyed never wakes
    /// up, so its OnDestroy doesn't clear this.
    /// </summary>
    public static T Instance => instance = instance.Alive() ?? Scenes.FindComponent<T>() ?? new Node($"_{typeof(T).FullName}").Add<T>();

    /// <summary>The current instance, or null. Never creates one.</summary>
    public static T? Existing => instance.Alive();

    protected sealed override void OnWake() => _init();

    protected sealed override void OnDestroy()
    {
        _release();
        if (instance == this)
            instance = null;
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
