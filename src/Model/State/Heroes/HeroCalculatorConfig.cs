using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>
/// Calculates a hero's battle values from the hero's attributes. Use single precision and don't change the order of the operations, because the
/// results must be exactly the same as on the servers.
/// </summary>
public static class HeroCalculatorConfig
{
    // Each of these arrays has one value for each of the six soldier types: archer, cavalry, crossbowman, elephant, infantry, and soldier with sword
    // and shield.
    private static readonly float[] SoldierAttackBaseValues = [1.16f, 1.8f, 1.16f, 4.5f, 1.03f, 1.03f];
    private static readonly float[] SoldierHealthBaseValues = [81, 194, 81, 1215, 63, 63];
    private static readonly float[] SoldierSizeBaseValues = [31, 20, 31, 8, 35, 35];
    private static readonly float[] SoldierSpeedBaseValues = [12, 24, 12, 10, 12, 12];
    private static readonly float[] SoldierResistBaseValues = [0, 0.05f, 0, 0.15f, 0, 0.25f];
    private static readonly float[] SoldierTacticsResistBaseValues = [0, 0, 0.25f, 0, 0, 0.05f];

    public static float Calculate(FourPropertiesType property, in HeroFigures x) => property switch
    {
        FourPropertiesType.TYPE_ATTACK => CalculateHeroAttack(x),
        FourPropertiesType.TYPE_TACTICS_ATTACK => CalculateHeroTacticsAttack(x),
        FourPropertiesType.TYPE_HEALTH => CalculateHeroHealth(x),
        FourPropertiesType.TYPE_SOLDIERS => CalculateHeroSoldierCapacity(x),
        FourPropertiesType.TYPE_RESIST => CalculateHeroResist(x),
        FourPropertiesType.TYPE_TACTICS_RESIST => CalculateHeroTacticsResist(x),
        FourPropertiesType.TYPE_HEAL_POWER => CalculateHeroHealPower(x),
        FourPropertiesType.TYPE_GONGCHENG => CalculateHeroGongcheng(x),
        _ => 0,
    };

    public static float CalculateHeroHealth(in HeroFigures x) => Growth(x, x.Strength) * 17;

    public static float CalculateHeroAttack(in HeroFigures x) => Growth(x, x.Strength) * 2.1f;

    public static float CalculateHeroTacticsAttack(in HeroFigures x) => Growth(x, x.Wisdom) * 2.1f;

    public static float CalculateHeroHealPower(in HeroFigures x) => Growth(x, x.Charm) * 2.1f;

    public static float CalculateHeroSeigeAttack(in HeroFigures x) => Growth(x, x.Leadership) * 2.1f;

    public static float CalculateHeroSoldierNumber(in HeroFigures x) => Growth(x, x.Leadership) * 1.6f;

    /// <summary>Returns the total health of the soldiers that the hero can lead.</summary>
    public static float CalculateHeroSoldierCapacity(in HeroFigures x) => Growth(x, x.Leadership) * 49;

    public static float CalculateHeroGongcheng(in HeroFigures x) =>
        (CalculateHeroAttack(x) + CalculateHeroTacticsAttack(x)) * (1 + x.GongchengFactor);

    public static float CalculateHeroResist(in HeroFigures x) => Resistance(SoldierResistBaseValues, x.SoldierType);

    public static float CalculateHeroTacticsResist(in HeroFigures x) => Resistance(SoldierTacticsResistBaseValues, x.SoldierType);

    public static float CalculateHeroSoldierHealth(in HeroFigures x) => OfType(SoldierHealthBaseValues, x.SoldierType);

    public static float CalculateHeroSquadSize(in HeroFigures x) => OfType(SoldierSizeBaseValues, x.SoldierType);

    public static float CalculateHeroSquadSpeed(in HeroFigures x) => OfType(SoldierSpeedBaseValues, x.SoldierType);

    public static float CalculateHeroSoldierAttack(in HeroFigures x)
    {
        var (evolution, attribute, level) = GrowthTerms(x, x.Strength);
        return OfType(SoldierAttackBaseValues, x.SoldierType) * evolution * attribute * level * 0.33f;
    }

    public static float CalculateHeroSquadAttack(in HeroFigures x) => Growth(x, x.Strength) * 0.33f * 18;

    private static float Growth(in HeroFigures x, int attribute)
    {
        var terms = GrowthTerms(x, attribute);
        return terms.Evolution * terms.Attribute * terms.Level;
    }

    private static (float Evolution, float Attribute, float Level) GrowthTerms(in HeroFigures x, float attribute) =>
        (MathF.Pow(x.EvolveFactor, 0.5f), MathF.Pow(attribute, attribute * 0.00015f + 1), (x.Level - 1) * 0.05f + 1);

    private static float OfType(float[] table, SoldierType type) => table.ElementAtOrDefault((int)type);

    /// <summary>Returns the resistance of a soldier type in percent, or 0.1 if the table doesn't contain the type.</summary>
    private static float Resistance(float[] table, SoldierType type) => (uint)type < table.Length ? table[(int)type] * 100 : 0.1f;
}
