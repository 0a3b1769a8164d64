namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a client enters the game or reconnects, just before it is sent all data of its ruler. Messages that handlers of this event
/// push are dropped.
/// </summary>
internal readonly record struct Entering;
