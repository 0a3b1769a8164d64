using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>
/// Event reported when one of a player's teams has set out for a new target. The event describes the former target. Not reported if the team sets out
/// from a city.
/// </summary>
/// <param name="Team">Index of the team.</param>
/// <param name="Kind">Type of the former target.</param>
/// <param name="Target">Id of the former target.</param>
/// <param name="HadArrived">Whether the team had reached the former target.</param>
internal readonly record struct TeamLeft(int Team, RunTargetType Kind, ulong Target, bool HadArrived);
