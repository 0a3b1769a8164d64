namespace Hufu.Game.State;

/// <summary>What a star-up with the chosen cards would bring and cost.</summary>
public sealed record HeroStarUpParamData
{
    public int OldStar { get; init; }

    public int OldStarLevel { get; init; }

    public int OldAwakenLevel { get; init; }

    public int NewStar { get; init; }

    public int NewStarLevel { get; init; }

    public int NewAwakenLevel { get; init; }

    public int CostCardNum { get; init; }

    /// <summary>Cards that were chosen but don't reach for another step.</summary>
    public int RemainCardNum { get; init; }

    public int Coin { get; init; }

    /// <summary>The number needed of each material.</summary>
    public required Dictionary<int, int> Items { get; init; }
}
