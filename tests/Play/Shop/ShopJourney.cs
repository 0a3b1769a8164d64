using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Common;
using Hufu.Pages.Items;
using Hufu.Pages.Main;
using Hufu.Pages.Shop;
using Hufu.Tables;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Shop;

/// <summary>Base of tests that use the bag and the shops. Each test starts a new game.</summary>
public abstract class ShopJourney : IDisposable
{
    protected const string Shops = PAGE_SHOP_PANEL_UI;
    protected const string GoodsPage = PAGE_SHOP_PROP;
    protected const string RechargePage = PAGE_SHOP_GOLD_RECHANGE;
    protected const string Notice = PAGE_MESSAGEBOX;
    protected const string Question = PAGE_MESSAGEBOX_CONFIRM;
    protected const string AwardPage = PAGE_BAG_USE_ITEM;
    protected const string WaysPage = PAGE_GET_WAY_MESSAGEBOX_UI;
    protected const string Paid = "LOC_UI_RECHARGE_PAY_SUESSCC";

    private protected readonly PlayedGame game = new();

    protected static PlayerData Player => PlayerData.Instance;

    protected static int Gold => Player.SpecialMoney + Player.BindSpecialMoney;

    protected static ShopPanelUI Frame => PlayedGame.Find<ShopPanelUI>(Shops);

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static int Held(int item) => Player.GetPropByid(item)?.Number ?? 0;

    protected static bool IsUp(string page) => MenuManager.Instance.isPageShowed(page);

    /// <summary>Returns the row of the design tables for an offer that is sold for money.</summary>
    protected static ShopRechargeData OfferOf(uint id) => ShopRechargeTable.Instance.findById((int)id)!;

    protected static void Keep(string name)
    {
        PlayedGame.Step(20);
        PlayedGame.Keep(name);
    }

    private protected static void Hold(Ruler ruler, uint item, uint number)
    {
        ruler.Items.RemoveAll(stack => stack.Id == item);
        Bag.Put(ruler, item, number);
    }

    /// <summary>Starts the game with the sample player and waits for the main screen. If the game is already running, restarts it.</summary>
    /// <param name="scene">Changes the player's data on the servers before the game starts.</param>
    private protected void Begin(Action<Ruler>? scene = null)
    {
        if (scene != null)
            game.World.Arrange(SampleNames.Ruler, scene);
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
    }

    private protected void Arrange(Action<Ruler> change)
    {
        game.World.Arrange(SampleNames.Ruler, change);
        game.Settle();
    }

    /// <summary>Advances the clocks of the servers and the client.</summary>
    protected void Pass(TimeSpan span)
    {
        game.World.Pass(span);
        Timer.setServerTime((int)game.World.Look(SampleNames.Ruler, static ruler => ruler.Realm.Now));
        PlayedGame.Step(90);
        game.Settle();
    }

    protected void Tap(Component widget) => game.TapAndSettle(widget.Node);

    protected void Back()
    {
        PlayedGame.Escape();
        game.Settle();
    }

    /// <summary>Replaces the text of a field and presses Enter.</summary>
    protected void Write(InputField field, string text)
    {
        Type(field, text);
        InputQueue.Post(new KeyEvent("Return", IsDown: true));
        game.Settle();
    }

    /// <summary>Replaces the text of an input field. The field keeps the focus.</summary>
    protected void Type(InputField field, string text)
    {
        Tap(field);
        field.SelectAll();
        InputQueue.Post(new TextEvent(text));
        game.Settle();
    }

    protected void Answer(string question, bool isYes = true)
    {
        var box = game.Await<MessageBoxConfirmUI>(Question);
        Assert.Contains(question, box.MessageLabel.Text);
        Tap(isYes ? box.YesButton : box.NoButton);
    }

    /// <summary>Checks the text of a notice and closes it.</summary>
    protected void Read(string key)
    {
        game.See(Util._T(key));
        Tap(game.Await<MessageBoxUI>(Notice).Ok);
    }

    /// <summary>Takes the award that is shown. Returns the widgets that showed its items.</summary>
    protected List<PropItemBox> TakeAward()
    {
        var boxes = game.Await<BagUseItemAwardUI>(AwardPage).AwardRoot.Node.AllBelow<PropItemBox>();
        game.TakeAward();
        return boxes;
    }

    protected BagListUI OpenBag()
    {
        Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).RightButtons[0]);
        return game.Await<BagListUI>(PAGE_BAGLIST);
    }

    protected PropShopUI OpenShop(Func<ShopPanelUI, ShopPanelTab>? tab = null)
    {
        if (!IsUp(Shops))
            Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).RightButtons[2]);
        game.Await(Shops);
        if (tab != null)
            Tap(tab(Frame));
        return game.Await<PropShopUI>(GoodsPage);
    }

    /// <summary>Opens the recharge page with the plus button beside the player's gold.</summary>
    protected RechargePanelUI OpenRecharge()
    {
        PlayedGame.Tap(PlayedGame.Find<CurrencyUpdate>(PAGE_MINI_MAP).RechargeButton!);
        return game.Await<RechargePanelUI>(RechargePage);
    }

    protected void Pay(Component offer, Func<LocalPaymentUI, Button>? decision = null)
    {
        Tap(offer);
        var box = game.Await<LocalPaymentUI>(PAGE_LOCAL_PAYMENT);
        Tap(decision?.Invoke(box) ?? box.PayButton);
    }

    /// <summary>Taps a button and interrupts the game before the reply arrives.</summary>
    /// <param name="hasArrived">Whether the servers have received the request.</param>
    /// <param name="isKilled">Whether the program ends. Otherwise the connection is lost.</param>
    protected void Cut(Component button, MessageId request, bool hasArrived, bool isKilled)
    {
        Assert.True(button.Node.ActiveInTree, $"{button.Node} is not on the screen.");
        game.World.Interference.Silence(request, !hasArrived);
        PlayedGame.Tap(button.Node);
        Interrupt(isKilled, request, frames: 0);
    }

    /// <summary>Restarts the program or cuts its connection, and waits for the main screen.</summary>
    /// <param name="isKilled">True to restart the program, false to cut the connection.</param>
    /// <param name="silenced">A type of request that the test has told the servers to ignore. After the interruption, the servers answer such
    /// requests again.</param>
    /// <param name="frames">Number of frames to run before the interruption.</param>
    protected void Interrupt(bool isKilled, MessageId? silenced = null, int frames = 10)
    {
        PlayedGame.Step(frames);
        Lockstep.AwaitRest();
        if (silenced is { } request)
            game.World.Interference.Silence(request, isSilent: false);
        if (isKilled)
            Begin();
        else
            game.LoseLinkInWorld();

        if (IsUp(Notice))
            Read(Paid);
    }

    /// <summary>Scrolls to an entry of a list and taps it.</summary>
    protected TRow TapEntry<TRow>(UIBetterWrapContent list, int index)
        where TRow : Component
    {
        Assert.InRange(index, 0, list.MaxSize - 1);
        list.MoveActualIndexPos(index);
        PlayedGame.Step(3);
        var row = list.Items.Single(item => item.actualIndex == index).trans.Get<TRow>()!;
        Tap(row);
        return row;
    }
}
