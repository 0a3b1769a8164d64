/*
 * Checks the shops by buying in them as a player: goods and currencies, the limits on the number
 * to buy, renewal, and where a player without money is led. Tests set the ruler's currencies in
 * Begin and reach a shop with OpenShop and a function that picks its tab. Choose selects goods and
 * Buy answers the question that follows. The shops share one page, so a page found once shows
 * whichever shop was opened last, and several tests depend on that.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Pages.Items;
using Hufu.Pages.Shop;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Shop;

public sealed class GoodsTests : ShopJourney
{
    private const uint Notes = 5002;
    private const uint Medals = 100003;
    private const uint Merit = 100004;
    private const uint SeasonPoints = 109001;

    [Fact]
    public void Every_shop_sells_its_own_goods_for_its_own_currency()
    {
        EnterSecondSeason();
        Begin(static ruler =>
        {
            ruler.Record.Exploit = 9000;
            foreach (var key in new[] { Medals, Merit, SeasonPoints })
                ruler.SetAttribute(key, 9000);
        });
        // Functions instead of buttons, because the buttons can be looked up only once the shop's
        // frame is open.
        Func<ShopPanelUI, ShopPanelTab>[] tabs =
        [
            shop => shop.ShopButton, shop => shop.TimeLimitButton, shop => shop.CityShopButton, shop => shop.PvpButton,
            shop => shop.ExploitButton, shop => shop.GuildButton, shop => shop.ScriptBtn,
        ];
        var shelves = new HashSet<string>();
        foreach (var tab in tabs)
        {
            var page = OpenShop(tab);
            // Joins the sorted item IDs into one text per shop. Add returns false for a text it
            // already has, so two shops with the same goods fail here, even if their order
            // differs.
            Assert.True(shelves.Add(string.Join(',', page.Shop.Record!.GoodsList.Select(static goods => goods.ItemId).Order())) && tab(Frame).Selected.Active);
            Keep($"shop-{page.Shop.Id}");
            // Takes goods of type ITEM, because Held can count only those in the bag.
            var goods = Choose(page, static goods => goods.ItemType == AwardItemType.ITEM);
            var money = page.Shop.Holding;
            var held = Held(goods.ItemId);
            Buy(page);
            Assert.Equal((money - goods.DiscountPrice, held + 1), (page.Shop.Holding, Held(goods.ItemId)));
            Assert.Equal((Util.GetNumber(page.Shop.Holding), goods.ItemId, 1), (page.RefreshNumber.Text, page.Selected!.ItemId, page.Selected.BuyTimes));
        }

        // This is still the shop of the last tab, which the comparison with SeasonPoints below
        // confirms. Its hero can be bought only once.
        var season = OpenShop();
        Choose(season, static goods => goods.ItemType == AwardItemType.HERO);
        Buy(season);
        game.Await(PAGE_GET_HERO);
        Assert.True(season.BuyButton.Disabled);
        Assert.Equal(Player.PlayerAttributeData.GetUserAttrValue(SeasonPoints), (uint)season.Shop.Holding);
    }

    [Fact]
    public void The_number_to_buy_stays_within_the_stock_and_the_limit()
    {
        Begin();
        var page = OpenShop();
        Assert.Equal((true, false), (Frame.GuildButton.Node.Active, Frame.ScriptBtn.Node.Active));
        Back();
        Assert.False(IsUp(Shops) || IsUp(GoodsPage));
        OpenShop();
        var count = page.Amount;
        // Pairs of what is typed and what the field makes of it: 250 is cut to 99, -3 is raised to
        // 1, 20 stays, and text without a number counts as 1. The total must follow the corrected
        // number.
        foreach (var (typed, taken) in new[] { ("250", 99), ("-3", 1), ("20", 20), ("many", 1) })
        {
            Write(count.ItemNumberInput, typed);
            Assert.Equal(($"{taken}", $"{taken * page.Selected!.Price}"), (count.ItemNumberInput.Value, count.ItemTotalPrice.Text));
        }

        // The servers send an update while the player is typing. It must not reset the field.
        Type(count.ItemNumberInput, "1");
        // Any change to the ruler makes the server send an update. The 5 is then posted as a raw
        // event, so that it continues the open entry: 1 and 5 make 15.
        Arrange(static ruler => ruler.Record.Coin++);
        InputQueue.Post(new TextEvent("5"));
        game.Settle();
        Assert.Equal(("15", 15), (count.ItemNumberInput.Value, count.Count));
        // Two presses empty the field. If the next update filled in the default 1, the 5 would
        // make 15 again instead of 5.
        InputQueue.Post(new KeyEvent("Backspace", IsDown: true));
        InputQueue.Post(new KeyEvent("Backspace", IsDown: true));
        PlayedGame.Step();
        Arrange(static ruler => ruler.Record.Coin++);
        InputQueue.Post(new TextEvent("5"));
        game.Settle();
        Assert.Equal(("5", 5), (count.ItemNumberInput.Value, count.Count));
        Write(count.ItemNumberInput, "many");

        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_PROPSHOPUI_ENTER_CORRECT_COUNT")) && count.SubNumber.Disabled && !page.Renewal.RefreshObj.Active);

        OpenShop(static shop => shop.CityShopButton);
        var goods = Choose(page, static goods => goods.Number == 5);
        var held = Held(goods.ItemId);
        var coins = Player.NormalMoney;
        // The stock of 5 is lower than the general limit of 99, so 20 becomes 5.
        Write(count.ItemNumberInput, "20");
        Assert.Equal(5, count.Count);
        Tap(count.AddNumber);
        Read("LOC_UI_PROPSHOPUI_MAX_PURCHASE_COUNT");
        // After the message at the limit, the two taps leave a number of 2. The purchase below
        // therefore takes two and leaves 3 of 5.
        Tap(count.AddNumber);
        // Declines first. The sums below allow for a single purchase, so a declined one must
        // change nothing.
        Buy(page, isYes: false);
        Buy(page);
        Assert.Equal((held + 2, coins - 2 * goods.Price, 3), (Held(goods.ItemId), Player.NormalMoney, page.Selected!.Number));
        // Only 3 are left, so 9 becomes 3. Together with the first 2, that is the whole stock of
        // 5.
        Write(count.ItemNumberInput, "9");
        Buy(page);
        Assert.Equal((held + 5, true, true), (Held(goods.ItemId), page.PropInfo.ItemSellOut.Active, page.BuyButton.Disabled));
        Keep("shop-sold-out");

        OpenShop(static shop => shop.TimeLimitButton);
        goods = Choose(page, static goods => goods.MaxBuyNum == 2);
        Tap(count.AddNumber);
        // The discount is a percentage of the price, rounded up for each piece before multiplying.
        // For example, a price of 25 at 90 gives (2250 + 99) / 100 = 23, so two cost 46, not 45.
        Assert.Equal((true, 2 * ((goods.Price * goods.Discount + 99) / 100)), (count.AddNumber.Disabled, count.Total));
        Buy(page);
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_UI_PROPSHOPUI_TODAY_PURCHASE", 2, 2)) && page.BuyButton.Disabled);
        // One second more than the time left, so that the daily renewal at five o'clock has
        // happened and the purchases are counted from 0 again.
        Pass(TimeSpan.FromSeconds(page.Shop.Record!.RefreshTime + 1));
        Assert.Equal(5, Timer.Now.Hour);
        Assert.All(page.Shop.Record.GoodsList, static fresh => Assert.Equal(0, fresh.BuyTimes));
    }

    [Fact]
    public void Goods_are_renewed_by_note_by_rising_price_and_by_time()
    {
        Begin(static ruler =>
        {
            Hold(ruler, Notes, 1);
            ruler.Record.Gold = 25;
            ruler.Record.Bindgold = 10;
        });
        var page = OpenShop(static shop => shop.CityShopButton);
        var renewal = page.Renewal;
        // Each text shows what the player holds and what a renewal costs. The note goes first.
        // Then 25 + 10 gold make 35, less 10 leaves 25, and less 20 leaves 5. The purchase in each
        // round makes sure that a BuyTimes of 0 comes from the renewal.
        foreach (var cost in new[] { "1/1", "35/10", "25/20" })
        {
            Choose(page, static goods => goods.ItemId == 5001);
            Buy(page);
            Assert.Equal(cost, renewal.CostNumber.Text);
            Tap(renewal.RefreshButton);
            Assert.Equal((page.Shop.Record!.GoodsList[0], 0), (page.Selected, page.Shop.Record.GoodsList.Sum(static goods => goods.BuyTimes)));
        }

        Assert.Equal((5, Util._T("LOC_ERROR_CODE_NOT_ENOUGH_SPECIAL_MONEY"), true), (Gold, renewal.CostNumber.Text, renewal.RefreshButton.Disabled));
        // With this attribute at 10, gold is no longer an option. The label asks for a note again,
        // and the player has none.
        Arrange(static ruler => ruler.SetAttribute(20001, 10));
        Assert.Equal(("0/1", true), (renewal.CostNumber.Text, renewal.RefreshButton.Disabled));

        Buy(page);
        // Leaves out the seconds, which run on during the test. After six hours the countdown must
        // have started anew at just under six hours.
        Assert.StartsWith("05:59:", renewal.RefreshTime.Text);
        Pass(TimeSpan.FromHours(6));
        Assert.Equal(0, page.Selected!.BuyTimes);
        Assert.StartsWith("05:59:", renewal.RefreshTime.Text);
    }

    [Fact]
    public void Who_lacks_a_currency_is_led_to_it()
    {
        EnterSecondSeason();
        Begin(static ruler =>
        {
            ruler.Record.Gold = 0;
            ruler.Record.Bindgold = 0;
            ruler.Record.Coin = 0;
            ruler.Record.Exploit = 0;
            foreach (var key in new[] { Medals, Merit, SeasonPoints })
                ruler.SetAttribute(key, 0);
        });
        var page = OpenShop(static shop => shop.CityShopButton);
        Tap(page.BuyButton);
        game.Await(PAGE_COMMON_GRTUSEBAGITENBOX);
        Back();
        // While the player has any of these, a lack of coins opens the box for using them. Without
        // them, a question leads to the fixed shop, and a lack of gold there leads on to the
        // recharge page.
        Arrange(static ruler => ruler.Items.RemoveAll(static stack => stack.Id is >= 5010 and <= 5012));
        Lack("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_SHOP");
        Assert.Equal(Const.Shops.SHOP_FIXED, page.Shop.Id);
        Lack("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_RECHARGE");
        Assert.True(IsUp(RechargePage) && !IsUp(GoodsPage));

        Tap(OpenShop(static shop => shop.TimeLimitButton).ContributionBtn);
        Answer(Util._T("LOC_UI_PROPSHOPUI_GO_RECHARGE"));
        Assert.True(IsUp(RechargePage));

        OpenShop(static shop => shop.ExploitButton);
        Lack("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_GET_WAY");
        Assert.False(game.Await<GetWayPanelUI>(WaysPage).NoHaveWayDesc.Active);
        Back();

        // Points of the season can't be obtained from here, so there is only a message, with no
        // question and no button for more.
        Tap(OpenShop(static shop => shop.ScriptBtn).BuyButton);
        Assert.True(PlayedGame.Sees(Util._T("LOC_SHOP_PROP_UI_SHORT_OF_SCRIPT_POINTS")) && !page.ContributionBtn.Node.Active);

        OpenShop(static shop => shop.PvpButton);
        Lack("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_TJE_NOT_SAME");
        game.Await(PAGE_PVP);
        Assert.False(IsUp(Shops) || IsUp(GoodsPage));
        Back();

        OpenShop(static shop => shop.GuildButton);
        Lack("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_GUILD");
        game.Await(PAGE_GUILD_DONATE);
        Assert.False(IsUp(Shops) || IsUp(GoodsPage));

        // Taps the button of whichever shop is open now, and agrees to be led away.
        void Lack(string question)
        {
            Tap(page.BuyButton);
            Answer(Util._T(question));
        }
    }

    [Fact]
    public void Boxes_that_lead_to_the_purchase_of_gold_close_before_it_opens()
    {
        Begin(static ruler =>
        {
            ruler.Record.Gold = 0;
            ruler.Record.Bindgold = 0;
        });
        MenuHelper.ShowPropDetailPage(6010, AwardItemType.ITEM);
        game.Tap("GoToBtn");
        Tap(game.Await<BuyItemUI>(PAGE_BUY_ITEM).BuyButton);
        Answer(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH"));
        Pay(game.Await<RechargePanelUI>(RechargePage).Offers.Cells[0]);
        // The player started with no gold, so all of it must come from this pack and its gift.
        var pack = OfferOf(3);
        Assert.Equal(pack.GoalNumber + pack.GiftGoalNumber, Gold);
    }

    [Fact]
    public void Refusals_leave_an_empty_shop_and_report_no_purchase()
    {
        Begin();
        var told = new List<string>();
        // Notes only the reports named updateMallData, each as one text with its values separated
        // by spaces. Other reports add nothing.
        using var platform = new HeardPlatform((name, values) => told.AddRange(name == "updateMallData" ? [string.Join(' ', values)] : []));
        // Stays in force for both openings below, until it is set to NoError.
        game.World.Interference.Refuse(MessageId.ReqShopItem, ErrorCode.GoodsNotExist);
        OpenShop();
        Read(Const.GetErrorCodeLoc((int)ErrorCode.GoodsNotExist));
        var page = OpenShop(static shop => shop.ExploitButton);
        Read(Const.GetErrorCodeLoc((int)ErrorCode.GoodsNotExist));
        Assert.True(page.EmptyLabel.Active && !page.PropInfo.Node.Active);
        Back();
        game.World.Interference.Refuse(MessageId.ReqShopItem, ErrorCode.NoError);

        MenuHelper.ShowShopRechargePanel(ShopShowUIType.shop, 6010);
        var held = Held(game.Await<PropShopUI>(GoodsPage).Selected!.ItemId);
        var gold = Gold;
        game.World.Interference.Refuse(MessageId.ReqBuyShop, ErrorCode.NoTimes);
        Buy(page);
        Read(Const.GetErrorCodeLoc((int)ErrorCode.NoTimes));
        game.World.Interference.Refuse(MessageId.ReqBuyShop, ErrorCode.NoError);
        Buy(page);
        // Only the second purchase may be reported, as the first was refused. The values include
        // the number held before the purchase, the 1 bought and the gold spent.
        Assert.Equal([$"10 GOLD 6010 {held} 1 {gold - Gold}"], told);
    }

    /// <summary>
    /// Starts the second season of the game, because one of the shops is closed in the first season. Call this before the player joins the game.
    /// Otherwise, the player would have to start the tutorial again, as all players do when a new season begins.
    /// </summary>
    private void EnterSecondSeason() => game.World.Arrange(static realm => realm.Get<LocalServer.World.Season>().Number = 2);

    /// <summary>
    /// Selects the first goods that match. The open shop must have some, or FindIndex gives -1.
    /// </summary>
    private LocalGoodsData Choose(PropShopUI page, Predicate<LocalGoodsData> isWanted) =>
        TapEntry<GoodsListGoods>(page.PropWrapContent, page.Shop.Record!.GoodsList.FindIndex(isWanted)).GoodsData!;

    /// <summary>
    /// The question is recognised by the name of the selected goods, which it must contain. With
    /// isYes false, it is declined.
    /// </summary>
    private void Buy(PropShopUI page, bool isYes = true)
    {
        Tap(page.BuyButton);
        Answer(page.PropInfo.PropName.Text, isYes);
    }
}
