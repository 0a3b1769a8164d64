using Shareproto;

namespace Hufu.LocalServer.Sieges;

/// <summary>Event reported to the realm when a siege has been decided. The field is removed after all handlers have run.</summary>
internal readonly record struct SiegeEnded(WorldWarInfo War, Field Field);
