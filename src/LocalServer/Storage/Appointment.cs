namespace Hufu.LocalServer.Storage;

/// <summary>The time at which a part of the realm's data needs its next update. Kind and owner identify this part in the realm's file.</summary>
internal readonly record struct Appointment(string Kind, string Owner, uint Due);
