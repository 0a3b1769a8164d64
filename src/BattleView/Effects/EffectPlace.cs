using System.Numerics;

namespace Hufu.BattleView;

/// <summary>Position, direction and age with which an effect is drawn.</summary>
/// <param name="Seed">Makes its motes differ from those of other effects with the same name.</param>
internal readonly record struct EffectPlace(Vector3 Position, Vector3 Forward, float Age, int Seed, bool Loops);
