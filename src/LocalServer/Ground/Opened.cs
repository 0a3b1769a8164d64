namespace Hufu.LocalServer.Ground;

/// <summary>
/// Reported each time the servers start. Handlers create the data that the realm needs from the beginning. If a <see cref="RealmPart"/> must act at
/// certain times from the beginning (see <see cref="Part.Advance"/>), a handler has to fetch it, because a part doesn't exist until it is first
/// fetched.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
