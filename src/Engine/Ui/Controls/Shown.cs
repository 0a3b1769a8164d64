namespace Hufu.Engine;

/// <summary>
/// A value that a control changes for its state for a while. When somebody else has set it meanwhile, theirs is the new
/// plain one.
/// </summary>
internal sealed class Shown<T>
{
    private T? plain;
    private T? shown;
    private bool isKnown;

    /// <summary>The plain value is shown now.</summary>
    public bool IsPlain => !isKnown || EqualityComparer<T>.Default.Equals(plain, shown);

    /// <summary>A copy of the control knows the plain value of its original.</summary>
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
