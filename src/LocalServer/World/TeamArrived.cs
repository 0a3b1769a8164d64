using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>Event reported when one of a player's teams has arrived at its target. The team stays there until it gets another order.</summary>
/// <remarks>If the team has come home, the kind is <see cref="RunTargetType.RunToCity"/>.</remarks>
internal readonly record struct TeamArrived(int Team, RunTargetType Kind, ulong Target);
