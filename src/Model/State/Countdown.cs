namespace Hufu.Game.State;

/// <summary>A number of seconds that counts down on the game's clock.</summary>
public readonly record struct Countdown(int Seconds, DateTime Start)
{
    /// <summary>The remaining seconds, never below 0.</summary>
    public int Left => (int)Math.Max(0, (long)Seconds - new Elapsed(Start).Seconds);

    /// <summary>Creates a countdown that starts now.</summary>
    public static Countdown Of(int seconds) => new(seconds, Timer.Now);
}
