/*
 * Takes purchases and claims up to a chosen message, then has Interrupt or Cut from ShopJourney
 * restart the program or break its link. The tests note gold, goods or heroes beforehand and
 * compare them after each break with what the servers should have booked. Gold carries over from
 * one step to the next, so the steps depend on their order.
 */
using System.Text.Json.Nodes;
using Hufu.Game.Startup.Platform;
using Hufu.LocalServer;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Common;

namespace Hufu.Play.Tests.Shop;

/// <summary>Interrupts purchases, and checks that the player then either gets the goods exactly once or keeps the money.</summary>
public sealed class InterruptionTests : ShopJourney
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_payment_brings_its_gold_once_however_far_it_had_come(bool isKilled)
    {
        game.World.Interference.Configuration["EnableGm"] = true;
        Begin();
        var gold = Gold;
        foreach (var step in new[] { MessageId.CSPayOrderIdReq, MessageId.CSPaySignReq })
        {
            // Interrupt lifts this silence again, so each round loses only its own message.
            game.World.Interference.Silence(step);
            PlayedGame.Tap(OpenRecharge().Offers.Cells[0].Node);
            Interrupt(isKilled, step);
            Assert.Equal(gold, Gold);
        }

        var pack = OfferOf(OpenRecharge().Offers.Cells[0].Id);
        Tap(OpenRecharge().Offers.Cells[0]);
        game.Await(LocalBill.Page);
        Interrupt(isKilled);
        Assert.Equal(gold, Gold);

        // After a payment, the game sends a receipt to the servers. In the first round, the receipt is lost. In the second round, the receipt
        // arrives, but the servers' reply is lost.
        foreach (var isFinished in new[] { false, true })
        {
            game.World.Interference.Silence(MessageId.CSPayOrderFinishReq);
            Pay(OpenRecharge().Offers.Cells[0]);
            // The keys of this JSON object are order ids. Single throws unless exactly one payment
            // is open, so the second round also proves that the first left none behind.
            var order = ulong.Parse(JsonNode.Parse(PaymentGuard.GetIncompletePayments())!.AsObject().Single().Key);
            if (isFinished)
                game.World.Arrange(SampleNames.Ruler, ruler => ruler.Get<Purchases>().Finish(order));
            Interrupt(isKilled, MessageId.CSPayOrderFinishReq);
            // The first round expects the bonus of a first purchase on top, the second only
            // GoalNumber. The new sum stays in gold for the last step.
            Assert.Equal(gold += isFinished ? pack.GoalNumber : pack.GoalNumber + pack.GiftGoalNumber, Gold);
        }

        Pay(OpenRecharge().Offers.Cells[0], static box => box.LaterButton);
        Read("LOC_UI_RECHARGE_PAY_WAITING");
        Interrupt(isKilled);
        PlayedGame.Step(600);
        game.Settle();
        Assert.Equal((gold + pack.GoalNumber, "{}"), (Gold, PaymentGuard.GetIncompletePayments()));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Purchases_and_claims_happen_wholly_or_not_at_all(bool isKilled, bool hasArrived)
    {
        // Offer 1 is the week card. Finishing its order before the game starts gives the player
        // both a daily claim and the hero of the first purchase, which the later cuts need.
        Begin(static ruler => ruler.Get<Purchases>().Finish(ruler.Get<Purchases>().Order(Purchases.Find(ruler, 1)!)));
        var times = hasArrived ? 1 : 0;
        var shop = OpenShop();
        var goods = shop.Selected!;
        var gold = Gold;
        var heroes = Player.Heroes.Count;
        var held = Held(goods.ItemId);
        Tap(shop.BuyButton);
        Cut(game.Await<MessageBoxConfirmUI>(Question).YesButton, MessageId.ReqBuyShop, hasArrived, isKilled);
        // With times at 0, nothing may change. With 1, one item is gained and one price paid, and
        // gold keeps the lower value for the next check.
        Assert.Equal((held + times, gold -= times * goods.Price), (Held(goods.ItemId), Gold));

        Cut(OpenRecharge().Cards.WeekCard.Button, MessageId.CSGetDiscountAwardReq, hasArrived, isKilled);
        var page = OpenRecharge();
        Assert.Equal((gold + times * OfferOf(1).DayGoalNumber, hasArrived), (Gold, page.Cards.WeekCard.Button.Disabled));

        Cut(page.RechargeObj.RechargeHeroButton, MessageId.CSGetFirstRechargeAwardReq, hasArrived, isKilled);
        Assert.Equal((heroes + times, !hasArrived), (Player.Heroes.Count, OpenRecharge().RechargeObj.RechargeHeroButton.Node.Active));
    }
}
