/*
 * Buys a week card over the game connection and checks the server's verdicts. A purchase runs in a
 * fixed order: Order gets an order number, Sign gets the server's signature for it, Prove packs
 * both into JSON, and Finish hands that in and reads the verdict. The tests vary the proof, the
 * ruler's play money and the clock.
 */
using System.Text.Json;
using Hufu.LocalServer;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using Shareproto;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;

namespace Hufu.Server.Tests;

/// <summary>Checks that goods are given once for each order, and only with a valid receipt of the platform.</summary>
public sealed class PaymentTests : RulerTest
{
    private const uint WeekCard = 1;

    [Fact]
    public void A_proof_counts_once_and_only_for_its_order()
    {
        Assert.Equal(ErrorCode.GoodsNotExist, game.Ask(MessageId.CSPayOrderIdReq, new CSPayOrderIdReq { GoodsId = 999 }).Error);
        var order = Order();
        var other = Order();
        var proof = Prove(order, Sign(order));
        Assert.Equal((true, ErrorCode.NoError), Finish(proof));
        Assert.Equal((false, ErrorCode.HasBeenFinished), Finish(proof));
        // The second order is still open, so these refusals come from the proof itself: text that
        // is no JSON object, missing fields, the signature of another order, or an empty one.
        foreach (var forged in (string[])["", "[]", "{}", Prove(other, Sign(order)), Prove(other, "")])
            Assert.Equal((false, ErrorCode.DataError), Finish(forged));
        Assert.Equal([WeekCard], game.Ask<SCQueryPurchaseRecordAck>(MessageId.CSQueryPurchaseRecordReq).PurchaseRecord.Select(record => record.GoodsId));
    }

    [Fact]
    public void Whoever_has_no_money_left_gets_nothing_until_he_plays_on_another_day()
    {
        // Six pays for the first order and leaves too little for the second. That refusal must not
        // use up the order, as the same proof succeeds a day later.
        test.World.Arrange(SampleNames.Ruler, static ruler => ruler.SetAttribute(PlayMoney.Key, 6));
        var first = Order();
        var second = Order();
        var later = Prove(second, Sign(second));
        Assert.Equal((true, ErrorCode.NoError), Finish(Prove(first, Sign(first))));
        Assert.Equal((false, ErrorCode.NoMoney), Finish(later));
        var forged = new CSUpdateUserAttrsForCli { Attrs = new UserAttrs { Attr = { new UserAttr { Key = PlayMoney.Key, Value = 600 } } } };
        Assert.Equal(ErrorCode.InvalidPrivilege, game.Ask(MessageId.CSUpdateUserAttrsForCli, forged).Error);
        Assert.Equal((false, ErrorCode.NoMoney), Finish(later));
        time.Pass(TimeSpan.FromDays(1));
        Assert.Equal((true, ErrorCode.NoError), Finish(later));
    }

    [Fact]
    public void A_week_card_gives_its_gold_on_seven_days_and_once_a_day()
    {
        Assert.Equal(ErrorCode.DiscountCardExpired, TakeGold());
        var order = Order();
        Finish(Prove(order, Sign(order)));
        Assert.Equal((uint)Table<ShopRechargeTable>().row(0).DayGoalNumber, game.Ask<SCQueryDiscountCardInfoAck>(MessageId.CSQueryDiscountCardInfoReq).DailyAward);
        Assert.Equal(ErrorCode.NoError, TakeGold());
        Assert.Equal(ErrorCode.AlreadyGetDiscountAward, TakeGold());
        Assert.Equal(ErrorCode.DiscountCardExpired, TakeGold(CardType.Month));
        // The first day's gold was taken above, so the count starts at 1. The loop makes 64 tries
        // over eight days, eight a day, of which only six may succeed: 1 + 6 = 7.
        var daysPaid = 1;
        for (var hours = 0; hours < 24 * 8; hours += 3)
        {
            time.Pass(TimeSpan.FromHours(3));
            daysPaid += TakeGold() == ErrorCode.NoError ? 1 : 0;
        }

        Assert.Equal((7, ErrorCode.DiscountCardExpired), (daysPaid, TakeGold()));
    }

    private static string Prove(ulong order, string sign) => JsonSerializer.Serialize(new { order_id = $"{order}", sign });

    private ulong Order() => game.Ask<SCPayOrderIdAck>(MessageId.CSPayOrderIdReq, new CSPayOrderIdReq { GoodsId = WeekCard }).OrderId;

    private string Sign(ulong order) => game.Ask<SCPaySignAck>(MessageId.CSPaySignReq, new CSPaySignReq { SignStr = $"{order}" }).Sign;

    private ErrorCode TakeGold(CardType card = CardType.Week) => game.Ask(MessageId.CSGetDiscountAwardReq, new CSGetDiscountAwardReq { Type = card }).Error;

    private (bool Success, ErrorCode Error) Finish(string proof)
    {
        game.Send(MessageId.CSPayOrderFinishReq, new CSPayOrderFinishReq { QueryJsonStr = proof });
        // The verdict arrives as a push and not as a reply, so a heartbeat is asked and answered
        // before the push is looked up.
        game.Ask(MessageId.CSHeartbeatReq);
        var verdict = game.Pushed<SCPayOrderFinishNtf>(MessageId.SCPayOrderFinishNtf);
        return (verdict.Success, (ErrorCode)verdict.Errcode);
    }
}
