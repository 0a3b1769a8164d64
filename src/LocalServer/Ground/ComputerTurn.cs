namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event that lets a computer player act. Each handler can take one action, such as joining a guild or sending out a team. If one action isn't
/// allowed, the others still take place.
/// </summary>
internal readonly record struct ComputerTurn;
