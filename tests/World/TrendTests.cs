/*
 * Checks the limits that the stages of the world trend set for a force, as the static helper reads
 * them from the loaded tables.
 */
using Hufu.Game.World;

namespace Hufu.World.Tests;

public sealed class TrendTests : WorldTest
{
    private const int Force = 5, NoForce = 99;

    /// <summary>
    /// Stage 0 gives the same limits even to a force without stages of its own. Other stages that
    /// aren't found give 0.
    /// </summary>
    [Theory]
    [InlineData(Force, 0, 4, 30)]
    [InlineData(NoForce, 0, 4, 30)]
    [InlineData(Force, 1, 7, 45)]
    [InlineData(Force, -1, 0, 0)]
    [InlineData(NoForce, 1, 0, 0)]
    public void Each_stage_limits_the_player_s_rank_and_the_heroes_level(int force, int stage, int rank, int heroLevel) => Assert.Equal(
        (rank, heroLevel),
        (TheWorldTrendHelper.GetCurrentStageUpgradeTitleMaxTitle(force, stage),
            TheWorldTrendHelper.GetCurrentStageMaxValueByType(force, stage, TheWorldTrendHelper.HeroLevelRight)));

    /// <summary>
    /// Level 7 is allowed by the first stage, level 8 needs the second, and no stage allows 11, so
    /// its name is empty.
    /// </summary>
    [Theory]
    [InlineData(Force, 7, "LOC_WORLD_TREND_1")]
    [InlineData(Force, 8, "LOC_WORLD_TREND_2")]
    [InlineData(Force, 11, "")]
    [InlineData(NoForce, 1, "")]
    public void A_level_is_explained_by_the_first_stage_that_allows_it(int force, int level, string name) =>
        Assert.Equal(name, TheWorldTrendHelper.GetRightValueByType(force, level, TheWorldTrendHelper.CityLevelRight));
}
