namespace Hufu.LocalServer.Storage;

/// <summary>The time at which a stored part is due.</summary>
internal readonly record struct Appointment(string Kind, string Owner, uint Due);
