using Hufu.Tables;

namespace Hufu.LocalServer.Ground;

/// <summary>Event reported when a ruler has done something that goals, daily tasks or activities count. Report it with <c>player.Did</c>.</summary>
/// <param name="Kind">What the ruler did, as named in the design tables.</param>
/// <param name="Amount">How often the ruler did it, or how much they collected, spent or defeated.</param>
internal readonly record struct Deed(GoalType Kind, uint Amount);
