namespace Hufu.LocalServer.Duels;

/// <summary>Times at which the client shows the clashes of a duel, in seconds of real time. They include the slow motion at each clash.</summary>
internal static class DuelPace
{
    public const double ToFirstClash = 4.6;
    public const double BetweenClashes = 6.7;

    /// <summary>
    /// The server decides the result of a clash this many seconds before the clash, so that the client receives the result in time. If the player
    /// hasn't planned an action by then, the server waits for one, but at most until the clash.
    /// </summary>
    private const double Lead = 2;

    /// <summary>Returns the time at which the server decides the result of a turn.</summary>
    /// <param name="clash">Time at which the client shows the clash of this turn.</param>
    /// <param name="isPlanned">Whether the player has planned an action for this turn.</param>
    public static uint TurnOf(double clash, bool isPlanned) => (uint)Math.Round(isPlanned ? clash - Lead : clash);
}
