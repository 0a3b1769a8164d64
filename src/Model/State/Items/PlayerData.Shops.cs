using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The shops whose offers the client has requested.</content>
public sealed partial class PlayerData
{
    private readonly OrderedDictionary<int, LocalShopData> shops = [];

    /// <summary>Raised after every reply about a shop.</summary>
    public Notice OnShopChanged { get; } = new();

    /// <summary>Returns a shop by its id, or null if its offers haven't been requested.</summary>
    public LocalShopData? ShopDataGet(int type) => OnShopChanged.Of(shops).GetValueOrDefault(type);

    /// <summary>
    /// Returns a shop that sells this item, or null if there is none. Only searches shops whose goods the client has already requested.
    /// </summary>
    public LocalShopData? GetShopDataByItemId(int itemId) => OnShopChanged.Of(shops).Values.FirstOrDefault(shop => shop.GetGoodsIndex(itemId) >= 0);

    private static LocalGoodsData Goods(int shopId, ShopItem item) => new()
    {
        HeroID = shopId == Const.Shops.SHOP_HERO ? (int)item.ItemId : 0,
        BasePropData = (AwardItemType)item.ItemType == AwardItemType.ITEM ? ItemPropTable.Instance.findById((int)item.ItemId) : null,
        ItemId = (int)item.ItemId,
        Number = (int)item.ItemNum,
        CurrencyType = (CurrencyType)item.CurrencyType,
        CurrencyID = (int)item.CurrencyId,
        Price = (int)item.Price,
        BuyTimes = (int)item.BuyTimes,
        ItemType = (AwardItemType)item.ItemType,
        IsDiscount = item.IsDiscount,
        IsOutstanding = item.IsOutstanding,
        Discount = (int)item.Discount,
        MaxBuyNum = (int)item.Maxbuynum,
    };

    private void OnShopItemAck(NetMessage message)
    {
        if (Util.BodyOf<ShopItemAck>(message) is { } reply)
        {
            var shopId = (int)reply.ShopId;
            if (!shops.TryGetValue(shopId, out var shop))
                shops.Add(shopId, shop = new LocalShopData(shopId));
            shop.RefreshTime = (int)reply.LeftTime;
            shop.GoodsList.Clear();
            shop.GoodsList.AddRange(reply.Items.Select(item => Goods(shopId, item)));
        }

        OnShopChanged.Raise();
    }

    /// <summary>Tells the pages how often the player can still exchange items for awards in activities.</summary>
    private void OnExchangeTimesAck(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError && message.GetData<ReqExChangeTimesAck>() is { } times)
            NamedEvents.Send(Const.UIEvents.EVENT_UPDATE_EXCHANGE_ACT_TIMES, new Const.ExchangeTimesData(times));
    }
}
