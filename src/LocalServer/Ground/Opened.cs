namespace Hufu.LocalServer.Ground;

/// <summary>
/// News about the realm: the servers have started. A part with a clock of its own is fetched here, which sets that clock going,
/// also in a file that is older than the part.
/// </summary>
/// <param name="IsNew">The realm has just been founded.</param>
internal readonly record struct Opened(bool IsNew);
