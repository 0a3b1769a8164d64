namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a computer player may act. Each handler takes one action, and calls the same methods for it that answer a player's requests.
/// Each handler runs in its own transaction, so a refusal only cancels that one action.
/// </summary>
internal readonly record struct ComputerTurn;
