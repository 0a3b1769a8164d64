namespace Hufu.Game.State;

/// <summary>What the player's model asks about the running program, and what it tells the platform. Those who know put their answers here.</summary>
public static class StateFacts
{
    /// <summary>The game server that the player chose.</summary>
    public static Func<int> ServerId { get; set; } = static () => 0;

    /// <summary>Where the account comes from, as the platform numbers it.</summary>
    public static Func<int> AccountSource { get; set; } = static () => 0;

    /// <summary>The new player's guide has been played to its end, or there is none.</summary>
    public static Func<bool> IsGuideComplete { get; set; } = static () => true;

    /// <summary>Takes an event for the platform's statistics: its name and its texts.</summary>
    public static Action<string, string[]> Report { get; set; } = static (_, _) => { };

    /// <summary>Takes the progress of an achievement and answers whether the platform accepted it.</summary>
    public static Action<string, double, Action<bool>> ReportProgress { get; set; } = static (_, _, done) => done(false);
}
