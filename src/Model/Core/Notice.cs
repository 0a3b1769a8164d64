using System.Runtime.CompilerServices;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// An event that data classes raise when their data changes. Unlike a C# event it can be passed as an argument, so that one piece of code can
/// subscribe to any notice and unsubscribe later. Listeners are called in the order in which they subscribed. Listeners that are added or removed
/// during a call take effect the next time. An exception in one listener doesn't affect the others.
/// </summary>
public abstract class AnyNotice
{
    public bool IsHeard => Listeners.Length > 0;

    protected Delegate[] Listeners { get; private set; } = [];

    /// <summary>
    /// Returns the value of a property unchanged. The getter of the property calls this method, so that each <see cref="Drawing"/> that reads the
    /// property is drawn again when this notice is raised.
    /// </summary>
    public T Of<T>(T value)
    {
        Drawing.Read(this);
        return value;
    }

    /// <summary>Adds a listener that ignores the arguments.</summary>
    public void Add(Action listener) => Join(listener);

    public void Remove(Action listener) => Leave(listener);

    protected void Join(Delegate listener) => Listeners = [.. Listeners, listener];

    protected void Leave(Delegate listener)
    {
        if (Array.LastIndexOf(Listeners, listener) is var place and >= 0)
            Listeners = [.. Listeners[..place], .. Listeners[(place + 1)..]];
    }

    /// <summary>Calls <paramref name="listener"/> if it has no parameters. Otherwise returns false.</summary>
    protected static bool TryCall(Delegate listener)
    {
        if (listener is not Action call)
            return false;
        Guard.Run(call);
        return true;
    }
}

/// <summary>A notice without arguments.</summary>
public sealed class Notice : AnyNotice
{
    public void Raise()
    {
        foreach (var listener in Listeners)
            TryCall(listener);
    }
}

/// <summary>An event that data classes raise when their data changes. Passes one argument to its listeners.</summary>
public sealed class Notice<T> : AnyNotice
{
    [OverloadResolutionPriority(1)]
    public void Add(Action<T> listener) => Join(listener);

    [OverloadResolutionPriority(1)]
    public void Remove(Action<T> listener) => Leave(listener);

    public void Raise(T value)
    {
        foreach (var listener in Listeners)
        {
            if (!TryCall(listener))
                Guard.Run((Action<T>)listener, value);
        }
    }
}

/// <summary>A notice with two arguments.</summary>
public sealed class Notice<T1, T2> : AnyNotice
{
    [OverloadResolutionPriority(1)]
    public void Add(Action<T1, T2> listener) => Join(listener);

    [OverloadResolutionPriority(1)]
    public void Remove(Action<T1, T2> listener) => Leave(listener);

    public void Raise(T1 first, T2 second)
    {
        foreach (var listener in Listeners)
        {
            if (!TryCall(listener))
                Guard.Run((Action<T1, T2>)listener, first, second);
        }
    }
}

/// <summary>A notice with three arguments.</summary>
public sealed class Notice<T1, T2, T3> : AnyNotice
{
    [OverloadResolutionPriority(1)]
    public void Add(Action<T1, T2, T3> listener) => Join(listener);

    [OverloadResolutionPriority(1)]
    public void Remove(Action<T1, T2, T3> listener) => Leave(listener);

    public void Raise(T1 first, T2 second, T3 third)
    {
        foreach (var listener in Listeners)
        {
            if (!TryCall(listener))
                Guard.Run((Action<T1, T2, T3>)listener, first, second, third);
        }
    }
}

/// <summary>A notice with four arguments.</summary>
public sealed class Notice<T1, T2, T3, T4> : AnyNotice
{
    [OverloadResolutionPriority(1)]
    public void Add(Action<T1, T2, T3, T4> listener) => Join(listener);

    [OverloadResolutionPriority(1)]
    public void Remove(Action<T1, T2, T3, T4> listener) => Leave(listener);

    public void Raise(T1 first, T2 second, T3 third, T4 fourth)
    {
        foreach (var listener in Listeners)
        {
            if (!TryCall(listener))
                Guard.Run((Action<T1, T2, T3, T4>)listener, first, second, third, fourth);
        }
    }
}
