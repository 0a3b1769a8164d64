/*
 * Buys goods in the running game through PaymentManager and compares the ruler's gold with what
 * the recharge table promises. A purchase goes from the refreshed item list through an order to
 * the pay button, and the tests disturb single messages on this way to see what the player gets
 * and reads. All tests of the class share one PlayedRuler, so each must lift its disturbances
 * again and measure gold from its own starting value.
 */
using Hufu.Game.Core;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Play.Tests;

/// <summary>Tests purchases for money: the order, its signature, the platform's receipt and the server's decision.</summary>
public sealed class PurchaseTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    private const uint WeekCard = 1;
    private const uint SmallGold = 3;

    private static PaymentManager Shop => PaymentManager.Instance;

    [Fact]
    public void Gold_that_is_paid_for_arrives_and_is_remembered()
    {
        Refresh();
        var gold = PlayerData.Instance.SpecialMoney;
        // Collects what the callback hears, so that the comparison below also shows that it was
        // called exactly once.
        var heard = new List<string>();
        Assert.False(Shop.Items.Single(static item => item.Id == SmallGold).HasBought);
        Shop.buy(SmallGold, heard.Add);
        game.Tap("PayButton");
        game.Settle();
        Assert.Equal([""], heard);
        Assert.Equal(gold + ShopRechargeTable.Instance.findById((int)SmallGold)!.GoalNumber, PlayerData.Instance.SpecialMoney);

        // Fetches the list again, so that HasBought is read from a new answer and not from the
        // list before the purchase.
        Refresh();
        Assert.Equal([SmallGold], Shop.Items.Where(static item => item.HasBought).Select(static item => item.Id));
        // Text keys start with LOC_, so a visible one would be a text that was never looked up.
        Assert.False(PlayedGame.Sees("LOC_"));
    }

    [Fact]
    public void A_refused_order_costs_nothing()
    {
        Refresh();
        var heard = new List<string>();
        game.World.Interference.Refuse(MessageId.CSPayOrderIdReq, ErrorCode.GoodsNotExist);
        Shop.buy(WeekCard, heard.Add);
        game.Settle();
        // The refusal would otherwise last into the other tests, which use the same game.
        game.World.Interference.Refuse(MessageId.CSPayOrderIdReq, ErrorCode.NoError);
        Assert.Equal(["Can not create cp order!"], heard);
        game.Forgive(nameof(ErrorCode.GoodsNotExist));
    }

    [Fact]
    public void The_player_reads_that_a_payment_worked_also_after_a_lost_link()
    {
        Refresh();
        var gold = PlayerData.Instance.SpecialMoney;
        Recharging.Buy(MenuManager.Instance, SmallGold);
        game.Await(Const.Menu.PAGE_LOCAL_PAYMENT);
        game.World.Interference.Silence(MessageId.CSPayOrderFinishReq);
        game.Tap("PayButton");
        Lockstep.AwaitRest();
        // The message must get through again before the link is lost, so that the payment can be
        // finished after the player is back.
        game.World.Interference.Silence(MessageId.CSPayOrderFinishReq, isSilent: false);
        game.LoseLinkInWorld();
        game.Await(Const.Menu.PAGE_MESSAGEBOX);
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_RECHARGE_PAY_SUESSCC")));
        // The exact sum also fails if the repeated finish pays the gold twice.
        Assert.Equal(gold + ShopRechargeTable.Instance.findById((int)SmallGold)!.GoalNumber, PlayerData.Instance.SpecialMoney);
        game.CloseAll();
    }

    private void Refresh()
    {
        // This call only starts the refresh, so the flag is polled until the list is there.
        Shop.refreshItemList();
        game.Until(static () => Shop.IsItemListRefreshed);
        game.Settle();
    }
}
