using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>What the battle values of a hero are reckoned from.</summary>
/// <param name="EvolveFactor">The worth of its star, promotion and awakening.</param>
/// <param name="GongchengFactor">What its soldiers add against walls.</param>
public readonly record struct HeroFigures(
    float EvolveFactor, int Level, int Strength, int Leadership, int Wisdom, int Charm, SoldierType SoldierType, float GongchengFactor);
