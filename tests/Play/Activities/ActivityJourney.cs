using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Activities;
using Hufu.Pages.Main;
using Ruler = Hufu.LocalServer.Account.Player;

namespace Hufu.Play.Tests.Activities;

/// <summary>A game of its own for each test, at the main screen on a Wednesday at noon.</summary>
public abstract class ActivityJourney : IDisposable
{
    protected const string AwardPage = "PageBagUseItem";
    protected const string Notice = "PageMessageBox";

    private protected readonly PlayedRuler game = new();

    protected static PlayerData Player => PlayerData.Instance;

    protected static UITipsActive Tips => UIUpdateTips.Instance.uiTipsActive;

    protected static MiniMapMenu Menu => PlayedGame.Find<MiniMapMenu>("PageMiniMap");

    protected static ActivityPanelUI Panel => PlayedGame.Find<ActivityPanelUI>("PageActivityPanelUI");

    protected static int Gold => Player.SpecialMoney + Player.BindSpecialMoney;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void Keep(string name)
    {
        PlayedGame.Step(15);
        PlayedGame.Keep("events-" + name);
    }

    protected static void AssertSees(string key, object? value = null) => Assert.True(PlayedGame.Sees(Util.Fill(key, value)), $"'{key}' is not said.");

    protected static TRow Row<TRow>(UIBetterWrapContent list, int index)
        where TRow : Component => list.Items.Single(cell => cell.actualIndex == index && cell.trans.Active).trans.Get<TRow>()!;

    protected void Tap(Component widget)
    {
        Assert.True(widget.Node.ActiveInTree, $"{widget.Node} is not on the screen.");
        PlayedGame.Tap(widget.Node);
        game.Settle();
    }

    protected TPage Open<TPage>(Component button, string page)
        where TPage : Component
    {
        Tap(button);
        return game.Await<TPage>(page);
    }

    protected ActivityPanelUI OpenEvents() => Open<ActivityPanelUI>(Menu[TopButton.BUTTON_ACTIVITY], "PageActivityPanelUI");

    protected TPage OpenOffer<TPage>(int activity, string page)
        where TPage : Component => Open<TPage>(Panel.ButtonOf(activity)!, page);

    /// <summary>Waits for a page, and leaves it by the back key.</summary>
    protected void Dismiss(string page)
    {
        game.Await(page);
        for (var press = 0; press < 10 && MenuManager.Instance.isPageShowed(page); press++)
        {
            PlayedGame.Step(30);
            PlayedGame.Escape();
        }

        game.AwaitGone(page);
        game.Settle();
    }

    protected void Collect(Component button)
    {
        Tap(button);
        Dismiss(AwardPage);
    }

    protected void Pay(Component offer)
    {
        Tap(offer);
        game.Tap("PayButton");
        game.See(Util._T("LOC_UI_RECHARGE_PAY_SUESSCC"));
        Dismiss(Notice);
    }

    private protected void Arrange(Action<Ruler> change)
    {
        game.World.Arrange(SampleNames.Ruler, change);
        game.Settle();
    }

    private protected T Look<T>(Func<Ruler, T> read) => game.World.Look(SampleNames.Ruler, read);

    /// <summary>Time passes for the servers and for the player's machine alike.</summary>
    protected void Pass(TimeSpan span)
    {
        game.World.Pass(span);
        Timer.setServerTime((int)Look(static ruler => ruler.Realm.Now));
        PlayedGame.Step(35);
        game.Settle();
    }

    protected void PassDay() => Pass(TimeSpan.FromSeconds(Look(static ruler => ruler.Realm.Left(ruler.Realm.Calendar.NextDay(ruler.Realm.Now))) + 1));

    protected void PassWeek() => Pass(TimeSpan.FromSeconds(Look(static ruler => ruler.Realm.Left(ruler.Realm.Calendar.NextWeek(ruler.Realm.Now))) + 1));

    /// <summary>The link breaks, something may happen on the servers, and the player comes back.</summary>
    protected void LoseLink(Action? meanwhile = null)
    {
        var before = Player;
        game.World.DropClients();
        game.Await("PageNetNotify");
        meanwhile?.Invoke();
        game.Tap("ButtonOK");
        game.Until(() => Player != before);
        game.UntilMainScreen();
        game.Forgive("link lost");
    }
}
