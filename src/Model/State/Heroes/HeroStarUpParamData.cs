namespace Hufu.Game.State;

/// <summary>The cost and the result of promoting a hero with the cards that the player has selected.</summary>
public sealed record HeroStarUpParamData
{
    public int OldStar { get; init; }

    public int OldStarLevel { get; init; }

    public int OldAwakenLevel { get; init; }

    public int NewStar { get; init; }

    public int NewStarLevel { get; init; }

    public int NewAwakenLevel { get; init; }

    public int CostCardNum { get; init; }

    /// <summary>
    /// Number of selected cards that are left over after the promotion is paid. The player loses these cards too, without any benefit.
    /// </summary>
    public int RemainCardNum { get; init; }

    public int Coin { get; init; }

    /// <summary>The materials that the promotion costs: the amount for each item id.</summary>
    public required Dictionary<int, int> Items { get; init; }
}
