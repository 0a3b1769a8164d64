namespace Hufu.LocalServer.Duels;

/// <summary>Times of the clashes in a duel's scene, in seconds of real time. They include the slow motion at each clash.</summary>
internal static class DuelPace
{
    public const double ToFirstClash = 4.6;
    public const double BetweenClashes = 6.7;

    /// <summary>
    /// Seconds by which a planned turn is decided before its clash. It is long enough that the scene never waits, although the realm's clock has a
    /// resolution of one second.
    /// </summary>
    private const double Lead = 2;

    /// <summary>Returns the time at which the turn for a clash is decided.</summary>
    public static uint TurnOf(double clash, bool isPlanned) => (uint)Math.Round(isPlanned ? clash - Lead : clash);
}
