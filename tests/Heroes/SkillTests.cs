using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Heroes.Tests;

public sealed class SkillTests : HeroTest
{
    /// <summary>The hero has star 4, promotion 3 and level 20.</summary>
    [Theory]
    [InlineData("star>=4", true)]
    [InlineData("Star>=5", false)]
    [InlineData("plevel>=3", true)]
    [InlineData("plevel>=4", false)]
    [InlineData("level >= 20", true)]
    [InlineData("LEVEL>=+21", false)]
    [InlineData("level>=", false)]
    [InlineData("level>=x", false)]
    [InlineData("level=1", false)]
    [InlineData(">=1", false)]
    [InlineData("", false)]
    public void Conditions_are_met_by_star_promotion_or_level(string condition, bool isMet)
    {
        Enter();
        var hero = new LocalHeroData { BaseHeroData = new HeroHeroData { Star = 4 }, HeroStarLevel = 3, HeroLevel = 20 };
        Assert.Equal(isMet, hero.CheckSkillCondition(condition));
    }

    /// <summary>
    /// Checks which skills the hero gets next. The hero gets skill 1009 at level 10, skill 1010 at level 20, and skill 1054 with the third promotion.
    /// </summary>
    /// <param name="atNextLevel">Id of the skill that the hero gets at the next level; -1 if there is none.</param>
    /// <param name="atNextPromotion">Id of the skill that the hero gets with the next promotion; -1 if there is none.</param>
    /// <param name="locked">Id of the next skill that the hero can unlock or improve through promotions and awakenings. This is always skill 1054
    /// here. Before the third promotion, the hero can still unlock this skill. Afterwards, the hero can improve the skill by awakening and then being
    /// promoted three times.</param>
    [Theory]
    [InlineData(9, 2, 1009, 1054, 1054)]
    [InlineData(19, 3, 1010, -1, 1054)]
    [InlineData(20, 5, -1, -1, 1054)]
    public void A_hero_names_the_skill_that_the_next_level_or_promotion_brings(int level, int promotion, int atNextLevel, int atNextPromotion, int locked)
    {
        Enter(Record(1, level, promotion));
        var hero = Hero(1);
        hero.GetNextUnlockedSkillWhenLevelUp(out var byLevel, out _);
        hero.GetNextUnlockedSkillWhenStarUp(out var byPromotion, out _);
        var next = hero.GetNextUnlockedSkill()!;
        Assert.Equal((atNextLevel, atNextPromotion, locked), (byLevel, byPromotion, next.SkillId));
        Assert.NotEmpty(next.UnlockCondition);
    }

    [Fact]
    public void A_promotion_tells_the_skill_that_it_brought()
    {
        Enter(Record(1, promotion: 3));
        Hero(1).GetCurrentLockedSkill(out var skill, out var level, out var isUpStar, out var isNew);
        Assert.Equal((1054, 1, false, true), (skill, level, isUpStar, isNew));
    }

    [Fact]
    public void Conditions_are_listed_over_all_forms_of_the_card()
    {
        Enter(Record(101));
        var hero = Hero(101);
        Assert.Equal([2007, 1009, 1010, 1054, 1062], hero.GetAllWillUnlockSkill().Select(skill => skill.SkillId));
        Assert.Equal([2007, 1009, 1010, 1054, 1062], hero.GetAllLockSkillId());
        Assert.Equal([(53, 1), (63, 3), (73, 5)], hero.GetAllConditionOfSkill(1054).Select(skill => (skill.Parameter, skill.SkillLevel)));
        Assert.Equal(
            [Util.Fill("LOC_UI_SKILL_UP_UNLOCK_STAR", Util._T("LOC_UI_COMMON_AWAKEN_LEVEL_1"), "+3", 3)],
            hero.GetAllConditionOfSkill(1054).Where(skill => skill.SkillLevel == 3).Select(skill => skill.UnlockCondition));
    }

    [Fact]
    public void Unlocking_initial_skills_adds_each_once_and_lowers_no_level()
    {
        Enter();
        var hero = new LocalHeroData { BaseHeroData = HeroHeroTable.Instance.findById(101), HeroLevel = 10 };
        hero.HeroSkills.Add(hero.GenerateHeroSkill(2007, 9)!);
        hero.UnlockInitialSkills();
        Assert.Equal([(2007, 9), (1009, 3), (1010, 1), (1054, 1)], hero.HeroSkills.Select(skill => (skill.BaseSkillData.ID, skill.SkillLevel)));
    }
}
