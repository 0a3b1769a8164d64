namespace Hufu.LocalServer.Camp;

/// <summary>A store fills faster until a moment. Boosts of different strength add up.</summary>
/// <param name="Speed">In hundredths of the plain output: 200 is twice as much.</param>
internal readonly record struct Boost(uint Speed, uint End);
