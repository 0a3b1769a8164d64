using Hufu.Tables;

namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a player has done something that counts for goals, daily tasks or activities. Report it with <c>player.Did</c>.
/// </summary>
/// <param name="Kind">What the player did, as named in the design tables.</param>
/// <param name="Amount">How often the player did it, or how much they collected, spent or defeated.</param>
internal readonly record struct Deed(GoalType Kind, uint Amount);
