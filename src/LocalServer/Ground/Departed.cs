namespace Hufu.LocalServer.Ground;

/// <summary>Event reported when a ruler's client has disconnected.</summary>
internal readonly record struct Departed;
