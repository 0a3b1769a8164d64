namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported each time the servers start. If a <see cref="RealmPart"/> must act at certain times, get it in a handler of this event: it doesn't
/// exist, and does nothing, until someone gets it.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
