namespace Hufu.Engine;

/// <summary>
/// A value that a control changes temporarily to show its state. If other code sets the value in the meantime, that becomes the new normal value.
/// </summary>
internal sealed class Shown<T>
{
    private T? plain;
    private T? shown;
    private bool isKnown;

    /// <summary>Whether the control currently shows the normal value, and not a temporary one.</summary>
    public bool IsPlain => !isKnown || EqualityComparer<T>.Default.Equals(plain, shown);

    /// <summary>Copies the state of another instance. Call this when a control is cloned.</summary>
    public void Take(Shown<T> other)
    {
        plain = other.plain;
        shown = other.shown;
        isKnown = other.isKnown;
    }

    public T Next(T current, Func<T, T> forState)
    {
        if (!isKnown || !EqualityComparer<T>.Default.Equals(current, shown))
            plain = current;
        isKnown = true;
        shown = forState(plain!);
        return shown;
    }
}
