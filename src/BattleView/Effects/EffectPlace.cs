using System.Numerics;

namespace Hufu.BattleView;

/// <summary>Where and how far on an effect is drawn.</summary>
/// <param name="Seed">Makes its motes differ from those of others of its name.</param>
internal readonly record struct EffectPlace(Vector3 Position, Vector3 Forward, float Age, int Seed, bool Loops);
