namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported to the realm when the servers start. Each realm part that must act at certain times (see <see cref="Part.Due"/>) needs a handler of
/// this event that fetches the part. This creates the part if the realm's file doesn't contain it yet. From then on, its <see cref="Part.Advance"/>
/// is called.
/// </summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
internal readonly record struct Opened(bool IsNew);
