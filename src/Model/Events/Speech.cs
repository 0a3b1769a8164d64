namespace Hufu.Game.Core;

/// <summary>What the models say to the player. The pages hear it and show it in their way.</summary>
public static class Speech
{
    /// <summary>A notice that the player has to confirm.</summary>
    public static Notice<string> OnNotice { get; } = new();

    /// <summary>A short hint that vanishes by itself.</summary>
    public static Notice<string> OnHint { get; } = new();

    /// <summary>The player has to wait for an answer.</summary>
    public static Notice OnWait { get; } = new();
}
