namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event that is reported each time the servers start. A <see cref="RealmPart"/> is only created when <c>realm.Get</c> is called for the first time.
/// If a part must act by itself at certain times, make this call in a handler of this event.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
