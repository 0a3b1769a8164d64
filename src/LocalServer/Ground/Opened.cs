namespace Hufu.LocalServer.Ground;

/// <summary>Event that is reported each time the servers start.</summary>
/// <param name="IsNew">Whether the realm has just been created.</param>
/// <remarks>Handle this event if the scheduled updates (<see cref="Part.Due"/>) of a <see cref="RealmPart"/> must begin at once. Call
/// <c>realm.Get</c> in the handler to create the part. Otherwise, the part is only created when it is first needed, and its updates begin
/// then.</remarks>
internal readonly record struct Opened(bool IsNew);
