namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported to the realm when the servers start. Its handlers fetch all realm parts that have a <see cref="Part.Due"/> time. This creates parts
/// that the realm's file doesn't have yet. From then on, their <see cref="Part.Advance"/> is called.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
