/*
 * Sends purchases, uses of items and claims of awards, and checks both the error code and what the
 * ruler holds afterwards. Bags and heroes in start show the state on entering and serve as the
 * values to compare with. One test sends no request but compares the design tables with each
 * other, and one gives awards to the player directly.
 */
using Google.Protobuf;
using Hufu.LocalServer;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Checks that shops and the bag refuse invalid requests.</summary>
public sealed class ShopTests : RulerTest
{
    [Theory]
    [InlineData(97u, ErrorCode.ShopRefreshed)]
    [InlineData(10u, ErrorCode.NoError)]
    public void A_purchase_is_refused_if_the_shop_has_meanwhile_changed_its_goods(uint shop, ErrorCode expected)
    {
        // Moves the clock to the moment when the goods change, without asking for the new goods
        // before the purchase. Shop 97 must notice that, while shop 10 still sells.
        time.Pass(TimeSpan.FromSeconds(game.Ask<ShopItemAck>(MessageId.ReqShopItem, new ReqShopItem { ShopId = shop }).LeftTime));
        Assert.Equal(expected, game.Ask(MessageId.ReqBuyShop, new ReqBuyShop { ShopId = shop, BuyNum = 1 }).Error);
        // A new period of 86,400 seconds has just begun, whether or not the purchase was accepted.
        Assert.Equal(24u * 3600, game.Ask<ShopItemAck>(MessageId.ReqShopItem, new ReqShopItem { ShopId = shop }).LeftTime);
    }

    [Theory]
    [InlineData(5071u, 1u, "", ErrorCode.NoThisHero)]
    [InlineData(5073u, 4u, "", ErrorCode.NoThisItem)]
    [InlineData(5080u, 0u, "[FF0000]", ErrorCode.IllegalName)]
    [InlineData(5081u, 0u, "Iron Ox", ErrorCode.GuildNameExist)]
    public void An_item_isn_t_used_up_if_the_choice_that_was_sent_with_it_is_invalid(uint item, uint extra, string name, ErrorCode expected)
    {
        var stack = start.Items.Items.Single(held => held.Id == item);
        var request = new ReqUseItem { ItemId = stack.Uid, Num = 1, Extra = extra, Name = ByteString.CopyFromUtf8(name) };
        Assert.Equal(expected, game.Ask(MessageId.ReqUseItem, request).Error);
        // Compares with the number held on entering, so even one used item would be noticed.
        Assert.Equal(stack.Num, test.World.Look(SampleNames.Ruler, player => Bag.Stack(player, item)!.Num));
    }

    [Theory]
    [InlineData(4, 10)]
    [InlineData(9, 99)]
    [InlineData(21, 96)]
    [InlineData(22, 1)]
    [InlineData(23, 98)]
    public void The_ways_to_a_thing_name_the_shops_that_sell_it(int way, int shop)
    {
        var groups = Table<ShopShopTable>().find(row => row.ID == shop)!.Group;
        var sold = Table<ShopGoodsTable>().filter(row => row.ItemType == AwardItemType.ITEM && groups.Contains(row.Group)).ConvertAll(static row => row.ItemID);

        // Skill manuals are written in blank manuals, and only those are sold.
        var manuals = Table<ItemPropTable>().filter(static row => row.Type == ItemType.ITEM_BOOK_SKILL).ConvertAll(static row => row.ID);
        var promised = Table<SourceSourceTable>().filter(row => row.Type == SourceItemType.ITEM && row.GetWayID.Contains(way)).ConvertAll(static row => row.ID);
        // An item may be sold in several rows, and the tables have different orders, so duplicates
        // are dropped and both sides sorted. The comparison finds missing ways as well as false
        // ones.
        Assert.Equal(sold.Distinct().Order(), promised.Except(manuals).Order());
    }

    [Fact]
    public void The_first_purchase_is_thanked_for_once()
    {
        Assert.Equal(ErrorCode.ConditionNotMeet, game.Ask(MessageId.CSGetFirstRechargeAwardReq).Error);
        // Sets the total directly, so the claim depends on this attribute and not on a real
        // purchase.
        test.World.Arrange(SampleNames.Ruler, static player => player.SetAttribute(USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL, 600));
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSGetFirstRechargeAwardReq).Error);
        Assert.Equal(ErrorCode.AlradyGetFirstRechargeAward, game.Ask(MessageId.CSGetFirstRechargeAwardReq).Error);
    }

    [Fact]
    public void Every_kind_of_award_can_be_given()
    {
        var hero = start.Heroes.Heros[0];
        var award = new Award();
        // Goes through the kinds up to NUM, which is the end and not a kind itself. A kind added
        // before NUM is tested automatically. Patches need an id of their own, the others take 1.
        for (var kind = AwardItemType.HERO; kind < AwardItemType.NUM; kind++)
            award.Items.Add(new AwardItem { Type = (uint)kind, Id = kind == AwardItemType.HERO_PATCH ? 1001u : 1, Num = 1 });
        test.World.Arrange(SampleNames.Ruler, player => player.Give(award, [hero.Udid]));
        // The award names this hero as its receiver. His experience must rise by exactly the Num
        // of 1.
        Assert.Equal(hero.ExtraLuck.Exp + 1, test.World.Look(SampleNames.Ruler, player => player.Heroes.Find(hero.Udid)!.ExtraLuck.Exp));
    }
}
