using Hufu.LocalServer.Heroes;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>What an enemy of the design data is worth in a fight that nobody leads, on the scale of a hero's power.</summary>
internal static class FoeWorth
{
    private const double PowerOfStrength = 6;
    private const double PowerOfCommand = 17;
    private const double SoldierHealthOfLeadership = 49;
    private const double GrowthPerLevel = 0.05;

    public static double Power(BattleEnemy enemy) =>
        Growth(enemy) * (PowerOfStrength * enemy.Strength + PowerOfCommand * Math.Sqrt(enemy.Strength * enemy.Leadership));

    /// <summary>His power as far as he has the soldiers for it.</summary>
    public static double Strength(BattleEnemy enemy) => Power(enemy) * (1 - enemy.SoldierHp);

    public static uint Soldiers(BattleEnemy enemy) => (uint)(Growth(enemy) * enemy.Leadership * SoldierHealthOfLeadership / HeroWorth.HealthPerSoldier);

    /// <summary>A fight has left him this share of his soldiers.</summary>
    public static void Keep(BattleEnemy enemy, double share) => enemy.SoldierHp = 1 - (1 - enemy.SoldierHp) * (float)share;

    private static double Growth(BattleEnemy enemy) => 1 + GrowthPerLevel * (enemy.Level - 1.0);
}
