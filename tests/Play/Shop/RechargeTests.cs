/*
 * Plays through the recharge page: packs of gold, daily cards, the hero for a first purchase, and
 * the variants that the configuration or an activity switches on. A test starts the game with
 * Begin, opens the page, pays through the local bill with Pay and closes the resulting notice with
 * Read. It then compares the client's gold, heroes and widgets with the design tables or with
 * fixed amounts. Configuration has to be set before Begin, and Pass moves the clock for awards
 * that depend on the day.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using Hufu.Pages.Main;
using Hufu.Pages.Shop;
using Hufu.Protocol;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Shop;

public sealed class RechargeTests : ShopJourney
{
    [Fact]
    public void A_purchase_of_gold_can_be_cancelled_paid_or_left_open()
    {
        // The pocket money test leaves this switch alone and finds a purse of 6, while this test
        // expects 1000k shells.
        game.World.Interference.Configuration["EnableGm"] = true;
        Begin();
        var page = OpenRecharge();
        var gold = Gold;
        var pack = page.Offers.Cells[2];
        Keep("recharge");
        // Offers 1 and 2 are missing from the packs; the week card is offer 1. Cell 2 therefore
        // holds offer 5, so a cell's index must not be taken for an offer's id.
        Assert.Equal([3u, 4u, 5u, 6u, 7u, 8u], page.Offers.Cells.Select(static cell => cell.Id));
        Tap(pack);
        game.See("You have 1000k shells");
        Keep("payment");
        var box = game.Await<LocalPaymentUI>(PAGE_LOCAL_PAYMENT);
        var offer = OfferOf(pack.Id);
        Assert.Equal((pack.Heap.Texture, $"{offer.GiftGoalNumber}"), (box.Picture.Texture, box.BonusNumber.Text));
        Back();
        Read("LOC_UI_RECHARGE_PAY_CANCELED");
        // Cancelling must not use up the first purchase: the tip stays and the label still shows
        // the first bonus.
        Assert.Equal((gold, true, $"{offer.GiftGoalNumber}"), (Gold, pack.RechargeTipObj.Active, pack.GiftNumberLabel.Text));

        Pay(pack);
        Read(Paid);
        // The first payment brings the larger bonus, and from then on the pack shows
        // GiftGoalNumberAfterFirst.
        Assert.Equal((gold += offer.GoalNumber + offer.GiftGoalNumber, false, $"{offer.GiftGoalNumberAfterFirst}"), (Gold, pack.RechargeTipObj.Active, pack.GiftNumberLabel.Text));
        Assert.Equal((uint)offer.PriceScore * 100, Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL));

        Pay(pack, static box => box.LaterButton);
        Read("LOC_UI_RECHARGE_PAY_WAITING");
        Assert.Equal(gold, Gold);
        Pay(page.Offers.Cells[0]);
        Read(Paid);
        // Two notices follow, one for cell 0 and one for the payment left open. Reading the gold
        // between them separates the amounts, so the next check covers only the open payment, now
        // with the later bonus.
        gold = Gold;
        Read(Paid);
        Assert.Equal((gold + offer.GoalNumber + offer.GiftGoalNumberAfterFirst, $"{Player.SpecialMoney}"), (Gold, page.SpeciallyMoney.Text));
        Tap(page.CloseButton);
        Assert.False(IsUp(Shops) || IsUp(RechargePage));
    }

    [Fact]
    public void A_double_click_on_the_deal_opens_no_other_bill()
    {
        Begin();
        Tap(OpenRecharge().Offers.Cells[2]);
        // The position is noted while the bill is open, because the second tap must hit the same
        // spot even when the button is gone. TapOn takes coordinates, so that tap lands on
        // whatever is there by then.
        var deal = game.Await<LocalPaymentUI>(PAGE_LOCAL_PAYMENT).PayButton.Node.World.Translation;
        game.Settle();
        UiInput.UnseenSeconds = Startup.SecondsToSee;
        PlayedGame.TapOn(deal.X, deal.Y);
        PlayedGame.Step(2);
        PlayedGame.TapOn(deal.X, deal.Y);
        game.Settle();
        Assert.False(IsUp(PAGE_LOCAL_PAYMENT));
        Read(Paid);
    }

    /// <summary>
    /// The purse starts at 6 and the small pack costs 6, so a second pack on the same day fails.
    /// Two days without buying save up 12, and one more pack leaves 6.
    /// </summary>
    [Fact]
    public void Pocket_money_buys_one_small_pack_a_day_and_can_be_saved()
    {
        const int small = 6;
        Begin(static ruler => ruler.SetAttribute(PlayMoney.Key, 0));
        var page = OpenRecharge();
        SeesMoney(small);
        Pay(page.Offers.Cells[0]);
        Read(Paid);
        SeesMoney(0);
        var gold = Gold;
        Pay(page.Offers.Cells[0]);
        SeesMoney(0);
        game.See(Util._T("LOC_PAY_TOO_LITTLE"));
        Keep("payment-player");
        // With too little money, the bill stays open and doesn't offer to pay later either, so
        // Back is the only step taken from here.
        Assert.False(PlayedGame.Sees(Util._T("LOC_PAY_LATER")));
        Back();
        Read("LOC_UI_RECHARGE_PAY_CANCELED");
        Assert.Equal(gold, Gold);

        Pass(TimeSpan.FromDays(1));
        SeesMoney(small);
        Pass(TimeSpan.FromDays(1));
        SeesMoney(2 * small);
        Pay(page.Offers.Cells[0]);
        Read(Paid);
        SeesMoney(small);
        Assert.True(Gold > gold);

        void SeesMoney(int money) => game.See(Util.Fill("LOC_PAY_PURSE", Util.GetPurseText(money)));
    }

    [Fact]
    public void Cards_pay_once_a_day_until_they_run_out()
    {
        Begin();
        var cards = OpenRecharge().Cards;
        // The amounts are paid at once and per daily claim. The first claim is due on the day of
        // purchase, so the week card brings 100 + 30 = 130 and the month card 300 + 100 = 400.
        foreach (var (card, atOnce, daily) in new[] { (cards.WeekCard, 100, 30), (cards.MonthCard, 300, 100) })
        {
            var gold = Gold;
            Pay(card.Button);
            Read(Paid);
            Claim(card);
            Assert.Equal((gold + atOnce + daily, true, true), (Gold, card.Button.Disabled, card.Time.Node.Active));
        }

        Keep("recharge-cards");
        // Goes to 4:54 of the next day, when the buttons are still disabled. Ten minutes later, at
        // 5:04, both cards can be claimed, so the new day of the cards begins between these times
        // and not at midnight.
        Pass(Timer.Now.Date.AddDays(1).AddHours(4.9) - Timer.Now);
        Assert.True(cards.WeekCard.Button.Disabled && cards.MonthCard.Button.Disabled);
        Pass(TimeSpan.FromMinutes(10));
        Claim(cards.WeekCard);
        Claim(cards.MonthCard);

        Pass(TimeSpan.FromDays(7));
        // After seven more days the week card has run out and is for sale again, while the month
        // card still has an award waiting.
        Assert.Equal((Util._T("LOC_UI_RECHARGE_BUY"), false, true), (cards.WeekCard.Button.Text, cards.WeekCard.Time.Node.Active, cards.MonthCard.Tip.Active));
    }

    [Fact]
    public void Cards_of_an_activity_take_the_place_of_the_usual_ones()
    {
        Begin();
        var page = OpenRecharge();
        var cards = PlayedGame.Find<ActivityCards>(RechargePage);
        // The start of the activity isn't fixed here, so the clock moves day by day until the new
        // cards show. After 28 days without them the loop gives up and the next check fails.
        for (var day = 0; day < 28 && !cards.NewCardRoot.Node.Active; day++)
            Pass(TimeSpan.FromDays(1));
        Assert.True(!cards.OldCardRoot.Active && cards.NMonthCard.Node.ActiveInTree && !cards.NLeftTimeCard.Node.Active);
        Assert.True(page.RechargeObj.FirstRechargeBtnMSXT.Node.Active && !page.RechargeObj.PlayerEffect.Node.Active);
        var card = cards.NWeekCard;
        Pay(card.Button);
        Read(Paid);
        Keep("recharge-activity");
        for (var day = 0; day < 2; day++)
        {
            var gold = Gold;
            Claim(card);
            Assert.True(card.Button.Disabled && card.Time.Node.Active);
            // Compares the text with the gold really gained, so the test needs no fixed amount.
            Assert.Contains($"{Gold - gold}", card.Desc.Text);
            Pass(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void The_first_purchase_brings_its_hero_once()
    {
        // Force decides which hero is given: 5 leads to hero 23, as in the showcase test below.
        Begin(static ruler => ruler.Record.Force = 5);
        var page = OpenRecharge();
        var area = page.RechargeObj;
        Assert.False(area.RechargeHeroButton.Node.Active || Frame.RechargeAwardTips.Active);
        Pay(page.Offers.Cells[0]);
        Read(Paid);
        Assert.True(Frame.RechargeAwardTips.Active);
        Keep("recharge-first");
        Tap(area.RechargeHeroButton);
        Assert.Equal(23, game.Welcome());
        TakeAward();
        Assert.Equal((23, true), (Player.Heroes[^1].BaseHeroData.ID, area.HaveReceiveObj.Active));
        Assert.False(area.Promise.Node.Active);
        Assert.False(area.RechargeHeroButton.Node.Active || Frame.RechargeAwardTips.Active);

        // Restarts without a scene, so the servers keep the player's data. The claimed state must
        // come from them and not from the client's memory.
        Begin();
        Assert.False(PlayedGame.Find<MiniMapMenu>(PAGE_MINI_MAP)[TopButton.BUTTON_RECHARGE].Node.Active);
        Assert.True(OpenRecharge().RechargeObj.HaveReceiveObj.Active);
    }

    /// <summary>
    /// Before a purchase, the last button of the showcase leads to the recharge page. After one,
    /// the same button claims the hero, so the test goes through the showcase twice.
    /// </summary>
    [Theory]
    [InlineData(3u, "RechargeEffectShow_GJ", 14)]
    [InlineData(5u, "RechargeEffectShow_HYY", 23)]
    [InlineData(6u, "RechargeEffectShow_ZY", 19)]
    public void Each_power_has_a_showcase_that_leads_to_its_hero(uint force, string name, int hero)
    {
        Begin(ruler => ruler.Record.Force = force);
        var page = OpenRecharge();
        Tap(page.RechargeObj.PlayerEffect);
        var show = game.Await<RechargeEffectShow>(name);
        Assert.Null(Engine.Camera.Main);
        Keep($"showcase-{force}-begin");
        game.Until(() => show.UiAnimation.Time > 9);
        Keep($"showcase-{force}-middle");
        game.Until(() => show.GoRechargeButton.Node.Active);
        Keep($"showcase-{force}-end");
        Tap(show.GoRechargeButton);
        Assert.True(IsUp(RechargePage) && !IsUp(name) && Engine.Camera.Main != null);
        Pay(page.Offers.Cells[0]);
        Read(Paid);

        Tap(page.RechargeObj.PlayerEffect);
        Tap(show.JumpButton);
        // The jump lands at second 13 with the card already shown, but the button appears only
        // later, so the test has to wait for it.
        Assert.Equal((13, true, false), (show.UiAnimation.Time, show.EffectCard.Active, show.GoRechargeButton.Node.Active));
        game.Until(() => show.GoRechargeButton.Node.Active);
        // A refused claim must leave the button usable. Setting NoError afterwards lets the second
        // try succeed.
        game.World.Interference.Refuse(MessageId.CSGetFirstRechargeAwardReq, ErrorCode.DataError);
        Tap(show.GoRechargeButton);
        Read(Const.GetErrorCodeLoc((int)ErrorCode.DataError));
        game.World.Interference.Refuse(MessageId.CSGetFirstRechargeAwardReq, ErrorCode.NoError);
        Tap(show.GoRechargeButton);
        Assert.Equal(hero, game.Welcome());
        TakeAward();
        Assert.Equal((hero, true), (Player.Heroes[^1].BaseHeroData.ID, show.GoRechargeButton.Disabled));
        Tap(show.CloseButton);
        Assert.True(page.RechargeObj.HaveReceiveObj.Active && !IsUp(name));
    }

    [Fact]
    public void Another_store_has_a_page_with_packs_alone()
    {
        game.World.Interference.Configuration["IsShowIOSRecharge"] = true;
        Begin();
        var gold = Gold;
        // OpenRecharge can't be used here, because it waits for the usual page and the plus button
        // now opens another one.
        PlayedGame.Tap(PlayedGame.Find<CurrencyUpdate>(PAGE_MINI_MAP).RechargeButton!);
        var page = game.Await<IOSRechargePanelUI>(PAGE_IOS_SHOP_GOLD_RECHANGE);
        Keep("recharge-other-store");
        var offer = OfferOf(page.Offers.Cells[0].Id);
        Pay(page.Offers.Cells[0]);
        Read(Paid);
        Assert.True(PlayedGame.Sees($"{gold + offer.GoalNumber + offer.GiftGoalNumber}") && !page.Offers.Cells[0].RechargeTipObj.Active && !IsUp(Shops));
        Back();
        Assert.False(page.IsShowed);
    }

    [Fact]
    public void Without_activities_the_store_opens_first_and_gold_comes_without_cards()
    {
        game.World.Interference.Configuration["EnableActivity"] = false;
        Begin();
        // Although the recharge page is asked for, the shop with fixed goods comes up, and the
        // recharge page is reached through the frame's own button.
        MenuHelper.ShowShopRechargePanel(ShopShowUIType.recharge);
        Assert.Equal(Const.Shops.SHOP_FIXED, game.Await<PropShopUI>(GoodsPage).Shop.Id);
        Tap(Frame.RechargeButton);
        var page = game.Await<RechargePanelUI>(RechargePage);
        Assert.True(page.LeftTexture.Node.Active && !page.Cards.WeekCard.Node.Active && !page.RechargeObj.Node.Active);
    }

    private void Claim(RechargeCard card)
    {
        // The tip marks a waiting award. Without this check, a tap on a card that isn't due could
        // go unnoticed until TakeAward.
        Assert.True(card.Tip.Active);
        Tap(card.Button);
        TakeAward();
    }
}
