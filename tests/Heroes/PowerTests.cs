/*
 * Compares the battle values and power of heroes with fixed numbers, and checks how levels,
 * skills, books, awakened forms and opponents' records change them. Each test calls Enter first,
 * which replaces the shared player and gives it the heroes of the reply. Hero then finds one by
 * uid, which Record sets to the card number by default. The numbers rest on the real design
 * tables, so a change to the tables can fail these tests too.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Heroes.Tests;

public sealed class PowerTests : HeroTest
{
    /// <summary>
    /// Each row contains a hero, the hero's expected battle values and the hero's expected power. The battle values are in the order of <see
    /// cref="FourPropertiesType"/>. The expected numbers weren't calculated with the game's code, so that the tests can find errors in this code.
    /// </summary>
    public static TheoryData<Sample, int[], int> Samples => new()
    {
        { new(Card: 2, Level: 1), [244, 188, 1978, 5512, 5, 0, 225, 389], 2646 },
        { new(Card: 1, Level: 30, Promotion: 3, LearntStrength: 5, LearntWisdom: 3, Skills: 12), [521, 564, 4225, 13666, 0, 0, 657, 1194], 7163 },
        { new(Card: 101, Level: 50, Promotion: 2), [820, 910, 6644, 22848, 0, 0, 1094, 1904], 9616 },
        { new(Card: 31, Level: 10, Promotion: 5), [351, 165, 2844, 7228, 15, 0, 301, 724], 3678 },
        { new(Card: 12, Level: 20, Promotion: 1, Skills: 7, LostSoldiers: 0.5f), [457, 154, 3702, 6254, 25, 5, 248, 611], 3587 },
    };

    [Theory]
    [MemberData(nameof(Samples))]
    public void A_hero_s_battle_values_and_power_match_the_calculated_samples(Sample sample, int[] properties, int power)
    {
        var info = Record(sample.Card, sample.Level, sample.Promotion);
        info.ExtraStrength = new HeroAttr { Lv = (uint)sample.LearntStrength };
        info.ExtraWisdom = new HeroAttr { Lv = (uint)sample.LearntWisdom };
        // Rows without Skills still get skill 1001, but at level 0, which adds no power: card 2 at
        // level 1 has 2646 here and also in the next test, where it has no skill.
        info.Skills.Add(new SkillInfo { SkillId = 1001, SkillLevel = (uint)sample.Skills });
        Enter(info);
        var hero = Hero(sample.Card);
        hero.SoldierLostHp = sample.LostSoldiers;

        // The index is cast to the enum, so the arrays must follow its numeric order from 0 to 7.
        // The variants with buffs must return the same numbers here.
        Assert.Equal(properties, Enumerable.Range(0, 8).Select(type => hero.GetCurrentFourProperties((FourPropertiesType)type)));
        Assert.Equal(properties, Enumerable.Range(0, 8).Select(type => hero.GetCurrentFourPropertiesOfBuff((FourPropertiesType)type)));
        Assert.Equal((power, power), (hero.GetCurrentPower(), hero.GetCurrentPowerOfBuff(FateTeamType.TEAM, 0)));
        Assert.Equal(properties[0], hero.GetFourProperties(hero.BaseHeroData.Star, hero.HeroStarLevel, FourPropertiesType.TYPE_ATTACK));
    }

    [Fact]
    public void Power_follows_growth_and_skills()
    {
        Enter(Record(2));
        var hero = Hero(2);
        Assert.Equal((2646, 244), (hero.GetCurrentPower(), hero.GetCurrentFourProperties(FourPropertiesType.TYPE_ATTACK)));

        // The values follow the level at once: ten levels raise attack from 244 to 366, or 12.2
        // per level.
        hero.HeroLevel = 11;
        Assert.Equal(366, hero.GetCurrentFourProperties(FourPropertiesType.TYPE_ATTACK));

        // Read after the level change, so that the difference of 282 comes from the new skill
        // alone.
        var before = hero.GetCurrentPower();
        Push(MessageId.UpdateSkill, new UpdateSkill { HeroUid = 2, Skills = { new SkillInfo { SkillId = 1001, SkillLevel = 1 } } },
            () => hero.HeroSkills.Count == 1);
        Assert.Equal(before + 282, hero.GetCurrentPower());
    }

    [Fact]
    public void An_awakened_hero_lists_its_other_forms_and_counts_the_cards_it_was_made_from()
    {
        Enter(Record(101, promotion: 2));
        var hero = Hero(101);
        Assert.Equal((1, 201), (Assert.Single(hero.Children).ID, Assert.Single(hero.Parents).ID));
        Assert.Equal(5, LocalHeroData.GetStarsNumber(hero));

        // The hero was made from 9 cards: 1 to get the hero, 5 for the promotions before the awakening, 1 for the awakening and 2 for the promotions
        // after it.
        Assert.Equal(9, hero.RealCardNum);
        // Asks for a form that the hero doesn't have: star 7 without promotions already beats the
        // current attack with promotion 2.
        Assert.True(hero.GetFourProperties(7, 0, FourPropertiesType.TYPE_ATTACK) > hero.GetCurrentFourProperties(FourPropertiesType.TYPE_ATTACK));
    }

    [Fact]
    public void An_opponent_has_only_the_values_of_his_record_without_the_player_s_bonuses()
    {
        Enter();
        var opponent = new LocalHeroData();
        opponent.InitFromBattleEnemy(new Shareproto.BattleEnemy
        {
            Heroid = 2, Star = 5, Level = 1, Strength = 97, Leadership = 94, Wisdom = 76, Charm = 90, Soldiertype = 1,
            Skill = { 1001, 99999 }, SkillLevel = { 3, 1 }, SoldierHp = 0.25f,
        });

        Assert.Equal((0, 244), (opponent.UID, opponent.GetCurrentFourProperties(FourPropertiesType.TYPE_ATTACK)));
        // Skill and SkillLevel are parallel lists: 1001 has level 3 and 99999 has level 1. The
        // second skill is dropped, so one skill and a total level of 3 remain, not 4.
        Assert.Equal((0.25f, 1, 3), (opponent.SoldierLostHp, opponent.HeroSkills.Count, opponent.GetHeroTotalSkillLevel()));

        var team = EnemyTeamTable.Instance.row(0);
        var heroes = EnemyTeamTable.Instance.getEnemyDataById(team.ID);
        Assert.Equal(team.Star.Take(heroes.Count), heroes.Select(hero => hero.BaseHeroData.Star));
        Assert.All(heroes, hero => Assert.True(hero.GetCurrentPower() > 0));
    }

    [Fact]
    public void Books_raise_levels_as_the_preview_said()
    {
        Enter(Record(2));
        var hero = Hero(2);
        var need = HeroLevelUpTable.Instance.findByLevel(2)!.Exp + HeroLevelUpTable.Instance.findByLevel(3)!.Exp;
        // One book is worth one point more than levels 2 and 3 need together, so a single book
        // takes the hero from level 1 to 3 and leaves 1 point and 1 book.
        var books = new LocalPropData { BasePropData = new ItemPropData { ExtraValue = need + 1 }, Number = 2 };

        Assert.Equal(3, hero.GetLevelUpHeroByBookExp(books));
        Assert.True(hero.LevelUpHero(books, out var exp));
        Assert.Equal((3, 1, 1), (hero.HeroLevel, exp, books.Number));
        // At the last level of the table the call returns false, yet it still uses up the
        // remaining book.
        hero.HeroLevel = HeroLevelUpTable.Instance.row(HeroLevelUpTable.Instance.NumRows - 1).Level;
        Assert.False(hero.LevelUpHero(books, out _));
        Assert.Equal(0, books.Number);
    }

    [Fact]
    public void Power_is_the_weighted_sum_of_a_hero_s_values()
    {
        Assert.Equal(970, Util.GetHeroPower(1000, 200, 500, 100, 150, 10));
        // The last two arguments are added in full: the first six give 100, then 3000 and 1500
        // make 4600.
        Assert.Equal(100 + 3000 + 1500, Util.GetHeroPower(100, 100, 0, 0, 50, 0, 3000, 1500));
    }

    public sealed record Sample(
        int Card, int Level, int Promotion = 0, int LearntStrength = 0, int LearntWisdom = 0, int Skills = 0, float LostSoldiers = 0);
}
