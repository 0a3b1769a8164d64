using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>
/// The level, attributes and bonuses of a hero. <see cref="HeroCalculatorConfig"/> uses them to calculate the hero's battle values, such as attack
/// and health.
/// </summary>
/// <param name="EvolveFactor">Factor that depends on the hero's star grade, promotion and awakening.</param>
/// <param name="GongchengFactor">Bonus for attacks against walls and buildings. For example, 0.2 means 20% more attack.</param>
public readonly record struct HeroFigures(
    float EvolveFactor, int Level, int Strength, int Leadership, int Wisdom, int Charm, SoldierType SoldierType, float GongchengFactor);
