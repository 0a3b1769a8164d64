namespace Hufu.LocalServer.Sieges;

/// <summary>Event that is raised when a siege begins. The teams that have arrived by then are already on the battlefield.</summary>
internal readonly record struct SiegeOpened(ulong Id);
