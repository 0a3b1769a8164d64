/*
 * Gives activity tests their common steps: opening pages from the main screen, closing them,
 * reading list rows and moving time on to the next day or week. Pages are driven through the
 * buttons a player would tap, while Look reads the state that the local server holds for the same
 * player. The page properties search anew at each use, so they must be read only while their page
 * exists.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Activities;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Shop;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Activities;

/// <summary>Base class for the tests of activities. Each test starts at the main screen of a new game, on a Wednesday at noon.</summary>
public abstract class ActivityJourney : ShopJourney
{
    protected ActivityJourney() => Begin();

    protected static UITipsActive Tips => UIUpdateTips.Instance.uiTipsActive;

    protected static MiniMapMenu Menu => PlayedGame.Find<MiniMapMenu>(PAGE_MINI_MAP);

    protected static ActivityPanelUI Panel => PlayedGame.Find<ActivityPanelUI>(PAGE_ACTIVITY);

    /// <summary>Returns whether a button shows a red dot.</summary>
    protected static bool Calls(MainButton entry) => entry.Tip.ActiveInTree;

    protected static void AssertSees(string key, object? value = null) => Assert.True(PlayedGame.Sees(Util.Fill(key, value)), $"'{key}' is not said.");

    protected static TRow Row<TRow>(UIBetterWrapContent list, int index)
        where TRow : Component => list.Items.Single(cell => cell.actualIndex == index && cell.trans.Active).trans.Get<TRow>()!;

    /// <summary>Returns the gold that a stage awards.</summary>
    protected static int PrizeOf(int activity, int stage) => Promised.Gold(ActivityStage.Of(activity)![stage].AwardId);

    protected TPage Open<TPage>(Component button, string page)
        where TPage : Component
    {
        Tap(button);
        return game.Await<TPage>(page);
    }

    protected ActivityPanelUI OpenEvents() => Open<ActivityPanelUI>(Menu[TopButton.BUTTON_ACTIVITY], PAGE_ACTIVITY);

    protected TPage OpenOffer<TPage>(int activity, string page)
        where TPage : Component => Open<TPage>(Panel.ButtonOf(activity)!, page);

    /// <summary>Waits for a page and closes it with the back key.</summary>
    protected void Dismiss(string page)
    {
        game.Await(page);
        // A press may not close the page at once, so up to ten are tried. Checking before each
        // press keeps a further one from closing the page beneath. If the page is still up after
        // ten, AwaitGone decides the outcome.
        for (var press = 0; press < 10 && MenuManager.Instance.isPageShowed(page); press++)
        {
            PlayedGame.Escape();
            PlayedGame.Step(30);
        }

        game.AwaitGone(page);
        game.Settle();
    }

    protected void Collect(Component button)
    {
        Tap(button);
        Dismiss(AwardPage);
    }

    private protected T Look<T>(Func<Ruler, T> read) => game.World.Look(SampleNames.Ruler, read);

    /// <summary>
    /// The extra second carries the clock past the boundary: with 43,200 seconds left, 43,201 pass.
    /// The server's own calendar says when the day ends.
    /// </summary>
    protected void PassDay() => Pass(TimeSpan.FromSeconds(Look(static ruler => ruler.Realm.Left(ruler.Realm.Calendar.NextDay(ruler.Realm.Now))) + 1));

    protected void PassWeek() => Pass(TimeSpan.FromSeconds(Look(static ruler => ruler.Realm.Left(ruler.Realm.Calendar.NextWeek(ruler.Realm.Now))) + 1));
}
