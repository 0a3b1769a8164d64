namespace Hufu.LocalServer.Duels;

/// <summary>Times at which the client shows the clashes of a duel, in seconds of real time. They include the slow motion at each clash.</summary>
internal static class DuelPace
{
    public const double ToFirstClash = 4.6;
    public const double BetweenClashes = 6.7;

    /// <summary>Seconds that the server reserves for sending the result of a clash to the client.</summary>
    private const double SecondsToSend = 2;

    /// <summary>
    /// Returns the time at which the server decides the result of a clash. The server waits longer if the player hasn't chosen an action yet.
    /// </summary>
    /// <param name="clash">Time at which the client shows the clash.</param>
    /// <param name="isPlanned">Whether the player has chosen an action for this clash.</param>
    public static uint TurnOf(double clash, bool isPlanned) => (uint)Math.Round(isPlanned ? clash - SecondsToSend : clash);
}
