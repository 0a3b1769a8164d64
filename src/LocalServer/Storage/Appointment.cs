namespace Hufu.LocalServer.Storage;

/// <summary>The time at which a part is due. Kind and owner identify the part in the file.</summary>
internal readonly record struct Appointment(string Kind, string Owner, uint Due);
