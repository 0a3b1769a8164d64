using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Answers about shops and about the things in the bag.</summary>
internal static class ShopAnswers
{
    [Answers(MessageId.ReqShopItem)]
    public static ShopItemAck Look(Player player, ReqShopItem request) => Counter.Of(player, request.ShopId).Show();

    [Answers(MessageId.ReqBuyShop)]
    public static BuyShopAck Buy(Player player, ReqBuyShop request)
    {
        var counter = Counter.Of(player, request.ShopId);
        counter.Buy(request.ShopPos, request.BuyNum);
        player.Push(MessageId.ReqShopItem, counter.Show());
        return new BuyShopAck { ShopId = request.ShopId, ShopPos = request.ShopPos };
    }

    [Answers(MessageId.ReqRefreshShop)]
    public static RefreshShopAck Refresh(Player player, ReqRefreshShop request)
    {
        var counter = Counter.Of(player, request.ShopId);
        counter.RenewForPrice();
        player.Push(MessageId.ReqShopItem, counter.Show());
        return new RefreshShopAck { ShopId = request.ShopId };
    }

    /// <summary>Opens boxes; other things are used where they belong.</summary>
    [Answers(MessageId.ReqUseItem)]
    public static UseItemAck Use(Player player, ReqUseItem request)
    {
        var stack = Bag.Own(player, request.ItemId, request.Num);
        var row = Bag.Row(player, stack.Id);
        Refusal.Unless(row.Type == ItemType.ITEM_BOX, ErrorCode.ItemTypeError);
        Bag.Take(player, stack, request.Num);
        var content = new Award();
        for (var i = 0; i < request.Num; i++)
            content.Items.Add(Treasury.Reckon(player, row.ExtraID).Items);
        player.Give(content);
        return new UseItemAck { ItemId = request.ItemId };
    }
}
