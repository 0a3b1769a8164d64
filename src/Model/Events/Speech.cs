namespace Hufu.Game.Core;

/// <summary>Lets code without a user interface show messages to the player. The user interface subscribes to these notices.</summary>
public static class Speech
{
    /// <summary>Raised to show a message that the player has to confirm.</summary>
    public static Notice<string> OnNotice { get; } = new();

    /// <summary>A short message that disappears by itself.</summary>
    public static Notice<string> OnHint { get; } = new();

    /// <summary>Raised when the player has to wait for the server's reply. The user interface then shows that the game is waiting.</summary>
    public static Notice OnWait { get; } = new();
}
