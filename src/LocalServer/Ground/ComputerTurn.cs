namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a computer player may act. Each handler takes one action in its own transaction, so a refused action doesn't cancel those of
/// other handlers. Handlers call the same methods that answer a player's requests.
/// </summary>
internal readonly record struct ComputerTurn;
