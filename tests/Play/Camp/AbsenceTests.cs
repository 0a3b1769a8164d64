/*
 * Checks the camp after time has passed on the local server without the player at the screen. One
 * test restarts the game and re-enters after each absence; the other loses the link, returns to
 * the camp and then lets twelve hours go by. Both read the barracks' level first and compare it
 * with the level after the badge has gone, because the badge over the building is there only while
 * the upgrade runs.
 */
using Hufu.Engine;
using Hufu.LocalServer;
using NetMsg;

namespace Hufu.Play.Tests.Camp;

/// <summary>
/// Checks that work in the camp continues while the player is offline. The sample ruler's barracks are being upgraded and are training 1200 soldiers.
/// </summary>
public sealed class AbsenceTests : CampJourney
{
    [Fact]
    public void Builders_and_recruits_work_on_while_the_program_is_closed()
    {
        var level = State(CampType.BarrackCamp).Level;
        var left = Player.CampData.GetLeftTime(CampType.BarrackCamp);
        var reserve = Player.Soldiers[0];
        ComeBackAfter(TimeSpan.FromSeconds(left / 2));
        game.Until(static () => Badge(CampType.BarrackCamp) != null);
        // With 101 seconds left, the absence is 50, so at most 51 may remain. The lower bound of 1
        // shows that the upgrade is still running.
        Assert.InRange(Player.CampData.GetLeftTime(CampType.BarrackCamp), 1, left - left / 2);

        ComeBackAfter(TimeSpan.FromHours(12));
        game.Until(static () => Page.Drill.BarrackSoldiersResult.Node.Active);
        Assert.Equal((level + 1, null), (State(CampType.BarrackCamp).Level, Badge(CampType.BarrackCamp)));
        Assert.True(Page.Harvest.HintOf(CampType.MarketCamp).HintFullNode.ActiveInTree);
        // The recruits join the reserve only when their result is tapped.
        Tap(Page.Drill.BarrackSoldiersResult);
        Assert.Equal(reserve + 1200, Player.Soldiers[0]);
    }

    [Fact]
    public void The_camp_follows_the_server_again_after_a_lost_link()
    {
        var level = State(CampType.BarrackCamp).Level;
        game.LoseLinkInWorld();
        Assert.True(Camera.Main is { Enabled: true }, "The camp has left the world's camera switched off.");
        Go(static places => places.NewCampBtn);
        game.Until(static () => Badge(CampType.BarrackCamp) != null);
        game.World.Pass(TimeSpan.FromHours(12));
        game.Until(static () => Badge(CampType.BarrackCamp) == null);
        game.Settle();
        Assert.Equal(level + 1, State(CampType.BarrackCamp).Level);
        // Read after the twelve hours, so that only the tap below can explain a gain.
        var coins = Player.NormalMoney;
        Tap(Select(CampType.MarketCamp).GatherMoneyButton);
        Assert.True(Player.NormalMoney > coins);
    }

    /// <summary>
    /// The time passes before the player enters, so the camp opens with the absence already over.
    /// The main screen must be up before `Go`, which looks for its button there.
    /// </summary>
    private void ComeBackAfter(TimeSpan absence)
    {
        game.Start(SampleNames.Ruler);
        game.World.Pass(absence);
        game.Enter();
        game.UntilMainScreen();
        Go(static places => places.NewCampBtn);
    }
}
