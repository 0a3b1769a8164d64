namespace Hufu.LocalServer.Court;

/// <summary>An invented candidate who competes with the players in an election. Unlike computer players, courtiers exist only in elections.</summary>
internal sealed record Courtier(string Name, uint Icon, uint Merit, bool IsSeated);
