namespace Hufu.Game.Core;

/// <summary>One plain object a type, made at first use on the main thread and kept for the life of the process.</summary>
public abstract class Singleton<T>
    where T : Singleton<T>, new()
{
    public static T Instance => field ??= new T();
}
