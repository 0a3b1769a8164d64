/*
 * Tests gift codes and the awards for payments, from the payment to the red dot, the award and the
 * reset on a new day or week. Buy completes an order on the servers at once, while some tests pay
 * through the pages with Pay. The tests then open an activity with OpenOffer, collect, and compare
 * Gold with the amounts from the tables. Going to the shop closes the events window, so OpenEvents
 * must come again before the next look at its tabs.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Activities;
using Hufu.Pages.Main;
using Hufu.Pages.Shop;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Activities;

/// <summary>Tests gift codes, and activities in which players get awards for payments.</summary>
public sealed class OfferTests : ActivityJourney
{
    /// <summary>
    /// These constants are ids of goods, as Buy and OfferOf take them. The number at the end of a
    /// name isn't the id: GoldFor328 has id 7.
    /// </summary>
    private const uint WeekCard = 1;
    private const uint MonthCard = 2;
    private const uint GoldFor6 = 3;
    private const uint GoldFor30 = 4;
    private const uint GoldFor328 = 7;
    /// <summary>
    /// The award that the gift code below brings. Promised.Gold turns it into the expected gold.
    /// </summary>
    private const int AwardOfCode = 3090;

    /// <summary>
    /// Both sizes of the daily offers follow the same rules. They differ in their page, their first
    /// offer and the parameter that holds the award of the box.
    /// </summary>
    [Theory]
    [InlineData(ActivityId.DailyOffers, PAGE_ACTIVITY_RECHARGE_EVERYDAY, 9u, ActivityParameter.WEEK_RECHARGE_AWARD)]
    [InlineData(ActivityId.SmallDailyOffers, PAGE_ACTIVITY_RECHARGE_EVERYDAY_MINI, 12u, ActivityParameter.WEEK_RECHARGE_AWARD_MINI)]
    public void Offers_are_bought_once_a_day_and_four_days_open_the_box(int activity, string name, uint firstOffer, ActivityParameter box)
    {
        OpenEvents();
        var page = OpenOffer<DailyOffersPage>(activity, name);
        var gold = Gold;
        // Before the fourth day, the panel only shows the contents: it has an Ok button but no Get
        // button.
        Tap(page.BoxAward);
        Assert.Equal((true, false), (page.AwardPanel.Ok.Node.Active, page.AwardPanel.Get.Node.Active));
        Tap(page.AwardPanel.Ok);
        // The day passes before each purchase, so the offer is for sale again. The bar goes from
        // 0.25 through 0.5 and 0.75 to 1, and only the full bar lights the red dot.
        for (var day = 1; day <= 4; day++)
        {
            PassDay();
            Assert.Equal(Util._T("LOC_UI_RECHARGE_EVERYDAY_TIP_2"), page.Offers[0].RechargeBtn.Text);
            Pay(page.Offers[0].RechargeBtn);
            Read(Paid);
            Dismiss(AwardPage);
            // A second tap on the same day must not start another payment. It only brings a
            // notice.
            Tap(page.Offers[0].RechargeBtn);
            AssertSees("LOC_UI_RECHARGE_EVERYDAY_TIP_3");
            Assert.Equal((day / 4f, day == 4), (page.RechargePro.Value, Panel.ButtonOf(activity)!.Tip.Active));
        }

        PlayedGame.Step(90);
        Keep($"events-offers-{activity}");
        Tap(page.BoxAward);
        Keep($"events-box-{activity}");
        Collect(page.AwardPanel.Get);
        // Four purchases of the first offer and the gold in the box. The second number of the
        // box's parameter is the id of its award.
        Assert.Equal(gold + 4 * OfferOf(firstOffer).GoalNumber + Promised.Gold(ActivityHelper.GetNumbers(box)![1]), Gold);
        Assert.Equal(("Active_BoxOpen", false), (page.BoxAward.SpriteName, Panel.ButtonOf(activity)!.Tip.Active));
        PassWeek();
        Assert.Equal(("Active_BoxClose", 0), (page.BoxAward.SpriteName, page.RechargePro.Value));
    }

    [Fact]
    public void A_large_payment_earns_the_gift_of_its_day()
    {
        OpenEvents();
        var page = OpenOffer<RechargeOnce>(ActivityId.SingleRecharge, PAGE_ACTIVITYRECHARGEONCE);
        Tap(page.HeroDetail[2]);
        Dismiss(PAGE_FEAST_HERO);
        // The small payment isn't enough for the gift, so the button still offers to go to the
        // shop.
        Buy(GoldFor6);
        Assert.Equal(Util._T("LOC_UI_RECHARGEONCE_GO_RECHARGE"), page.RechButton.Text);
        Buy(GoldFor30);
        Assert.True(Tips.GetActivityTipsState(ActivityTip.SingleRecharge));
        Keep("events-single");
        Collect(page.RechButton);
        // Once the gift is taken, the button is gray and a further tap neither pays again nor
        // opens a notice.
        Tap(page.RechButton);
        Assert.Equal((true, false), (page.RechButton.Frame!.Atlas == Atlas.Shared.GrayTwin, Tips.GetActivityTipsState(ActivityTip.SingleRecharge)));
        Assert.False(MenuManager.Instance.isPageShowed(Notice));

        PassDay();
        Assert.Same(Atlas.Shared, page.RechButton.Frame.Atlas);
        // On the next day the button leads to the shop again, and this time the payment goes
        // through the recharge page itself.
        GoesToTheShop(page.RechButton);
        Pay(game.Await<RechargePanelUI>(RechargePage).Offers.Cells[1]);
        Read(Paid);
        Dismiss(Shops);
        // OpenEvents must stand first in this condition: the shop has closed the window in which
        // Panel looks for the second tab.
        Assert.True(OpenEvents().ButtonOf(ActivityId.SingleRecharge)!.Tip.Active && Panel.ButtonOf(ActivityId.TotalRecharge)!.Tip.Active);
        Collect(OpenOffer<RechargeOnce>(ActivityId.SingleRecharge, page.PageName).RechButton);
    }

    [Fact]
    public void Payments_add_up_to_the_chests_of_a_week()
    {
        OpenEvents();
        var page = OpenOffer<ActivityWorldWarUI>(ActivityId.TotalRecharge, PAGE_ACTIVITYWORLDWARUI);
        Assert.False(page.GetAwardBtn.Node.Active);
        Buy(GoldFor30);
        // The bar shows a fraction, so it is compared with a tolerance.
        Assert.Equal(643f / 1389, page.Bar.Value, 0.001);
        Collect(page.GetAwardBtn);
        // The payment reaches the first two chests but not the third: choosing chest 2 hides the
        // button, choosing chest 1 shows it again.
        Tap(page.BoxList[2]);
        Assert.False(page.GetAwardBtn.Node.Active);
        Tap(page.BoxList[1]);
        Keep("events-total");
        Collect(page.GetAwardBtn);
        Assert.False(Panel.ButtonOf(ActivityId.TotalRecharge)!.Tip.Active);

        Buy(GoldFor328);
        Tap(page.BoxList[4]);
        // This chest holds a hero, whose page must be dismissed before the award page.
        Tap(page.GetAwardBtn);
        Dismiss(PAGE_GET_HERO);
        Dismiss(AwardPage);
        // Chests 2 and 3 were never collected. The new week still empties the bar and puts out the
        // red dot.
        PassWeek();
        Assert.Equal((0, false), (page.Bar.Value, Panel.ButtonOf(ActivityId.TotalRecharge)!.Tip.Active));
        GoesToTheShop(page.RechargeButton);
    }

    [Fact]
    public void Week_and_month_cards_have_a_red_point_each_day_until_they_run_out()
    {
        // Without a card, both tabs show the price and lead to the shop. The events window is
        // opened anew in each round, because the shop closes it.
        foreach (var (activity, price) in new[] { (ActivityId.WeekCard, "6 shells"), (ActivityId.MonthCard, "30 shells") })
        {
            OpenEvents();
            var offered = OpenOffer<WeekCardPanelUI>(activity, PAGE_ACTIVITY_WEEK_CARD_UI);
            Assert.Equal((true, price), (offered.Price.Node.ActiveInTree, offered.Price.Text));
            GoesToTheShop(offered.ReceiveButton);
            Dismiss(Shops);
        }

        Buy(WeekCard);
        Buy(MonthCard);
        OpenEvents();
        Assert.True(Panel.ButtonOf(ActivityId.WeekCard)!.Tip.Active && Panel.ButtonOf(ActivityId.MonthCard)!.Tip.Active);
        var page = OpenOffer<WeekCardPanelUI>(ActivityId.WeekCard, PAGE_ACTIVITY_WEEK_CARD_UI);
        var gold = Gold;
        Keep("events-week-card");
        Collect(page.ReceiveButton);
        // A second tap on the same day brings a notice and no gold.
        Tap(page.ReceiveButton);
        AssertSees("LOC_UI_WEEKCARDPANELUI_HAVE_GOT_AWARD");
        Assert.Equal((gold + OfferOf(WeekCard).DayGoalNumber, false), (Gold, Panel.ButtonOf(ActivityId.WeekCard)!.Tip.Active));

        PassDay();
        Collect(page.ReceiveButton);
        // Counting the day of purchase as the first, this is day 7, the last on which the week
        // card pays. One day later, the red dot and the tag of the bought card are gone.
        Pass(TimeSpan.FromDays(5));
        Assert.True(Panel.ButtonOf(ActivityId.WeekCard)!.Tip.Active);
        PassDay();
        // Awards of missed days are lost: the card ran for seven days, but gold came only for the
        // two days on which the player collected it.
        Assert.Equal((gold + 2 * OfferOf(WeekCard).DayGoalNumber, false, false), (Gold, Panel.ButtonOf(ActivityId.WeekCard)!.Tip.Active, page.BuyTag.Active));
        // Both cards use the same page name. The week card's page must be gone first, or the
        // search for the month card's page could find the old one.
        Tap(page.Close);
        game.AwaitGone(PAGE_ACTIVITY_WEEK_CARD_UI);
        page = OpenOffer<WeekCardPanelUI>(ActivityId.MonthCard, PAGE_ACTIVITY_WEEK_CARD_UI);
        Collect(page.ReceiveButton);
        Tap(page.ReceiveButton);
        AssertSees("LOC_UI_WEEKCARDPANELUI_HAVE_GOT_AWARD");
        // The month card also pays for today alone, although its award was not collected on any
        // day before.
        gold += 2 * OfferOf(WeekCard).DayGoalNumber + OfferOf(MonthCard).DayGoalNumber;
        Assert.Equal((gold, false), (Gold, Panel.ButtonOf(ActivityId.MonthCard)!.Tip.Active));
    }

    [Fact]
    public void The_first_payment_brings_a_hero()
    {
        const string Name = PAGE_ACTIVITYRECHGIVEHERO;
        GoesToTheShop(Open<RechargeGiveHeroPanelUI>(Menu[TopButton.BUTTON_RECHARGE], Name).ReceiveButton);
        Dismiss(Shops);
        var entry = Menu[TopButton.BUTTON_RECHARGE];
        Assert.False(entry.Shakes);
        Buy(GoldFor6);
        // The button begins to shake only after the payment. A tilted icon proves it.
        game.Until(() => entry.Icon.Node.LocalRotation != Quaternion.Identity);
        Keep("events-offer-button");
        Assert.True(OpenEvents().ButtonOf(ActivityId.FirstRecharge)!.Tip.Active);
        var page = OpenOffer<RechargeGiveHeroPanelUI>(ActivityId.FirstRecharge, Name);
        Keep("events-first");
        Tap(page.PlayerEffect);
        Dismiss(FirstRechargeOffer.OfPlayer!.Showcase);

        // Counts the heroes on the server, so the test shows that the hero was really given and
        // not just displayed.
        var heroes = Look(static ruler => ruler.Heroes.Count);
        Tap(page.ReceiveButton);
        game.Welcome();
        Dismiss(AwardPage);
        Assert.Equal((heroes + 1, true, false), (Look(static ruler => ruler.Heroes.Count), page.HaveReceiveObj.Active, page.ReceiveButton.Node.Active));
        // The tab disappears with the award, while the page that is already open stays and shows
        // the award as received.
        Assert.Null(Panel.ButtonOf(ActivityId.FirstRecharge));
        Assert.False(Tips.GetActivityTipsState(ActivityTip.FirstRecharge));
    }

    [Fact]
    public void In_the_third_week_the_shop_calls_for_the_first_payment()
    {
        // The sample game begins on the third day of a week, so sixteen days later it is in the
        // third week.
        Pass(TimeSpan.FromDays(16));
        PlayedGame.Tap(PlayedGame.Find<CurrencyUpdate>(PAGE_MINI_MAP).RechargeButton!);
        game.Await(Shops);
        Keep("events-festival");
        game.Tap("FirstRechargeBtnMSXT");
        game.Await(PAGE_ACTIVITYRECHGIVEHERO);
        // The offer replaces the shop instead of opening on top of it.
        Assert.False(MenuManager.Instance.isPageShowed(Shops));
    }

    [Fact]
    public void A_gift_code_works_once()
    {
        OpenEvents();
        var page = OpenOffer<GiftExChange>(ActivityId.GiftCode, PAGE_ACTIVITY_GIFT_EXCHANGE);
        var gold = Gold;
        // The field is still empty, so the game asks for a code.
        Refused("LOC_UI_GIFTEXCHANGE_ENTER_REDEEN_CODE");
        Type("tiger");
        Refused("LOC_ERROR_CODE_InvalidGiftCode");
        // The refused text stays in the field and new text is added at its end, which turns
        // "tiger" into the valid code "tigerTally".
        Type("Tally");
        Assert.Equal("tigerTally", page.InputData.Value);
        Keep("events-code");

        // The award covers the text field. So the keys are meant for the award, and don't send the code again.
        Press("Return");
        game.Await(AwardPage);
        game.Settle();
        Press("Return");
        Press("Escape");
        Assert.Equal((false, false), (IsUp(AwardPage), IsUp(Notice)));
        // The field still holds the code. The servers refuse it the second time, and the gold
        // below contains the award just once.
        Refused("LOC_ERROR_CODE_AwardAlreadyGet");
        Assert.Equal(gold + Promised.Gold(AwardOfCode), Gold);
        // Long input isn't cut: 10 characters of the code and 100 more make 110.
        Type(new string('x', 100));
        Assert.Equal(110, page.InputData.Value.Length);

        // The tap gives the field the focus, so that the posted text arrives there.
        void Type(string text)
        {
            Tap(page.InputData);
            InputQueue.Post(new TextEvent(text));
            game.Settle();
        }

        void Press(string key)
        {
            InputQueue.Post(new KeyEvent(key, true, Control: false, Shift: false));
            game.Settle();
        }

        // Also closes the notice, which would otherwise cover the page for the next step.
        void Refused(string key)
        {
            Tap(page.ExchangeBtn);
            AssertSees(key);
            Dismiss(Notice);
        }
    }

    /// <summary>Completes a purchase on the servers, as if the player had paid on the recharge page.</summary>
    private void Buy(uint goods) => Arrange(ruler => ruler.Get<Purchases>().Finish(ruler.Get<Purchases>().Order(Purchases.Find(ruler, goods)!)));

    /// <summary>
    /// Waits for both halves of the change: the shop is up and the events window is gone. Callers
    /// must open the window again if they need it.
    /// </summary>
    private void GoesToTheShop(Component button)
    {
        Tap(button);
        game.Await(PAGE_SHOP_GOLD_RECHANGE);
        game.AwaitGone(PAGE_WORLD_UI_ACTIVITY);
    }
}
