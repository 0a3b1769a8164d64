namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a computer player may act. Each handler does one thing by calling the same methods that answer a player's requests. Each runs
/// in its own transaction, so a refusal only cancels that one action.
/// </summary>
internal readonly record struct ComputerTurn;
