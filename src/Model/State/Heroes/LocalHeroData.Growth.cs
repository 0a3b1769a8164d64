using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>Awakenings, the cards that went into the hero, and experience books.</content>
public sealed partial class LocalHeroData
{
    /// <summary>The number of cards that the hero stands for: its own and those that its promotions took.</summary>
    public int RealCardNum
    {
        get
        {
            var costs = EvolveCostTable.Instance;
            var star = BaseHeroData.Star;
            var level = HeroStarLevel;
            var awakening = Children.Count;
            var cards = 1;
            while (level >= 1 || awakening >= 1)
            {
                cards += costs.findByStarAndStarLevel(star, level, awakening)?.NeedCard ?? 0;
                level--;
                if (level >= 0 || awakening == 0)
                    continue;
                star--;
                awakening--;
                level = costs.getHeroMaxStarLevel(star, awakening);
            }

            return cards;
        }
    }

    /// <summary>The card with which the hero began.</summary>
    public HeroHeroData FirstForm => Children.FirstOrDefault() ?? BaseHeroData;

    /// <summary>The star with which the hero began.</summary>
    public static int GetStarsNumber(LocalHeroData hero) => hero.FirstForm.Star;

    /// <summary>The level that the hero would reach with one more book; 0 without a book.</summary>
    public int GetLevelUpHeroByBookExp(LocalPropData? bookExp)
    {
        if (bookExp == null)
            return 0;
        var level = HeroLevel;
        var exp = HeroExp + bookExp.BasePropData.ExtraValue;
        while (HeroLevelUpTable.Instance.findByLevel(level + 1) is { } next && exp >= next.Exp && exp > 0)
        {
            exp -= next.Exp;
            level++;
        }

        return level;
    }

    /// <summary>Uses up one book. True when the hero gained a level; what the highest level can't take is lost.</summary>
    public bool LevelUpHero(LocalPropData bookExp, out int heroexp)
    {
        var hasGained = false;
        var rest = bookExp.BasePropData.ExtraValue;
        while (rest > 0 && HeroLevelUpTable.Instance.findByLevel(HeroLevel + 1) is { } next)
        {
            if (HeroExp + rest < next.Exp)
            {
                HeroExp += rest;
                break;
            }

            LearnSkillOfNextLevel();
            rest += HeroExp - next.Exp;
            HeroExp = 0;
            HeroLevel++;
            hasGained = true;
        }

        bookExp.Number--;
        heroexp = HeroExp;
        return hasGained;
    }

    private void LearnSkillOfNextLevel()
    {
        GetNextUnlockedSkillWhenLevelUp(out var id, out var level);
        if (HeroSkillSkillTable.Instance.findById(id) is not { } row)
            return;
        if (FindUnlockedSkill(id) is not { } skill)
        {
            HeroSkills.Add(new LocalHeroSkillData { BaseSkillData = row, SkillLevel = level });
        }
        else if (skill.SkillLevel < level)
        {
            skill.SkillLevel = level;
            skill.SkillExp = 0;
        }
    }

    /// <summary>Follows the evolution of the card in both directions; one that runs in a circle ends where it began.</summary>
    private void FindParentsAndChildren()
    {
        Parents.Clear();
        Children.Clear();
        Follow(Parents, static id => EvolveEvolveTable.Instance.findByFrom(id)?.To);
        Follow(Children, static id => EvolveEvolveTable.Instance.findByTo(id)?.From);
        Children.Reverse();
    }

    private void Follow(List<HeroHeroData> forms, Func<int, int?> next)
    {
        var id = BaseHeroData.ID;
        while (next(id) is { } nextId && HeroHeroTable.Instance.findById(nextId) is { } form && form.ID != BaseHeroData.ID && !forms.Contains(form))
        {
            forms.Add(form);
            id = nextId;
        }
    }
}
