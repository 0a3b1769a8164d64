namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event that is reported when the servers start. Its handlers must fetch every realm part (a stored piece of the realm's data) that uses <see
/// cref="Part.Due"/>. Fetching a part creates it, and <see cref="Part.Advance"/> is only called for parts that exist.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
