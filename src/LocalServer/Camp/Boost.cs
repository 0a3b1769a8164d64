namespace Hufu.LocalServer.Camp;

/// <summary>
/// Makes a building produce more for a limited time. Boosts of different strength add up. A second boost of the same strength makes the first one
/// last longer.
/// </summary>
/// <param name="Speed">Production in percent of the normal production, for example 200 for twice as much.</param>
internal readonly record struct Boost(uint Speed, uint End);
