namespace Hufu.LocalServer.Duels;

/// <summary>Times at which the client shows the clashes of a duel, in seconds of real time. They include the slow motion at each clash.</summary>
internal static class DuelPace
{
    public const double ToFirstClash = 4.6;
    public const double BetweenClashes = 6.7;

    /// <summary>Time for sending the result of a clash to the client.</summary>
    private const double SecondsToSend = 2;

    /// <summary>Returns the time at which the server decides the result of a turn.</summary>
    /// <param name="clash">Time at which the client shows the clash of this turn.</param>
    /// <param name="isPlanned">Whether the player has planned an action for this turn.</param>
    public static uint TurnOf(double clash, bool isPlanned) => (uint)Math.Round(isPlanned ? clash - SecondsToSend : clash);
}
