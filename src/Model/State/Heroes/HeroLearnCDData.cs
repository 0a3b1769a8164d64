namespace Hufu.Game.State;

/// <summary>The time that a hero needs to rest after teaching.</summary>
public sealed class HeroLearnCDData(int heroClass, int seconds)
{
    private readonly Countdown rest = Countdown.Of(seconds);

    public int HeroClass { get; } = heroClass;

    /// <summary>Seconds until the hero can teach again.</summary>
    public int CdTime => rest.Left;
}
