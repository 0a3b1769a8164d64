using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>News about a ruler: one of his teams has come to the end of its march. It stays there until it is sent on.</summary>
/// <remarks>A team that has come home is told with the kind <see cref="RunTargetType.RunToCity"/>.</remarks>
internal readonly record struct TeamArrived(int Team, RunTargetType Kind, ulong Target);
