using Shareproto;

namespace Hufu.LocalServer.Sieges;

/// <summary>News about the realm: a siege is decided. Its field is gone once all have heard of it.</summary>
internal readonly record struct SiegeEnded(WorldWarInfo War, Field Field);
