using System.Numerics;

namespace Hufu.BattleView;

/// <summary>Where and at which moment to draw an effect.</summary>
/// <param name="Age">Seconds since the effect began.</param>
/// <param name="Seed">Any number. Effects with different seeds look slightly different.</param>
internal readonly record struct EffectPlace(Vector3 Position, Vector3 Forward, float Age, int Seed, bool Loops);
