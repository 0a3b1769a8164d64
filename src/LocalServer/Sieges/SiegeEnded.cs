using Shareproto;

namespace Hufu.LocalServer.Sieges;

/// <summary>Event that is raised when a siege has been decided. The handlers can still read the battlefield, which is removed afterwards.</summary>
internal readonly record struct SiegeEnded(WorldWarInfo War, Field Field);
