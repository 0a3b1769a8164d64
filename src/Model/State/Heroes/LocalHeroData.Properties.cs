using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>The hero's battle values and power. After a change, they are recalculated the next time they are read.</content>
public sealed partial class LocalHeroData
{
    private readonly int[] properties = new int[(int)FourPropertiesType.TYPE_NUMBER];
    private int power;
    private int squadAttack;
    private bool isStale = true;

    /// <summary>
    /// Marks the battle values as outdated. Call this after changing the skills or the lost health; other changes do it automatically.
    /// </summary>
    public void IsUpdateProperty()
    {
        isStale = true;
        localBuffData.Forget();
    }

    /// <summary>Recalculates the hero's power and battle values, such as health and attack.</summary>
    public void UpdateFourProperties()
    {
        isStale = false;
        if (GetFigures() is { } x)
        {
            for (var i = 0; i < properties.Length; i++)
                properties[i] = (int)HeroCalculatorConfig.Calculate((FourPropertiesType)i, x);
            squadAttack = (int)HeroCalculatorConfig.CalculateHeroSquadAttack(x);
        }

        power = Util.GetHeroPower(
            properties[(int)FourPropertiesType.TYPE_HEALTH],
            properties[(int)FourPropertiesType.TYPE_ATTACK],
            (int)((1 - SoldierLostHp) * properties[(int)FourPropertiesType.TYPE_SOLDIERS]),
            squadAttack,
            properties[(int)FourPropertiesType.TYPE_TACTICS_ATTACK],
            GetHeroTotalSkillLevel());
    }

    public int GetCurrentFourProperties(FourPropertiesType propertyType)
    {
        Refresh();
        return properties[(int)propertyType];
    }

    public int GetCurrentPower()
    {
        Refresh();
        return power;
    }

    public int CalculateHeroSquadAttack()
    {
        Refresh();
        return squadAttack;
    }

    public int CalcSoldierAttack() => GetFigures() is { } x ? (int)HeroCalculatorConfig.CalculateHeroSoldierAttack(x) : 0;

    /// <summary>
    /// Returns one of the hero's battle values, such as attack or health, including bonuses. Some bonuses, called fates, need certain heroes in the
    /// same team. To include them, pass the team.
    /// </summary>
    public int GetCurrentFourPropertiesOfBuff(FourPropertiesType propertyType, FateTeamType teamType = FateTeamType.None, int teamIndex = -1) =>
        localBuffData.GetPropertyByType(propertyType, teamType, teamIndex);

    /// <summary>
    /// Returns the hero's power in the given team, including bonuses. The team matters because some bonuses, called fates, need certain heroes in the
    /// same team.
    /// </summary>
    /// <param name="isEnemy">Whether the hero belongs to an opponent. The player's bonuses then don't apply to the hero.</param>
    public int GetCurrentPowerOfBuff(FateTeamType teamType, int teamIndex, bool isEnemy = false) =>
        localBuffData.GetCurrentPower(teamType, teamIndex, isEnemy);

    /// <summary>Returns a battle value, such as attack or health, that the hero would have with the given stars and promotions.</summary>
    /// <param name="starLevel">Number of promotions since the hero reached this number of stars.</param>
    public int GetFourProperties(int star, int starLevel, FourPropertiesType propertyType)
    {
        var card = star == BaseHeroData.Star ? BaseHeroData : Parents.Find(form => form.Star == star) ?? BaseHeroData;
        var awakening = Children.Count + star - BaseHeroData.Star;
        return GetFigures(card, star, starLevel, awakening) is { } x ? (int)HeroCalculatorConfig.Calculate(propertyType, x) : 0;
    }

    /// <summary>Returns the number of action points that the hero has at the start of a battle.</summary>
    public int GetInitialAp() => (Character?.InitialAp ?? 0) + (FindBonus(BaseHeroData.Star, HeroStarLevel, Children.Count)?.InitialAp ?? 0);

    public int GetHeroTotalSkillLevel()
    {
        var sum = 0;
        foreach (var skill in HeroSkills)
            sum += skill.SkillLevel;
        return sum;
    }

    /// <summary>Returns the experience needed for a level of an attribute.</summary>
    public static int GetCurrentRadarPropertyNumber(DoQuestAwardType type, int level) =>
        HeroPropertyLevelUpTable.Instance.findByLevel(level) is not { } row ? 0 : type switch
        {
            DoQuestAwardType.STRENGTH => row.StrengthExp,
            DoQuestAwardType.LEADERSHIP => row.LeadershipExp,
            DoQuestAwardType.WISDOM => row.WisdomExp,
            DoQuestAwardType.CHARM => row.CharmExp,
            DoQuestAwardType.LUCK => row.LuckExp,
            _ => 0,
        };

    /// <summary>Returns the experience needed to get from this level of an attribute to the next one.</summary>
    public static int GetCurrentFourRadarPropertyNumber(DoQuestAwardType type, int level) => GetCurrentRadarPropertyNumber(type, level + 1);

    private static EvolveBonusData? FindBonus(int star, int starLevel, int awakening) =>
        EvolveBonusTable.Instance.findByStarLevel(star, starLevel, awakening);

    private void Refresh()
    {
        localBuffData.Refresh();
        if (isStale)
            UpdateFourProperties();
    }

    private HeroFigures? GetFigures() => GetFigures(BaseHeroData, BaseHeroData.Star, HeroStarLevel, Children.Count);

    private HeroFigures? GetFigures(HeroHeroData card, int star, int starLevel, int awakening)
    {
        if (FindBonus(star, starLevel, awakening) is not { } bonus)
            return null;
        var points = localBuffData.Points;
        return new HeroFigures(
            bonus.PowerFactor,
            HeroLevel,
            card.Strength + ExtraStrength + points.Strength,
            card.Leadership + ExtraLeadership + points.Leadership,
            card.Wisdom + ExtraWisdom + points.Wisdom,
            card.Charm + ExtraCharm + points.Charm,
            card.SoldierType,
            SoldierSoldierTable.Instance.findByType(BaseHeroData.SoldierType)?.GongchengFactor ?? 0);
    }
}
