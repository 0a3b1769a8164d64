using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>The input for calculating a hero's battle values.</summary>
/// <param name="EvolveFactor">Factor for the hero's star grade, promotion and awakening.</param>
/// <param name="GongchengFactor">Bonus of the hero's soldiers against walls, as a fraction.</param>
public readonly record struct HeroFigures(
    float EvolveFactor, int Level, int Strength, int Leadership, int Wisdom, int Charm, SoldierType SoldierType, float GongchengFactor);
