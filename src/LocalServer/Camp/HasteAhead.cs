namespace Hufu.LocalServer.Camp;

/// <summary>Event reported just before a player pays gold to finish a training at once.</summary>
internal readonly record struct HasteAhead(uint Price);
