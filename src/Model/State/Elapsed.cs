namespace Hufu.Game.State;

/// <summary>Counts the time since a moment on the game's clock.</summary>
public readonly record struct Elapsed(DateTime Start)
{
    /// <summary>Whole seconds that have passed, never below 0.</summary>
    public int Seconds => (int)Math.Clamp((long)(Timer.Now - Start).TotalSeconds, 0, int.MaxValue);

    /// <summary>Counts from now on.</summary>
    public static Elapsed FromNow() => new(Timer.Now);
}
