using Google.Protobuf;
using Hufu.LocalServer;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;
using Ruler = Hufu.LocalServer.Account.Player;

namespace Hufu.Server.Tests;

/// <summary>
/// Checks that the player gets each award exactly once, even if the program is killed while they claim it. The test copies the server's files before
/// the first claim and during each claim. Each copy is what would remain if the program were killed at this moment. The test then starts a server
/// with each copy, and claims all awards again.
/// </summary>
public sealed class ClaimTests : FileTest
{
    private const uint Purse = 5010, Store = 10, Rank = 1, Kills = 10, Online = 15, Border = 28, FestivalCard = 101;

    /// <summary>
    /// Ids of the offers that the player buys before the test claims the awards. Some of the awards are only for players who have bought these
    /// offers.
    /// </summary>
    private static readonly uint[] paidFor = [15, 1, 2, 11, 14];

    [Fact]
    public void Wherever_the_program_is_killed_each_claim_brings_its_goods_once()
    {
        (MessageId Type, IMessage? Request)[] claims;
        string[] whole;

        using (var test = Start())
            test.Enter(SampleNames.Ruler).Game.Dispose();

        // Advance the time until the realm holds a festival. The test needs the festival's card, which is only sold then.
        time.Pass(TimeSpan.FromDays(12));
        using (var test = Start())
        {
            using var game = test.Enter(SampleNames.Ruler).Game;
            time.Pass(TimeSpan.FromMinutes(5));
            test.World.Arrange(SampleNames.Ruler, EarnAll);
            claims = Claims(game, test.World.Look(SampleNames.Ruler, static ruler => Bag.Stack(ruler, Purse)!.Clone()));
            CopyFiles(0);
            foreach (var (done, (type, request)) in claims.Index())
            {
                game.Ask(MessageId.ReqGetPushSet);
                game.Send(type, request);
                var word = game.Receive();
                CopyFiles(done + 1);
                while (word.Type != type)
                    word = game.Receive();
                Assert.Equal((done, ErrorCode.NoError), (done, word.Error));
            }
            whole = test.World.Look(SampleNames.Ruler, Belongings);
        }

        for (var done = 0; done <= claims.Length; done++)
        {
            using var test = Start(Path.Combine(folder, $"{done}", LocalWorldOptions.RealmFileName));
            using var game = test.Enter(SampleNames.Ruler).Game;
            var granted = claims.Index().Where(claim => game.Ask(claim.Item.Type, claim.Item.Request).Error == ErrorCode.NoError);
            Assert.Equal(Enumerable.Range(done, claims.Length - done), granted.Select(static claim => claim.Index).ToList());
            Assert.Equal(whole, test.World.Look(SampleNames.Ruler, Belongings));
        }
        Assert.Empty(troubles);
    }

    private static void EarnAll(Ruler ruler)
    {
        ruler.Record.Gold = 100_000;
        ruler.SetAttribute(USER_ATTR.SVR_WEEK_RECHARGE_BOX_DAYS, 3);
        ruler.SetAttribute(USER_ATTR.SVR_WEEK_RECHARGE_BOX_MINI_DAYS, 3);
        ruler.Did(GoalType.BORDER_ATTACK_SOLDIERS, 3000);
        ruler.Did(GoalType.QUEST, 100);
        ruler.Did(GoalType.FEAST);
        foreach (var goods in paidFor)
            ruler.Get<Purchases>().Finish(ruler.Get<Purchases>().Order(Purchases.Find(ruler, goods)!));
    }

    /// <summary>Returns the requests that claim the awards. Each request can succeed only once.</summary>
    private static (MessageId, IMessage?)[] Claims(RawClient game, ItemInfo purses) =>
    [
        // Opens all purses that the player has. This uses up their stack, so the server refuses the same request the next time. This request must be
        // the first in the list, because some of the other requests add purses to the stack. The stack would then contain more purses than this
        // request opens, and would not be used up.
        (MessageId.ReqUseItem, new ReqUseItem { ItemId = purses.Uid, Num = purses.Num }),

        // Buys an item as often as the shop allows. The same request can't succeed again afterwards.
        (MessageId.ReqBuyShop, new ReqBuyShop
        {
            ShopId = Store, BuyNum = game.Ask<ShopItemAck>(MessageId.ReqShopItem, new ReqShopItem { ShopId = Store }).Items[0].Maxbuynum,
        }),
        .. new[] { Rank, Kills, Online, Border }.Select(static id => (MessageId.CSGetActivityAwardReq, (IMessage?)new CSGetActivityAwardReq { Id = id })),
        (MessageId.ReqTakeHuoYueAward, new ReqTakeHuoYueAward { Huoyue = 20 }),
        (MessageId.ReqTakeHuoYueSingleAward, new ReqTakeHuoYueSingleAward { Id = 3 }),
        (MessageId.CSGetTalentSeekAward, new CSGetTalentSeekAward()),
        (MessageId.CSBuyTalentSeekAward, new CSBuyTalentSeekAward { Week = 1 }),
        (MessageId.CSGetSingleDayRechargeAwardReq, null),
        (MessageId.CSGetTotalRechargeAwardReq, new CSGetTotalRechargeAwardReq()),
        (MessageId.CSGetSingleDayRechargeWeekAward, null),
        (MessageId.CSGetSingleDayRechargeWeekAwardMini, null),
        (MessageId.CSGetDiscountAwardReq, new CSGetDiscountAwardReq { Type = CardType.Week }),
        (MessageId.CSGetDiscountAwardReq, new CSGetDiscountAwardReq { Type = CardType.Month }),
        (MessageId.NewActivityUserGetAwardReq, new NewActivityUserGetAwardReq { Id = FestivalCard }),
        (MessageId.CSGetFirstRechargeAwardReq, null),
        (MessageId.ReqGiftCode, new ReqGiftCode { GiftCode = "TIGERTALLY" }),
    ];

    private static string[] Belongings(Ruler ruler) =>
    [
        $"{ruler.Record.Gold} gold, {ruler.Record.Bindgold} bound, {ruler.Record.Coin} coins, {ruler.Heroes.Count} heroes",
        .. ruler.Items.OrderBy(static stack => stack.Id).Select(static stack => $"{stack.Num} of {stack.Id}"),
    ];

    private void CopyFiles(int done)
    {
        var copy = Directory.CreateDirectory(Path.Combine(folder, $"{done}")).FullName;
        foreach (var file in Directory.GetFiles(folder))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
    }
}
