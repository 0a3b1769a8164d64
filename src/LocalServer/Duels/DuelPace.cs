namespace Hufu.LocalServer.Duels;

/// <summary>When the scene of a duel comes to its clashes, in real seconds: each one is slowed down for a moment.</summary>
internal static class DuelPace
{
    public const double ToFirstClash = 4.6;
    public const double BetweenClashes = 6.7;

    /// <summary>A planned turn is decided so much earlier that the scene never has to wait, though the realm's clock only knows seconds.</summary>
    private const double Lead = 2;

    /// <summary>When the turn of a clash is decided.</summary>
    public static uint TurnOf(double clash, bool isPlanned) => (uint)Math.Round(isPlanned ? clash - Lead : clash);
}
