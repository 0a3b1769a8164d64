namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a client enters the game or reconnects. Afterwards, the client gets all data of its ruler in one reply. Messages that are
/// pushed during the event are therefore dropped.
/// </summary>
internal readonly record struct Entering;
