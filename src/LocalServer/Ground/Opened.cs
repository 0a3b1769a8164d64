namespace Hufu.LocalServer.Ground;

/// <summary>
/// Reported when the servers start, so that handlers can create the data that the realm needs from the beginning. To create a <see
/// cref="RealmPart"/>, fetch it. Its <see cref="Part.Advance"/> method is never called before the part has been created.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
