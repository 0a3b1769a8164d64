namespace Hufu.Engine;

/// <summary>Yielded by a task to say when it continues.</summary>
public readonly struct Wait
{
    private Wait(Kind when, double seconds = 0, object? target = null)
    {
        When = when;
        Length = seconds;
        Target = target;
    }

    internal enum Kind
    {
        NextFrame,
        EndOfFrame,
        Scaled,
        Real,
        Condition,
        Waitable,
        Routine,
    }

    public static Wait Frame => default;

    /// <summary>Continues when the frame has been drawn.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    internal Kind When { get; }

    internal double Length { get; }

    internal object? Target { get; }

    public static Wait Seconds(double seconds) => new(Kind.Scaled, seconds);

    /// <summary>Waits in real time, which continues while the world is paused.</summary>
    public static Wait RealSeconds(double seconds) => new(Kind.Real, seconds);

    public static Wait Until(Func<bool> condition) => new(Kind.Condition, target: condition);

    public static Wait For(IWaitable target) => new(Kind.Waitable, target: target);

    /// <summary>Runs another routine as a part of this task and continues when it has ended.</summary>
    public static Wait For(IEnumerator<Wait> routine) => new(Kind.Routine, target: routine);
}
