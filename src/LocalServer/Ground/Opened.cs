namespace Hufu.LocalServer.Ground;

/// <summary>Event that is reported each time the servers start.</summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
/// <remarks>Normally, a <see cref="RealmPart"/> is created when it is first needed, and its scheduled updates (<see cref="Part.Due"/>) begin at that
/// time. If the updates must begin when the servers start, handle this event and call <c>realm.Get</c> to create the part.</remarks>
internal readonly record struct Opened(bool IsNew);
