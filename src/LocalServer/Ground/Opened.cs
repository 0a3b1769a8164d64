namespace Hufu.LocalServer.Ground;

/// <summary>Event that is reported each time the servers start.</summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
/// <remarks>If a <see cref="RealmPart"/> has scheduled updates (<see cref="Part.Due"/>), create it in a handler of this event. To do so, call
/// <c>realm.Get</c>. Otherwise, the updates only begin when another class uses the part.</remarks>
internal readonly record struct Opened(bool IsNew);
