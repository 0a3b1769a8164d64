using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>
/// Event reported when one of a player's teams has left its target, or was sent elsewhere on the way there. The team's new march has already begun.
/// Not reported when a team leaves a city.
/// </summary>
/// <param name="Team">Index of the team.</param>
/// <param name="Kind">Type of the former target.</param>
/// <param name="Target">Id of the former target.</param>
/// <param name="HadArrived">Whether the team had reached the former target.</param>
internal readonly record struct TeamLeft(int Team, RunTargetType Kind, ulong Target, bool HadArrived);
