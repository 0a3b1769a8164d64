namespace Hufu.Game.Core;

/// <summary>A plain object with one instance per type, created on first use on the main thread and kept until the process ends.</summary>
public abstract class Singleton<T>
    where T : Singleton<T>, new()
{
    public static T Instance => field ??= new T();
}
