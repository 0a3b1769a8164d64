namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported to the realm when the servers start. Parts with a <see cref="Part.Due"/> time must be fetched here once, which starts their clock,
/// even in files that were created before the part existed.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
