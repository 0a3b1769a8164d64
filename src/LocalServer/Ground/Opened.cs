namespace Hufu.LocalServer.Ground;

/// <summary>Event reported each time the servers start.</summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
