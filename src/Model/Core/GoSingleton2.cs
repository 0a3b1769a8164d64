using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Base class for components with a single instance that any code can use. <see cref="Instance"/> finds this instance in the loaded scenes, or
/// creates it in the active scene. The instance is destroyed with its scene, unless <see cref="_init"/> calls <c>Node.SurviveSceneLoads</c>.
/// </summary>
public abstract class GoSingleton2<T> : Component
    where T : GoSingleton2<T>, new()
{
    private static T? instance;

    /// <summary>The instance of the component. If there is none, or if it was destroyed, a new one is created.</summary>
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
