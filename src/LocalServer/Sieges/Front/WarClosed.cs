namespace Hufu.LocalServer.Sieges;

/// <summary>News about the realm: the war between two countries is over, and all that follows from it has happened.</summary>
internal readonly record struct WarClosed(uint Attacker, uint Defender);
