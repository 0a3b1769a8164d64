namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event that lets a computer player act. Each handler performs one kind of action, such as joining a guild or sending out a team. If the game's
/// rules don't allow one of these actions, the other handlers still run.
/// </summary>
internal readonly record struct ComputerTurn;
