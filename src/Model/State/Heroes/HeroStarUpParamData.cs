namespace Hufu.Game.State;

/// <summary>The result and the cost of promoting a hero with the selected cards.</summary>
public sealed record HeroStarUpParamData
{
    public int OldStar { get; init; }

    public int OldStarLevel { get; init; }

    public int OldAwakenLevel { get; init; }

    public int NewStar { get; init; }

    public int NewStarLevel { get; init; }

    public int NewAwakenLevel { get; init; }

    public int CostCardNum { get; init; }

    /// <summary>Number of selected cards that are left over, because they aren't enough for another step.</summary>
    public int RemainCardNum { get; init; }

    public int Coin { get; init; }

    /// <summary>The required materials: amounts by item id.</summary>
    public required Dictionary<int, int> Items { get; init; }
}
