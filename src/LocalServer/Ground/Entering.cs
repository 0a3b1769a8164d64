namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a client enters the game or reconnects. After the event, the client gets all data of its player. Event handlers can therefore
/// change the data without telling the client. Messages that they push to the client are dropped.
/// </summary>
internal readonly record struct Entering;
