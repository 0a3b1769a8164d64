namespace Hufu.LocalServer.Ground;

/// <summary>
/// Reported when the servers start. Handlers use it to create the data that the realm needs from the beginning. A <see cref="RealmPart"/> is created
/// when it is first fetched. Parts that must act at certain times (see <see cref="Part.Advance"/>) have to be fetched here, because they do nothing
/// until they exist.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
