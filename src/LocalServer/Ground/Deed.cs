using Hufu.Tables;

namespace Hufu.LocalServer.Ground;

/// <summary>News about a ruler: he has done something that goals, daily tasks and activities count. Reported with <c>player.Did</c>.</summary>
/// <param name="Kind">What he did, as the design tables name it.</param>
/// <param name="Amount">How often, or how much.</param>
internal readonly record struct Deed(GoalType Kind, uint Amount);
