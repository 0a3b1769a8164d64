namespace Hufu.Engine;

/// <summary>
/// Remembers a button's normal color or sprite while the button shows another one, for example because it is disabled. If other code sets a new color
/// or sprite in the meantime, that becomes the normal one.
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
