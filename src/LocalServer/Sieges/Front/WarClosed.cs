namespace Hufu.LocalServer.Sieges;

/// <summary>Event reported to the realm when a war between two countries is over and all its consequences have been applied.</summary>
internal readonly record struct WarClosed(uint Attacker, uint Defender);
