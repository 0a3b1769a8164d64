namespace Hufu.LocalServer.Ground;

/// <summary>Event reported when a player's client has disconnected.</summary>
internal readonly record struct Departed;
