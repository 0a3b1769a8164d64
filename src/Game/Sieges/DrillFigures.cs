namespace Hufu.Game.Sieges;

/// <summary>How long the tutorial's siege lasts, and what its two sides have, the attacker first. Its page and its field tell the same.</summary>
public static class DrillFigures
{
    public const int Seconds = 3600;

    /// <summary>The player's own troop is one of them.</summary>
    public const int TroopsOfSide = 100;

    public static IReadOnlyList<uint> Provisions { get; } = [100_000, 200_000];

    public static IReadOnlyList<uint> Soldiers { get; } = [10_000, 20_000];
}
