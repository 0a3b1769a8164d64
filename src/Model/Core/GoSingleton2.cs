using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// A component that is always reachable: the one in use, else one that a loaded scene brought along, else a new one.
/// One that was made here lives in the active scene and goes with it, unless it asks to survive in <see cref="_init"/>.
/// </summary>
public abstract class GoSingleton2<T> : Component
    where T : GoSingleton2<T>, new()
{
    private static T? instance;

    /// <summary>One that was made while its scene went has never woken, and so was not told of its end.</summary>
    public static T Instance => instance = instance.Alive() ?? Scenes.FindComponent<T>() ?? new Node($"_{typeof(T).FullName}").Add<T>();

    /// <summary>The one in use, without making one.</summary>
    public static T? Existing => instance.Alive();

    protected sealed override void OnWake() => _init();

    protected sealed override void OnDestroy()
    {
        _release();
        if (instance == this)
            instance = null;
    }

    /// <summary>Set-up, once, when it wakes.</summary>
    protected virtual void _init()
    {
    }

    /// <summary>Tear-down, once.</summary>
    protected virtual void _release()
    {
    }
}
