namespace Hufu.Game.State;

/// <summary>Seconds that run down on the game's clock.</summary>
public readonly record struct Countdown(int Seconds, DateTime Start)
{
    /// <summary>Whole seconds that are left, never below 0.</summary>
    public int Left => (int)Math.Max(0, (long)Seconds - new Elapsed(Start).Seconds);

    /// <summary>One that begins now.</summary>
    public static Countdown Of(int seconds) => new(seconds, Timer.Now);
}
