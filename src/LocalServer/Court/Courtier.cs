namespace Hufu.LocalServer.Court;

/// <summary>A generated candidate who competes with rulers in an election. Courtiers aren't computer players and exist only in elections.</summary>
internal sealed record Courtier(string Name, uint Icon, uint Merit, bool IsSeated);
