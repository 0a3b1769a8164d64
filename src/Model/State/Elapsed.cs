namespace Hufu.Game.State;

/// <summary>The time that has passed since <see cref="Start"/>, measured on the game's clock.</summary>
public readonly record struct Elapsed(DateTime Start)
{
    /// <summary>The elapsed seconds, never below 0.</summary>
    public int Seconds => (int)Math.Clamp((long)Timer.Since(Start).TotalSeconds, 0, int.MaxValue);

    /// <summary>Starts measuring now.</summary>
    public static Elapsed FromNow() => new(Timer.Now);
}
