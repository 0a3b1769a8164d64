namespace Hufu.LocalServer.Camp;

/// <summary>
/// Temporary increase of the rate at which a building fills its store. Boosts of different strength add up. Another boost of the same strength makes
/// the running one last longer.
/// </summary>
/// <param name="Speed">Output in percent of the normal one: 200 doubles it.</param>
internal readonly record struct Boost(uint Speed, uint End);
