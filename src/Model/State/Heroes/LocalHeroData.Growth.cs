using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>How a hero grows: experience levels, promotions and awakenings.</content>
public sealed partial class LocalHeroData
{
    /// <summary>Number of cards that were used for this hero: one card to get the hero, and the cards for all promotions and awakenings.</summary>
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

    /// <summary>The card that the hero had before the first awakening.</summary>
    public HeroHeroData FirstForm => Children.FirstOrDefault() ?? BaseHeroData;

    /// <summary>Returns the star grade that the hero had before the first awakening.</summary>
    public static int GetStarsNumber(LocalHeroData hero) => hero.FirstForm.Star;

    /// <summary>Returns the level that the hero would have after using one experience book. 0 if <paramref name="bookExp"/> is null.</summary>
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

    /// <summary>Uses one experience book. Experience beyond the maximum level is lost.</summary>
    /// <param name="heroexp">The hero's experience afterwards.</param>
    /// <returns>Whether the hero has reached a new level.</returns>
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

    /// <summary>
    /// Lists the cards that the hero had before (<see cref="Children"/>) and the cards that the hero can get later (<see cref="Parents"/>). Each
    /// awakening replaces the hero's card with a new card.
    /// </summary>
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
