namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported to the realm when the servers start. Realm parts that use <see cref="Part.Due"/> must be fetched in a handler of this event,
/// because <see cref="Part.Advance"/> is only called for parts that exist.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
