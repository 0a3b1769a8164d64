using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>What the player would get for decomposing a hero.</summary>
public sealed class LocalHeroDecompData
{
    public LocalHeroData? HeroData { get; private set; }

    public long Uid { get; set; }

    /// <summary>Experience that the player gets back, as experience books, for dismissing the hero.</summary>
    public int Exp { get; set; }

    public int SoulStone { get; set; }

    /// <summary>
    /// Whether the player has already improved the hero, for example by a promotion. Before such a hero is decomposed, the game asks for
    /// confirmation, unless the player has turned this question off.
    /// </summary>
    public bool IsTrain { get; set; }

    public static LocalHeroDecompData GetHeroDecompDetail(LocalHeroData hero)
    {
        var rates = HeroBreakDownTable.Instance.NumRows > 0 ? HeroBreakDownTable.Instance.random() : new HeroBreakDownData();
        var skillExp = SkillExperience(hero);
        var exp = LevelExperience(hero.HeroLevel) + hero.HeroExp;
        var perStep = HeroHeroClassTable.Instance.findById(hero.BaseHeroData.Class)?.BaseStar switch
        {
            5 => rates.Star5Para,
            4 => rates.Star4Para,
            3 => rates.Star3Para,
            _ => 0,
        };
        return new LocalHeroDecompData
        {
            HeroData = hero,
            Uid = hero.UID,
            Exp = (int)(rates.ExpBook * exp),
            SoulStone = perStep * (hero.HeroStarLevel + 10 * hero.Children.Count + 1) + (rates.SkillExp == 0 ? 0 : skillExp / rates.SkillExp),
            IsTrain = hero.HeroStarLevel > 0 || exp > 0 || skillExp > 0 || hero.Children.Count > 0,
        };
    }

    public void DataClear()
    {
        IsTrain = false;
        Uid = 0;
        Exp = 0;
        SoulStone = 0;
    }

    private static int LevelExperience(int level)
    {
        var sum = 0;
        foreach (var row in HeroLevelUpTable.Instance)
        {
            if (row.Level >= 1 && row.Level <= level)
                sum += row.Exp;
        }

        return sum;
    }

    /// <summary>Adds up the experience of the hero's skills. Skills at their maximum level don't count.</summary>
    private static int SkillExperience(LocalHeroData hero)
    {
        var sum = 0;
        foreach (var skill in hero.HeroSkills)
        {
            if (HeroSkillLevelUpTable.Instance.findById(skill.BaseSkillData.LevelUpCurveID) is not { } curve || skill.SkillLevel >= curve.Exp.Length)
                continue;
            sum += skill.SkillExp;
            for (var level = 1; level < skill.SkillLevel; level++)
                sum += curve.Exp[level];
        }

        return sum;
    }
}
