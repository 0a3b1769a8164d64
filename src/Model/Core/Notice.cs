using System.Runtime.CompilerServices;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Something that a model tells whoever listens. Unlike an event of the language it can be handed on, so that a subscription is
/// written once and taken back by another. Those who joined first hear first; who joins or leaves meanwhile changes the next time. A fault in one
/// listener doesn't keep the others from hearing.
/// </summary>
public abstract class AnyNotice
{
    public bool IsHeard => Listeners.Length > 0;

    protected Delegate[] Listeners { get; private set; } = [];

    /// <summary>Hands a value on to whoever reads it. A <see cref="Drawing"/> that does is drawn anew when this notice comes.</summary>
    public T Of<T>(T value)
    {
        Drawing.Read(this);
        return value;
    }

    /// <summary>Listens without caring for what is told.</summary>
    public void Add(Action listener) => Join(listener);

    public void Remove(Action listener) => Leave(listener);

    protected void Join(Delegate listener) => Listeners = [.. Listeners, listener];

    protected void Leave(Delegate listener)
    {
        if (Array.LastIndexOf(Listeners, listener) is var place and >= 0)
            Listeners = [.. Listeners[..place], .. Listeners[(place + 1)..]];
    }

    /// <summary>Calls a listener that wants to be told nothing; false for any other.</summary>
    protected static bool TryCall(Delegate listener)
    {
        if (listener is not Action call)
            return false;
        Guard.Run(call);
        return true;
    }
}

/// <summary>A notice that tells nothing more.</summary>
public sealed class Notice : AnyNotice
{
    public void Raise()
    {
        foreach (var listener in Listeners)
            TryCall(listener);
    }
}

/// <summary>A notice that tells one value.</summary>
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

/// <summary>A notice that tells two values.</summary>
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

/// <summary>A notice that tells three values.</summary>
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

/// <summary>A notice that tells four values.</summary>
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
