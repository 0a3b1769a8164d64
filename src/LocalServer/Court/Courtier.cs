namespace Hufu.LocalServer.Court;

/// <summary>One of the officials whom a ruler has to outdo in an election. He has no realm of his own.</summary>
internal sealed record Courtier(string Name, uint Icon, uint Merit, bool IsSeated);
