namespace Hufu.LocalServer.Sieges;

/// <summary>Event reported to the realm when the field of a siege has been created, with all teams that have arrived so far.</summary>
internal readonly record struct SiegeOpened(ulong Id);
