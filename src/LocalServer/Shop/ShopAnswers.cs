using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Answers requests about shops and about items in the bag.</summary>
internal static class ShopAnswers
{
    [Answers(MessageId.ReqShopItem)]
    public static ShopItemAck Look(Player player, ReqShopItem request) => Counter.Of(player, request.ShopId).Show();

    [Answers(MessageId.ReqBuyShop)]
    public static BuyShopAck Buy(Player player, ReqBuyShop request)
    {
        var counter = Counter.AsSeen(player, request.ShopId);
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

    /// <summary>Uses items from the bag. For each type of item, a method marked with <see cref="UsesAttribute"/> applies the effect.</summary>
    [Answers(MessageId.ReqUseItem)]
    public static UseItemAck Use(Player player, ReqUseItem request)
    {
        ItemUses<ItemUse>.Use(player, request.ItemId, request.Num, row => new ItemUse(row, request.Num, request));
        return new UseItemAck { ItemId = request.ItemId };
    }
}
