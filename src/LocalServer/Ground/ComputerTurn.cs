namespace Hufu.LocalServer.Ground;

/// <summary>
/// News about a computer ruler: it is his turn. Each listener lets him do one thing, by calling the answers that a player's requests
/// reach. Each has a transaction of its own, so a refusal only means that he doesn't do that.
/// </summary>
internal readonly record struct ComputerTurn;
