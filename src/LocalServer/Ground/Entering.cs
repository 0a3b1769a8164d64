namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a client enters the game or reconnects. Event handlers can change the player's data without telling the client, because the
/// client gets all data after the event. Messages that the handlers send to the client are dropped.
/// </summary>
internal readonly record struct Entering;
