namespace Hufu.LocalServer.Storage;

/// <summary>The moment at which a stored part wants to be woken.</summary>
internal readonly record struct Appointment(string Kind, string Owner, uint Due);
