using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>The values of a hero from which the battle values are calculated.</summary>
/// <param name="EvolveFactor">Factor that depends on the hero's star grade, promotion and awakening.</param>
/// <param name="GongchengFactor">How much better the hero's soldiers are against walls, as a fraction.</param>
public readonly record struct HeroFigures(
    float EvolveFactor, int Level, int Strength, int Leadership, int Wisdom, int Charm, SoldierType SoldierType, float GongchengFactor);
