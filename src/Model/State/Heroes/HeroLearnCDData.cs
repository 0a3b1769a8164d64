namespace Hufu.Game.State;

/// <summary>How long a teacher still rests.</summary>
public sealed class HeroLearnCDData(int heroClass, int seconds)
{
    private readonly Countdown rest = Countdown.Of(seconds);

    public int HeroClass { get; } = heroClass;

    /// <summary>Seconds until the next lesson.</summary>
    public int CdTime => rest.Left;
}
