namespace Hufu.LocalServer.Sieges;

/// <summary>News about the realm: a siege has its field, with the teams that have arrived so far.</summary>
internal readonly record struct SiegeOpened(ulong Id);
