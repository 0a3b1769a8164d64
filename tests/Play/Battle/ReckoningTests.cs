/*
 * Checks pure calculations behind the result pages and the tutorial, without starting a game. Each
 * test passes plain numbers to one static method and compares the whole result, so the rows of
 * data spell out the rules for limits and rounding.
 */
using Hufu.Pages.Battle;
using Hufu.Tables;

namespace Hufu.Play.Tests.Battle;

/// <summary>Tests calculations for the pages of a battle.</summary>
public sealed class ReckoningTests
{
    /// <summary>
    /// Each level needs 50 times its number. From level 5 with 30, a gain of 100 leads back to 30 -
    /// 100 + 200 = 130 at level 4. The way back stops at level 1 with 0, which cuts the increase to
    /// 10 there, and a negative gain counts as 0.
    /// </summary>
    [Theory]
    [InlineData(5, 30, 20, 5, 10, 20)]
    [InlineData(5, 30, 100, 4, 130, 100)]
    [InlineData(5, 30, 230, 4, 0, 230)]
    [InlineData(5, 30, 260, 3, 120, 260)]
    [InlineData(1, 10, 50, 1, 0, 10)]
    [InlineData(5, 30, -4, 5, 30, 0)]
    public void The_level_before_a_gain_is_calculated_from_the_level_after_it(int level, int exp, int gain, int levelFrom, int expFrom, int increase) =>
        Assert.Equal(new ExpGain(levelFrom, expFrom, level, exp, increase), ExpGain.Before(level, exp, gain, static at => at * 50));

    [Theory]
    [InlineData(40, 100, 350)]
    [InlineData(25, 30, 50)]
    [InlineData(30, 30, 0)]
    [InlineData(60, 30, 0)]
    [InlineData(105, 110, 13)]
    public void A_new_best_rank_is_paid_band_by_band(int rank, int former, int reward)
    {
        // The upper end of a band is exclusive. From 100 to 40, ranks 50 to 99 pay 50 * 5 and
        // ranks 40 to 49 pay 10 * 10, together 350. The last row's 12.5 becomes 13.
        PvpHighRankAwardData[] bands = [new() { Rank = [1, 50], AwardID = 10 }, new() { Rank = [50, 101], AwardID = 5 }, new() { Rank = [101, 200], AwardID = 2.5f }];
        Assert.Equal(reward, ArenaResult.RewardBetween(rank, former, bands));
    }

    [Fact]
    public void The_report_of_a_fight_against_guards_lists_each_hero_s_losses()
    {
        ResourceBattleHeroData[] own = [new(101, 30, 2, 18, 20, 20, 100, 3.9f, 950, [(501, 3), (502, 1)]), new(102, 9, 0, 5, 8, 10, 200, 0, 400, [])];
        ResourceBattleHeroData[] enemies = [new(201, 28, 1, 0, 4, 15, 0, 0, 760, []), new(202, 28, 1, 0, 6, 15, 0, 0, 700, [])];
        Assert.Equal(
            "#101|30|2|18|20|20|3|3|950|501-3,502-1,|;102|9|0|5|8|10|7|0|400||;#201|28|1|0|4|15|0|0|760||;202|28|1|0|6|15|5|0|700||;",
            ResourceBattleHeroData.Describe(own, enemies));
    }

    [Theory]
    [InlineData(0, 1, null)]
    [InlineData(12, 1, "TutorialBattle")]
    [InlineData(13, 3, "TutorialBattleSoldierType")]
    [InlineData(14, 2, "TutorialBattleN1")]
    [InlineData(15, 4, "TutorialBattleSoldierTypeN1")]
    [InlineData(34, 2, null)]
    public void Each_battle_of_the_tutorial_has_the_lesson_of_its_row(int step, int track, string? page) => Assert.Equal(page, NormalBattleLogic.GuidePageOf(step, track));
}
