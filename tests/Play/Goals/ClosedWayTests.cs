/*
 * Opens the list of daily goals as a guided newcomer and compares the row for arena fights below
 * and at the level that unlocks the arena. OpenDaily starts the game anew each time, so a level
 * set in the world between two calls is in force when the list is built.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Activities;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Goals;

/// <summary>Checks that lists of goals show no button for a feature that is still locked, but say what unlocks it.</summary>
public sealed class ClosedWayTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_arena_of_the_daily_list_opens_with_its_level()
    {
        var bouts = OpenDaily();
        Assert.Equal((false, true), (bouts.GotoButton.Node.Active, bouts.Closed.Node.Active));
        Assert.Equal(Util.Fill("LOC_FUNCTION_LOCK_LEVEL", 8), bouts.Closed.Text);
        PlayedGame.Keep("daily-closed");

        // Level 8 is the level named in the lock text above, so it tests the lowest level at which
        // the button must appear.
        game.World.Arrange(SampleNames.Guided, static ruler => ruler.Record.Level = 8);
        bouts = OpenDaily();
        Assert.Equal((true, false), (bouts.GotoButton.Node.Active, bouts.Closed.Node.Active));
        PlayedGame.Tap(bouts.GotoButton.Node);
        game.Await(PAGE_PVP);
    }

    private HuoYueDailyHuoYue OpenDaily()
    {
        game.Start(SampleNames.Guided);
        game.Enter();
        game.UntilMainScreen();
        GoalRoutes.Go(GoalType.ACTIVE_DAILY);
        var page = game.Await<HuoYueDailyUI>(PAGE_HUO_YUE_DAILY);
        game.Settle();
        // Looks for the row by its goal and allows for cells without data, because the list may
        // hold more cells than goals.
        return page.HuoYueWrapContent.Items.Select(static cell => cell.trans.Get<HuoYueDailyHuoYue>()!).First(static row => row.Data?.Type == GoalType.PVP_TIMES);
    }
}
